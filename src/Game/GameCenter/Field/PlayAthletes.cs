using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.GameCenter.Lineup;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.GameCenter.Field;

/// <summary>The athletes of the last play, with the points of those in the player's line-up, which arrive a moment later.</summary>
internal sealed class PlayAthletes : Row
{
    private const float Between = 56;

    private static readonly TimeSpan _flight = TimeSpan.FromSeconds(Motions.Flight.Seconds);

    /// <summary>The athletes that the log has named because they have no card.</summary>
    private static readonly HashSet<Guid> _unknown = [];

    private readonly Func<Guid, CardValue?> _find;
    private readonly Bubble _first = new(), _second = new();
    private InfosLastPlay? _last;
    private DeckScore? _score;

    static PlayAthletes() => Statics.OnReset(_unknown.Clear);

    /// <param name="find">Finds any card of an athlete, to draw his face.</param>
    public PlayAthletes(Func<Guid, CardValue?> find)
    {
        _find = find;
        Gap = Between;
        Children = [_first, _second];
    }

    /// <summary>
    /// Raised when points arrive while this is visible, with the element that shows them. Those of the second athlete follow when the first ones
    /// have flown to the total, so that they don't cover each other.
    /// </summary>
    public event Action<Element, float>? Earned;

    /// <summary>Shows the athletes of a play.</summary>
    /// <param name="last">The play.</param>
    /// <param name="away">The visiting team, which wears its road jerseys.</param>
    /// <param name="lineup">The player's line-up, to know who may earn points.</param>
    public void Show(InfosLastPlay last, TeamId away, EventLineup? lineup)
    {
        _last = last;
        foreach ((Bubble bubble, PlayStats? line) in new[] { (_first, last.Athletes.ElementAtOrDefault(0)), (_second, last.Athletes.ElementAtOrDefault(1)) })
            bubble.Show(line, line is null ? CardPosition.None : PositionOf(line), away, lineup);
        // After a break or a correction the same play is shown again, so its points aren't new.
        Show(lineup, _score, isNews: false);
    }

    /// <summary>Updates the points for the play.</summary>
    /// <param name="lineup">The player's line-up.</param>
    /// <param name="score">The score of the line-up.</param>
    public void Show(EventLineup? lineup, DeckScore? score) => Show(lineup, score, isNews: _score is not null);

    private CardPosition PositionOf(PlayStats line)
    {
        CardValue? card = _find(line.AthleteId);
        if (card is null && _unknown.Add(line.AthleteId))
            Logger.WarningAll(LogCategory.GameCenter, "No Card for ZarnID : {0}, player : {1}", line.AthleteId, line.PlayerName);
        return card?.Position ?? CardPosition.None;
    }

    private void Show(EventLineup? lineup, DeckScore? score, bool isNews)
    {
        _score = score;
        if (_last?.PlayData is not { } play)
            return;
        TimeSpan untilRaised = TimeSpan.Zero;
        foreach (Bubble bubble in (ReadOnlySpan<Bubble>)[_first, _second])
        {
            if (!bubble.Show(PointsOf(bubble.AthleteId), isNews))
                continue;
            // Kept, because the next play may have begun by then.
            float points = bubble.Points ?? 0;
            After(untilRaised, () => Guard.Raise(Earned, bubble.PointsLabel, points));
            untilRaised += _flight;
        }

        float? PointsOf(Guid? athlete) => athlete is { } id ? PlayEarnings.Of(play, id, lineup, score) : null;
    }

    protected override void OnDisabled()
    {
        // Points that arrive while this is hidden aren't announced later.
        _score = null;
        base.OnDisabled();
    }

    private sealed class Bubble : Row
    {
        private const float PictureSize = 80, TextGap = 20, LineGap = 18;

        private readonly Headshot _picture = new(PictureSize);
        private readonly LocalizedText _name = new(TextStyle.Label);
        private readonly LocalizedText _points = new(TextStyle.Number) { Least = new(0, TextStyle.Number.CapitalHeight) };

        public Bubble()
        {
            Gap = TextGap;
            Active = false;
            Children = [_picture, new Column { Gap = LineGap, Children = [_name, _points] }];
        }

        public Guid? AthleteId { get; private set; }

        public Element PointsLabel => _points;

        /// <summary>The athlete's points for the play; null while unknown.</summary>
        public float? Points { get; private set; }

        public void Show(PlayStats? line, CardPosition position, TeamId away, EventLineup? lineup)
        {
            Active = line is not null;
            AthleteId = line?.AthleteId;
            (Points, _points.TextData) = (null, default);
            // The label takes its room before the points arrive, so that nothing moves then.
            _points.Active = lineup?.ActiveSlots.Exists(slot => slot.CardValue?.ZarnId == AthleteId) == true;
            if (line is null || TeamsDatas.GetTeamDataById(line.Team)?.Look is not { } team)
                return;
            _picture.Show(line.AthleteId, new Kit(team, OnTheRoad: line.Team == away), line.UniformNumber ?? "", CardFaces.GetPose(position));
            _name.TextData = GameTexts.Athlete(line.PlayerName);
        }

        /// <returns>Whether these points are news.</returns>
        public bool Show(float? points, bool isNews)
        {
            if (points == Points)
                return false;
            // Only the first points for a play are. The referees may correct them later.
            isNews &= Points is null;
            Points = points;
            _points.TextData = points is { } known ? GameTexts.Gain(known) : default;
            if (points is not { } earned)
                return false;
            _points.Color = earned < 0 ? Palette.Negative : Palette.Positive;
            if (isNews && ActiveInTree)
                _points.LightUp();
            return isNews;
        }
    }
}
