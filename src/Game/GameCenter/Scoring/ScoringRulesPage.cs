/*
 * Shows a scrolling list of scoring rules for one position, with the coach booster in a fixed
 * panel below it. Choosing a chip rebuilds the list through one overload of Show. The other
 * overload refreshes the coach's row and dial, and runs for changes of the settings and, during a
 * game, of the line-up, since its text and count depend on both.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.GameCenter.Lineup;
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

    /// <summary>
    /// The chips are made in this order and report an index into this array, so both must keep the
    /// same order. The first position is the one shown on opening.
    /// </summary>
    private static readonly CardPosition[] _positions = [CardPosition.QB, CardPosition.RB, CardPosition.WR, CardPosition.TE, CardPosition.K];

    private readonly Column _rules = new();
    private readonly Sideline? _sideline;
    private readonly CoachDial _dial = new();
    private readonly ListRow _coach;

    /// <param name="config">The settings of the coach booster.</param>
    /// <param name="sideline">The line-up that is playing, to show how many coach boosters are left, and in which game one would work; null outside a game.</param>
    internal ScoringRulesPage(ILive<EventConfig> config, Sideline? sideline = null)
    {
        // Set before anything is followed, because the coach's Show reads it.
        _sideline = sideline;
        _coach = new ListRow(Texts.CoachBooster_Title) { Picture = _dial, Height = CoachHeight, Margin = 32 };
        FilterChips positions = new(Chip.Positions(_positions.Select(CardLocalizationHelper.GetShortPosition))) { Place = Place.Top(PositionsAt, 72) };
        positions.Chosen += index => Show(_positions[index]);
        // The list ends 176 + 48 = 224 above the foot, which leaves room for the coach's panel.
        Children =
        [
            new ScreenBar(Texts.Scoring_Title, Close),
            positions,
            new ScrollView { Place = Place.Fill(0, RulesAt, 0, CoachHeight + CoachAboveFoot), Content = _rules },
            new Panel { Place = Place.Bottom(CoachAboveFoot, CoachHeight, ListRow.SideMargin), Padding = 0, Children = [_coach] },
        ];
        Show(_positions[0]);
        Follow(config, rules => Show(rules.CoachBooster));
        // In a wide window the coach can be called beside this page.
        if (sideline is not null)
            Follow(sideline, _ => Show(config.Value.CoachBooster));
    }

    private void Show(CardPosition position) => _rules.Children = [.. ScoreTypeUITypeMap.RulesFor(position).Select(RowOf)];

    private void Show(CoachBoosterConfig coach)
    {
        // Whole minutes, rounded down: 600 seconds give 10, and 90 would give 1.
        int minutes = coach.Duration / Minute;
        // The game is named only if the event has several games and the line-up has a game for the
        // coach; otherwise the general text is enough.
        _coach.Detail = _sideline is { CoachGame: { } game } && _sideline.Event.IsMultiGameEvent()
            ? Texts.Scoring_CoachBooster_InGame(GameTexts.Pairing(game), minutes)
            : Texts.Scoring_CoachBooster_Description(minutes);
        _coach.Right = [new LocalizedText(Texts.Modifier_Bonus(coach.GetValueInt()), TextStyle.Score)];
        // Without a line-up nothing counts as used, so the dial shows the full number as left.
        _dial.Show(new CoachStanding { Left = _sideline?.Lineup.GetCoachBoostersLeft(coach) ?? coach.NumberOfActivation, Total = coach.NumberOfActivation });
    }

    private static ListRow RowOf(ScoreTypeUIData rule)
    {
        LocalizedText points = new(NumberLocalizationHelper.FormatNumber(rule.Points), TextStyle.Title, rule.Points < 0 ? Palette.Negative : Palette.TextDiamond1) { Width = PointsWidth, Align = Align.End };
        Row right = new() { Gap = 24, Across = Align.End, Children = [points] };
        // Only rules counted by yards get this text, and index 0 puts it before the points.
        if (rule.Yardage > 0)
            right.Children.Insert(0, new LocalizedText(Texts.Stat_PerYards(rule.Yardage), TextStyle.Body, Palette.TextDiamond3));
        return new ListRow(rule.Description) { Height = RuleHeight, Right = [right] };
    }
}
