using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Events.Configuration;
using Zarn.Localisation;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Colors;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Scoring;

/// <summary>What athletes earn points for, position by position, and what the coach adds.</summary>
public sealed class ScoringRulesPage : Page
{
    private const float PositionsAt = 144, RulesAt = 256, RuleHeight = 136, CoachHeight = 176, CoachAboveFoot = 48;

    private static readonly CardPosition[] _positions = [CardPosition.QB, CardPosition.RB, CardPosition.WR, CardPosition.TE, CardPosition.K];

    private readonly Column _rules = new();
    private readonly ListRow _coach = new(Texts.CoachBooster_Title) { Icon = MaterialIconKind.Whistle, Height = CoachHeight, Margin = 32 };

    public ScoringRulesPage(ILive<EventConfig> config)
    {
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
        const int minute = 60;
        _coach.Detail = Texts.Scoring_CoachBooster_Description(coach.Duration / minute);
        _coach.Right = [new LocalizedText(Texts.Modifier_Bonus(coach.GetValueInt()), TextStyle.Title)];
    }

    private static ListRow RowOf(ScoreTypeUIData rule)
    {
        LocalizedText points = new(NumberLocalizationHelper.FormatNumber(rule.Points), TextStyle.Title, rule.Points < 0 ? Palette.Negative : Palette.TextDiamond1);
        return new ListRow(rule.Description)
        {
            Height = RuleHeight,
            Right = rule.Yardage > 0 ? [new LocalizedText(Texts.Stat_PerYards(rule.Yardage), TextStyle.Small, Palette.TextDiamond3), points] : [points],
        };
    }
}
