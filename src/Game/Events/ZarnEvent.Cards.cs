using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

// Which cards may play in the event, and their salaries.
public sealed partial record ZarnEvent
{
    /// <summary>The salary of a card in this event; null when its athlete doesn't take part.</summary>
    public int? GetSalaryForPlayer(CardValue card) =>
        Players.Find(player => player.ZarnId == card.ZarnId) is { } player && SalaryRules.GetFactor(card.CardType) is { } factor
            ? (int)Math.Round(factor * player.Salary, MidpointRounding.ToEven)
            : null;

    /// <summary>The rules that the player can't keep, because they don't have enough cards of a kind.</summary>
    /// <param name="cards">The player's cards with their copies. Cards of teams that don't play in this event are ignored.</param>
    public List<RequiredRule> EvaluateRules(IEnumerable<CardValue> cards)
    {
        if (IsOpenToAll || (Rules.Positions.Count == 0 && Rules.Rarities.Count == 0))
            return [];
        HashSet<TeamId> teams = GetCurrentTeamsIdInEvent();
        CardCounter counter = new();
        foreach (CardValue card in cards.Where(card => teams.Contains(card.Team)))
            counter.CardCount(card, includeDuplicates: true);

        if (Rules.FreeAgentRule is { } lent)
        {
            // Free agents can fill slots up to the rule's limit. The player needs own cards for the rest.
            int owned = Constraint.ActiveSlots - (int)(lent.Max ?? (uint)Constraint.ActiveSlots);
            return counter.NbAllCards < owned ? [new RequiredRule(RuleTag.FreeAgent, owned, counter.NbAllCards)] : [];
        }
        return
        [
            .. Rules.Rarities.Select(rule => rule.GetRequirement(counter)).OfType<RequiredRule>(),
            .. Rules.Positions.Select(rule => rule.GetRequirement(counter)).OfType<RequiredRule>(),
        ];
    }
}
