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

/// <summary>Who made the last play, with what it earned the player's own athletes. Their points come a moment after it.</summary>
internal sealed class PlayAthletes : Row
{
    private const float Between = 56;

    private readonly Func<Guid, CardValue?> _find;
    private readonly Bubble _first = new(), _second = new();
    private InfosLastPlay? _last;
    private DeckScore? _score;

    /// <param name="find">Finds a card of an athlete, to draw him as cards do.</param>
    public PlayAthletes(Func<Guid, CardValue?> find)
    {
        _find = find;
        Gap = Between;
        Children = [_first, _second];
    }

    /// <summary>Raised when points come in while one looks, with where they stand.</summary>
    public event Action<Element, float>? Earned;

    /// <summary>Shows who made a play.</summary>
    /// <param name="last">The play.</param>
    /// <param name="away">The guests, who wear their road jerseys.</param>
    /// <param name="lineup">The player's athletes, for whom it may earn something.</param>
    public void Show(InfosLastPlay last, TeamId away, EventLineup? lineup)
    {
        _last = last;
        foreach ((Bubble bubble, PlayStats? line) in new[] { (_first, last.Athletes.ElementAtOrDefault(0)), (_second, last.Athletes.ElementAtOrDefault(1)) })
            bubble.Show(line, line is null ? CardPosition.None : _find(line.AthleteId)?.Position ?? CardPosition.None, away, lineup);
        // A break or a correction shows the play once more, and its points are known already.
        Show(lineup, _score, isNews: false);
    }

    /// <summary>Shows what the play has earned so far.</summary>
    /// <param name="lineup">The player's athletes.</param>
    /// <param name="score">What they have earned with each play.</param>
    public void Show(EventLineup? lineup, DeckScore? score) => Show(lineup, score, isNews: _score is not null);

    private void Show(EventLineup? lineup, DeckScore? score, bool isNews)
    {
        _score = score;
        if (_last?.PlayData is not { } play)
            return;
        foreach (Bubble bubble in (ReadOnlySpan<Bubble>)[_first, _second])
        {
            if (bubble.Show(PointsOf(bubble.AthleteId), isNews) && isNews)
                Guard.Raise(Earned, bubble.PointsLabel, bubble.Points ?? 0);
        }

        float? PointsOf(Guid? athlete) => athlete is { } id ? PlayEarnings.Of(play, id, lineup, score) : null;
    }

    protected override void OnDisabled()
    {
        // What comes in while nobody looks is no news afterwards.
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

        /// <summary>What the play has earned him; absent as long as that isn't known.</summary>
        public float? Points { get; private set; }

        public void Show(PlayStats? line, CardPosition position, TeamId away, EventLineup? lineup)
        {
            Active = line is not null;
            AthleteId = line?.AthleteId;
            (Points, _points.TextData) = (null, default);
            // The points have their room before they come.
            _points.Active = lineup?.ActiveSlots.Exists(slot => slot.CardValue?.ZarnId == AthleteId) == true;
            if (line is null || TeamsDatas.GetTeamDataById(line.Team)?.Look is not { } team)
                return;
            _picture.Show(line.AthleteId, new Kit(team, OnTheRoad: line.Team == away), line.UniformNumber ?? "", CardFaces.GetPose(position));
            _name.TextData = GameTexts.Athlete(line.PlayerName);
        }

        /// <returns>Whether these are points that weren't there before.</returns>
        public bool Show(float? points, bool isNews)
        {
            if (points == Points)
                return false;
            Points = points;
            _points.TextData = points is { } known ? GameTexts.Gain(known) : default;
            if (points is not { } earned)
                return false;
            _points.Color = earned < 0 ? Palette.Negative : Palette.Positive;
            if (isNews && ActiveInTree)
                _points.LightUp();
            return true;
        }
    }
}
