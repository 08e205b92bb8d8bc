using System.Numerics;
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.GameCenter.Points;

/// <summary>
/// An athlete's points, play by play. While the event is live the page is updated, and the latest play comes first:
/// <c>Pages.Open(new AthletePointsPage(contest, slot, score, services))</c>
/// </summary>
public sealed class AthletePointsPage : Page
{
    private const float HeadHeight = 496, CardWidth = 312, CardAt = 16, TextsAt = 400, TotalAt = 32, PartsAt = 204, PartGap = 33;
    private const float QuarterHeight = 96, AbovePlay = 29, BelowPlay = 32, StateHeight = 700;

    /// <summary>How long to wait for a score before showing that there are no points.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private readonly EventScreenServices _services;
    private readonly LineupPlayer _athlete;
    private readonly ZarnEvent _event;
    private readonly CardFace _face;
    private readonly bool _isLive;
    private readonly LocalizedText _total = new(EventTexts.Unknown, TextStyle.Hero);
    private readonly LocalizedText _projection = new(TextStyle.Body, Palette.TextDiamond3);
    private readonly Column _parts = new() { Place = Place.Fill(TextsAt, PartsAt, ListRow.SideMargin, 0), Gap = PartGap };
    private readonly Column _plays = new();
    private readonly ScrollView _view;
    private (CardScore Card, float Total)? _shown;
    private float? _projected;

    /// <param name="zarnEvent">The event in which he plays.</param>
    /// <param name="athlete">His slot in the line-up, with a known card.</param>
    /// <param name="score">The score of that line-up, as <see cref="IEventStandings.GetDeckScore"/> gives it.</param>
    /// <param name="services">Knows expected points and rules.</param>
    public AthletePointsPage(ZarnEvent zarnEvent, LineupPlayer athlete, ILive<DeckScore?> score, EventScreenServices services)
    {
        (_event, _services, _athlete) = (zarnEvent, services, athlete);
        CardValue card = athlete.CardValue!;
        _face = zarnEvent.GetFace(card);
        _isLive = zarnEvent.EventStatus == EventStatus.Live;
        Card picture = new(_face, CardWidth) { Place = Place.At(ListRow.SideMargin, CardAt, CardWidth) };
        Element head = new()
        {
            Height = HeadHeight,
            Children =
            [
                new CardButton(picture) { Sound = "", Press = () => picture.Turn() },
                new Row { Place = Place.Fill(TextsAt, TotalAt, ListRow.SideMargin, HeadHeight - TotalAt - TextStyle.Hero.CapitalHeight), Across = Align.End, Gap = 24, Children = [_total, new Element { Grow = 1 }, _projection] },
                _parts,
            ],
        };
        _view = new ScrollView
        {
            Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
            // Keeps its width in a wide window, and stands in the middle.
            Content = new Column { Across = Align.Centre, Children = [new Column { Width = Stage.UsualCanvas.X, Children = [head, _plays] }] },
        };
        Children = [new ScreenBar(Texts.Points_Title, Close), _view];
        Follow(score, Show);
        Follow(services.Content.CurrentWeekInfos, _ => ShowProjection(services.GetProjection(zarnEvent, card)));
        if (_isLive)
            Follow(services.Events.AvailableEvents, _ => MakeWay());
    }

    /// <summary>Closes at the end of the event, whose result comes only once nothing covers the game. In a wide window both are visible.</summary>
    private void MakeWay()
    {
        if (_services.Events.GetEventFromId(_event.Id) is { EventStatus: EventStatus.Past } && !Stage.Current.IsWide)
            Close();
    }

    private void ShowProjection(float? projected)
    {
        _projected = projected;
        _projection.TextData = projected is { } expected ? Texts.Events_ProjectedShort(EventTexts.Points(expected)) : default;
        _projection.Color = _shown?.Total > projected ? Palette.Positive : Palette.TextDiamond3;
    }

    private void Show(DeckScore? score)
    {
        if (score is null)
        {
            _plays.Children = [new Element { Height = StateHeight, Children = [Lamps.InRow()] }];
            After(_patience, () => { if (_plays.Find<Lamps>() is not null) ShowNothing(); });
            return;
        }
        CardScore card = score.OfFieldOrBench(_athlete.HashCode) ?? new CardScore();
        AthletePoints points = AthletePoints.Of(score, _athlete.HashCode, _event.Lineup ?? new EventLineup(), _services.Config.Value);
        // Most plays don't change this athlete's points.
        if (_shown == (card, points.Total))
            return;
        _shown = (card, points.Total);
        _total.TextData = GameTexts.Points(points.Total);
        _total.Color = score.BenchScore.CardScores.Contains(card) ? Palette.TextDiamond3 : Palette.TextDiamond1;
        ShowProjection(_projected);
        _parts.Children = [.. points.Parts.Select(RowOf)];
        ShowPlays(points.GetPlays());
    }

    private void ShowPlays(IReadOnlyList<PlayOfAthlete> plays)
    {
        float heightBefore = _plays.Height;
        IEnumerable<IGrouping<int, PlayOfAthlete>> quarters = plays.GroupBy(static play => play.Quarter);
        _plays.Children = [.. (_isLive ? quarters.Reverse() : quarters).SelectMany(ListQuarter)];
        if (plays.Count == 0)
            ShowNothing();
        if (_view.Offset.Y <= HeadHeight)
            return;
        // Keeps the visible plays in place when a new one is added above them.
        Stage.Current.LayOut();
        _view.Shift(new Vector2(0, _plays.Height - heightBefore));
    }

    private void ShowNothing() => _plays.Children = [new EmptyState(MaterialIconKind.Football, Texts.Points_NoneYet) { Height = StateHeight }];

    private static Row RowOf(PointsPart part) => new()
    {
        Children = [new LocalizedText(part.Name, TextStyle.Body, Palette.TextDiamond2) { Grow = 1 }, new LocalizedText(GameTexts.Points(part.Points), TextStyle.Number)],
    };

    private IEnumerable<Element> ListQuarter(IGrouping<int, PlayOfAthlete> quarter)
    {
        yield return new SectionHeader(GameTexts.QuarterTitle(quarter.Key)) { Height = QuarterHeight };
        foreach (PlayOfAthlete play in _isLive ? quarter.Reverse() : quarter)
            yield return new PlayEntry(play, _face) { Padding = new Insets(ListRow.SideMargin, AbovePlay, ListRow.SideMargin, BelowPlay) };
    }
}
