namespace Zarn.Store.FirstTime;

/// <summary>What a first-time offer says of itself.</summary>
public sealed record FTUEOfferObj
{
    public EFTUEOfferType FTUEOfferType { get; init; } = EFTUEOfferType.Invalid;

    /// <summary>The drill that a <see cref="EFTUEOfferType.TrainingCamp"/> reward belongs to, from 1.</summary>
    public int TrainingCampEventId { get; init; }
}
