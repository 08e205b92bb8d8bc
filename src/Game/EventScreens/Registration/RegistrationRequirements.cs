/*
 * Sums up a line-up as salary, rarity rules and projected points. The page calls Show when the
 * line-up or the projections change, and everything is worked out anew from the rows passed in.
 * Only _shownLeft is carried from one call to the next, to tell a changed excess from one already
 * shown. The rules and the points count just the active cards, not the bench.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens.Details;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Behaviours;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens.Registration;

/// <summary>Shows the line-up's salary, how it keeps the rules, and its expected points.</summary>
internal sealed class RegistrationRequirements : Column
{
    private const float BadgeHeight = 56, CheckSize = 32, MedalSize = 64;

    private readonly EventScreenServices _services;
    private readonly LocalizedText _salary = new(TextStyle.Title);
    private readonly Tag _left = new(default, TagKind.Good, isLarge: true);
    private readonly Tag _over = new(default, TagKind.Alarm, isLarge: true) { Pivot = new(0.5f) };
    private readonly PulsationComponent _warning;
    private readonly Row _rules = new() { Gap = 36, Grow = 1 };
    private readonly LocalizedText _projected = new(TextStyle.Title);
    private readonly Row _medal = new();
    /// <summary>
    /// What was left under the cap at the last call; null before the first, so a line-up that
    /// starts over the cap pulses at once.
    /// </summary>
    private int? _shownLeft;

    public RegistrationRequirements(ZarnEvent zarnEvent, EventScreenServices services)
    {
        _services = services;
        _warning = _over.Add(new PulsationComponent());
        Gap = 24;
        Padding = new Insets(ListRow.SideMargin, 0);
        LocalizedText cap = new(Texts.Registration_OfSalaryCap(NumberLocalizationHelper.FormatCurrency(zarnEvent.Constraint.SalaryCap)), TextStyle.Body, Palette.TextDiamond3);
        Row projected = new() { Gap = 18, Children = [new LocalizedText(Texts.Registration_Projected, TextStyle.Small, Palette.TextDiamond3), _projected, _medal] };
        Children =
        [
            new Row { Height = 64, Children = [new Row { Gap = 16, Grow = 1, Across = Align.End, Children = [_salary, cap] }, _left, _over] },
            new Row { Height = 64, Gap = 18, Children = [_rules, new PlainButton(projected) { Press = Explain }] },
        ];
    }

    /// <summary>Updates everything for a line-up.</summary>
    public void Show(LineupRows lineup)
    {
        // What is left goes below zero over the cap: a cap of 100 and a salary of 120 give -20.
        ShowSalary(lineup.Salary, lineup.Event.Constraint.SalaryCap - lineup.Salary);
        IReadOnlyList<CardValue> cards = lineup.GetActiveLineupCards();
        _rules.Children = [.. lineup.Event.Rules.Rarities.OrderBy(static rule => rule.Rarity).Select(rule => MakeRule(rule, cards, lineup.EmptyActiveSlotsCount))];
        ShowProjected(lineup.Event, cards);
    }

    /// <summary>Shows what the line-up costs, and draws attention to each change while that is too much.</summary>
    private void ShowSalary(int salary, int left)
    {
        _salary.TextData = NumberLocalizationHelper.FormatCurrency(salary);
        // Both tags get the text, but at most one is visible. With nothing spent, or exactly
        // nothing left, neither is.
        _left.Text = _over.Text = UISettingsNumberFormat.FormatSalaryCapMessage(left, isOver: left < 0);
        (_left.Active, _over.Active) = (left > 0 && salary > 0, left < 0);
        // Pulses again only when the excess differs: going from -20 to -10 restarts it, while a
        // change that leaves it at -20, such as a new projection, doesn't.
        if (left >= 0)
            _warning.TryStopPulsation();
        else if (left != _shownLeft)
            _warning.StartPulsation();
        _shownLeft = left;
    }

    private static Row MakeRule(CardRarityRule rule, IReadOnlyList<CardValue> cards, int emptySlots)
    {
        // For a minimum of two with one such card and one empty slot, both flags are false, so the
        // amount stands without an icon.
        bool isBroken = IsBroken(rule, cards, emptySlots);
        // With empty slots a minimum may still be reached: the rule isn't broken then, but not met either.
        bool isMet = rule.IsRespected(cards, 0);
        Row amount = new() { Gap = 12, Children = [new LocalizedText(TextData.Literal(rule.ShowRuleProgression(cards)), TextStyle.Number, isBroken ? Palette.Negative : Palette.TextDiamond1)] };
        if (isBroken || isMet)
            amount.Children.Add(new Icon(isBroken ? MaterialIconKind.AlertCircle : MaterialIconKind.CheckBold, isBroken ? Palette.Negative : Palette.Positive, CheckSize));
        LocalizedText condition = new(rule.Max is null ? Texts.Event_Rule_Min : Texts.Event_Rule_Max, TextStyle.Small, Palette.TextDiamond3);
        return new Row
        {
            Gap = 16,
            Children = [LineupRules.MakeRarity(rule.Rarity, BadgeHeight, TextStyle.Small), new Column { Gap = 11, Children = [amount, condition] }],
        };
    }

    /// <summary>
    /// An empty line-up breaks no rule, so the player doesn't start with red numbers.
    /// </summary>
    private static bool IsBroken(CardRarityRule rule, IReadOnlyList<CardValue> cards, int emptySlots) => cards.Count > 0 && !rule.IsRespected(cards, emptySlots);

    private void Explain() => new GenericModalPopup(Texts.Registration_ProjectedPoints, Texts.Registration_Projected_Description).AddConfirmAction(Texts.EventDetail_Understood).Open(this);

    /// <summary>
    /// Adds up the projections that are known and shows the medal that this sum would reach.
    /// </summary>
    private void ShowProjected(ZarnEvent zarnEvent, IReadOnlyList<CardValue> cards)
    {
        // OfType drops the cards without a projection: 12.5, null and 8 add up to 20.5.
        float[] known = [.. cards.Select(card => _services.GetProjection(zarnEvent, card)).OfType<float>()];
        // Null, not 0, when no projection is known, so that missing data isn't shown as a score of
        // zero.
        _projected.TextData = EventTexts.Points(known.Length == 0 ? null : known.Sum());
        IReadOnlyList<EventScoreTarget> targets = _services.GetScoreTargets(zarnEvent);
        // Stays null below the lowest target and for a rank without a metal. The medal is then a
        // bronze one marked as not reached; an event without targets shows none.
        MedalMetal? reached = ScoreTargetHelper.GetCurrentScoreTarget(targets, known.Sum())?.Rank.GetMetal();
        _medal.Children = targets.Count == 0 ? [] : [new Medal(reached ?? MedalMetal.Bronze, MedalSize, isReached: reached is not null)];
    }
}
