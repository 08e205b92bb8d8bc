namespace Zarn.Store.Catalog;

/// <summary>What the league does when an offer would leave a player with more or less of an item than is possible.</summary>
public enum OfferQuantityBehaviourPolicy
{
    /// <summary>It refuses the offer.</summary>
    Strict = 0,
    BestEffortMaximumQuantity = 1,
    BestEffortMinimumQuantity = 2,
    BestEffort = 3,
}
