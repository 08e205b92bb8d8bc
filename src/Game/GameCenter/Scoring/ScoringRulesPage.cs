using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Scoring;

/// <summary>The rules for points, by position, and the effect of the coach booster.</summary>
public sealed class ScoringRulesPage : Page
{
    private const float PositionsAt = 144, RulesAt = 256, RuleHeight = 136, CoachHeight = 176, CoachAboveFoot = 48, PointsWidth = 64;
    private const int Minute = 60;

    private static readonly CardPosition[] _positions = [CardPosition.QB, CardPosition.RB, CardPosition.WR, CardPosition.TE, CardPosition.K];

    private readonly Column _rules = new();
    private readonly EventLineup? _lineup;
    private readonly GameplaySchedule? _coachGame;
    private readonly CoachDial _dial = new();
    private readonly ListRow _coach;

    /// <param name="config">The settings of the coach booster.</param>
    /// <param name="lineup">The line-up that is playing, to show how many coach boosters are left; null outside a game.</param>
    /// <param name="coachGame">The game in which the booster would work, if the event has several.</param>
    public ScoringRulesPage(ILive<EventConfig> config, EventLineup? lineup = null, GameplaySchedule? coachGame = null)
    {
        (_lineup, _coachGame) = (lineup, coachGame);
        _coach = new ListRow(Texts.CoachBooster_Title) { Picture = _dial, Height = CoachHeight, Margin = 32 };
        FilterChips positions = new(Chip.Positions(_positions.Select(CardLocalizationHelper.GetShortPosition))) { Place = Place.Top(PositionsAt, 72) };
        positions.Chosen += index => Show(_positions[index]);
        Children =
        [
            new ScreenBar(Texts.Scoring_Title, Close),
            positions,
            new ScrollView { Place = Place.Fill(0, RulesAt, 0, CoachHeight + CoachAboveFoot), Content = _rules },
            new Panel { Place = Place.Bottom(CoachAboveFoot, CoachHeight, ListRow.SideMargin), Padding = 0, Children = [_coach] },
        ];
        Show(_positions[0]);
        Follow(config, rules => Show(rules.CoachBooster));
    }

    private void Show(CardPosition position) => _rules.Children = [.. ScoreTypeUITypeMap.RulesFor(position).Select(RowOf)];

    private void Show(CoachBoosterConfig coach)
    {
        int minutes = coach.Duration / Minute;
        _coach.Detail = _coachGame is null ? Texts.Scoring_CoachBooster_Description(minutes) : Texts.Scoring_CoachBooster_InGame(GameTexts.Pairing(_coachGame), minutes);
        _coach.Right = [new LocalizedText(Texts.Modifier_Bonus(coach.GetValueInt()), TextStyle.Score)];
        _dial.Show(new CoachStanding { Left = _lineup?.GetCoachBoostersLeft(coach) ?? coach.NumberOfActivation, Total = coach.NumberOfActivation });
    }

    private static ListRow RowOf(ScoreTypeUIData rule)
    {
        LocalizedText points = new(NumberLocalizationHelper.FormatNumber(rule.Points), TextStyle.Title, rule.Points < 0 ? Palette.Negative : Palette.TextDiamond1) { Width = PointsWidth, Align = Align.End };
        Row right = new() { Gap = 24, Across = Align.End, Children = [points] };
        if (rule.Yardage > 0)
            right.Children.Insert(0, new LocalizedText(Texts.Stat_PerYards(rule.Yardage), TextStyle.Body, Palette.TextDiamond3));
        return new ListRow(rule.Description) { Height = RuleHeight, Right = [right] };
    }
}
