namespace Zarn.League.World;

/// <summary>How the client shows and sorts an offer. All of it is optional. The members here are named as the client reads them.</summary>
public sealed record OfferFace
{
    public Guid? PackId { get; init; }

    /// <summary>"monday", "thursday", "sunday" or "charity" for offers on the large banners.</summary>
    public string? BundleType { get; init; }
    public Guid? GroupBundleID { get; init; }
    public Odds? Probabilities { get; init; }
    public OfferLook? UI { get; init; }

    /// <summary>"Introduction", "ConnectionIncentive", "WelcomePack" or "TrainingCamp".</summary>
    public string? FTUEOfferType { get; init; }

    /// <summary>1 to 5 for training camps, 6 for a first line-up, 7 for a first finished event.</summary>
    public int? TrainingCampEventId { get; init; }
}

/// <param name="OneTimePurchaseToken">A player who holds this item has taken the offer and can't take it again.</param>
public sealed record OfferLook(
    string PrefabKey = "", int? SortingIndex = null, Guid? OneTimePurchaseToken = null, int? Level = null, long? LocalizationId = null);

/// <summary>The odds that the shop shows for a pack. They must be those of its draws. Shares are fractions of 1.</summary>
public sealed record Odds(CardOdds[] Cards, DrawOdds[] Draws, RarityOdds? Rarities = null, PositionOdds? Positions = null);

/// <param name="RarityType">"dynasty", "common", "premium" or "legendary", in this letter case.</param>
/// <param name="Tiers">Shares by tier, "1" to "5".</param>
public sealed record CardOdds(string RarityType, string Position, Dictionary<string, double>[] Tiers);

/// <param name="PlayerFantasyType">"all" or "top3".</param>
public sealed record DrawOdds(string RarityType, string PlayerFantasyType, int Quantity, int MinTier, int MaxTier);

public sealed record RarityOdds(double Premium, double Legendary, double Common);

public sealed record PositionOdds(double QB, double RB, double WR, double TE, double K);
