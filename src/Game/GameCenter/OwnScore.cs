using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData.Scores;
using Zarn.UI.Football;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter;

/// <summary>The points of the player's line-up, the distance to the next medal, and the place among all managers.</summary>
internal sealed class OwnScore : Element
{
    private const float NumberHeight = 110, BarAt = 148, BarHeight = 40, Between = 24;

    private static readonly Pace _counting = new(2, Eases.OutQuart);

    private readonly IReadOnlyList<EventScoreTarget> _targets;
    private readonly BigNumber _points = new(EventTexts.Unknown);
    private readonly LocalizedText _toNext = new(TextStyle.Body, Palette.TextDiamond2) { Grow = 1 };
    private readonly ScoreBar _bar;
    private float? _score;
    private float _best;
    private Tween? _count;

    /// <param name="watched">The event.</param>
    /// <param name="takeTurn">Called with the update of the points. It may delay it, so that the points reveal nothing too early.</param>
    public OwnScore(WatchedEvent watched, Action<Action> takeTurn)
    {
        _targets = watched.Medals;
        _bar = MakeBar(watched);
        _bar.Place = Place.Top(BarAt, BarHeight, ListRow.SideMargin);
        PlainButton place = new(new OwnPlace(watched)) { Press = () => watched.Services.Events.Destinations.OpenRanking(watched.Event) };
        Children =
        [
            new Row { Place = Place.Top(0, NumberHeight, ListRow.SideMargin), Gap = Between, Across = Align.End, Children = [_points, _toNext, place] },
            _bar,
            Catcher,
        ];
        Follow(watched.Score, _ => takeTurn(() => Show(watched.Score.Value)));
    }

    /// <summary>Raised when the line-up reaches a medal while the page is open.</summary>
    public event Action<EventScoreTarget>? TargetReached;

    /// <summary>The element to which new points fly.</summary>
    public Element Catcher { get; } = new() { Place = Place.At(ListRow.SideMargin + 60, 40, 120, 32) };

    /// <summary>The bar with the points for each medal; hidden when there are none.</summary>
    public static ScoreBar MakeBar(WatchedEvent watched, ColorSetting? track = null, bool leadsOn = true)
    {
        IReadOnlyList<EventScoreTarget> targets = watched.Medals;
        return new ScoreBar([.. targets.Select(static target => (target.Rank.GetMetal()!.Value, (float)target.Threshold))])
        {
            Active = targets.Count > 0,
            Track = track ?? Palette.Default_2,
            LeadsOn = leadsOn,
        };
    }

    private float Counted
    {
        get;
        set
        {
            field = value;
            _bar.Score = value;
            _points.Count(GameTexts.Points(value));
        }
    }

    protected override void OnDisabled()
    {
        _score = null;
        base.OnDisabled();
    }

    private void Show(DeckScore? score)
    {
        if (score is null)
            _points.TextData = EventTexts.Unknown;
        else
            SetupTargetScoreDisplay(score.TotalScore);
    }

    /// <summary>Counts up to these points, and raises <see cref="TargetReached"/> if they reach a medal. The next real score replaces them.</summary>
    public void SetupTargetScoreDisplay(float now)
    {
        float? before = _score;
        if (before == now)
            return;
        _score = now;
        _count?.Kill();
        if (before is null)
            Counted = now;
        else
            _count = this.Animate(() => Counted, value => Counted = value, now, _counting);
        ShowNext(now);
        if (before is { } earlier)
            this.PlaySfx(now < earlier ? Sfx.PointsLost : Sfx.Points);
        // A medal is celebrated only once, even if a correction has taken its points away for a moment.
        if (before is not null && ScoreTargetHelper.GetCurrentScoreTarget(_targets, now) is { } reached && !_targets.Any(target => target.Rank == reached.Rank && target.Threshold <= _best))
            Guard.Raise(TargetReached, reached);
        _best = Math.Max(_best, now);
    }

    private void ShowNext(float points) => _toNext.TextData = ScoreTargetHelper.GetNextScoreTarget(_targets, points) is { } next
        ? ScoreTargetLocalizationHelper.FormatPointsToNext(next.Threshold - points, next.Rank)
        : TextData.Empty;
}
