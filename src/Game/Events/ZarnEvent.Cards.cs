using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

// What the event asks of cards.
public sealed partial record ZarnEvent
{
    /// <summary>What a card costs here; absent when its athlete doesn't take part.</summary>
    public int? GetSalaryForPlayer(CardValue card) =>
        Players.Find(player => player.ZarnId == card.ZarnId) is { } player && SalaryRules.GetFactor(card.CardType) is { } factor
            ? (int)Math.Round(factor * player.Salary, MidpointRounding.ToEven)
            : null;

    /// <summary>What the player's cards lack for a line-up that keeps the rules.</summary>
    /// <param name="cards">All cards with their copies. Those of teams that don't play here count for nothing.</param>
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
            // Everybody has the free agents; what they may not fill takes cards of one's own.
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
