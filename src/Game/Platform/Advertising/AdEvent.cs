namespace Zarn.Platform.Advertising;

/// <summary>An event of the advertising module.</summary>
internal abstract record AdEvent;

/// <summary>The module has started.</summary>
/// <param name="Mediation">The networks that bring advertisements, and whether each is ready.</param>
internal sealed record Initialised(IReadOnlyDictionary<string, bool> Mediation) : AdEvent
{
    public override string ToString() => "Nimbrel initialized";
}

internal sealed record FailedToInitialise(string Error) : AdEvent;

/// <summary>An event of a single advertisement. The unit tells which one it is.</summary>
internal abstract record AdUnitEvent(string AdUnitId) : AdEvent;

/// <summary>An advertisement was loaded.</summary>
/// <param name="Type">Its kind.</param>
/// <param name="AdUnitId">Its unit.</param>
/// <param name="Ad">The advertisement. The game needs it for kinds that it shows itself.</param>
internal sealed record AdLoaded(AdTypeName Type, string AdUnitId, IMobileAd Ad) : AdUnitEvent(AdUnitId);

/// <summary>An advertisement couldn't be loaded.</summary>
/// <param name="Type">Its kind.</param>
/// <param name="AdUnitId">Its unit, or the segment if that has none.</param>
/// <param name="Error">The reason.</param>
internal sealed record AdFailedToLoad(AdTypeName Type, string AdUnitId, string Error) : AdUnitEvent(AdUnitId);

/// <summary>The advertisement covers the screen.</summary>
internal sealed record AdOpening(string AdUnitId) : AdUnitEvent(AdUnitId);

internal sealed record AdFailedToShow(string AdUnitId, string Error) : AdUnitEvent(AdUnitId);

/// <summary>The player has watched long enough for the reward.</summary>
internal sealed record UserEarnedReward(string AdUnitId, string Type, double Amount) : AdUnitEvent(AdUnitId);

internal sealed record AdClosed(string AdUnitId) : AdUnitEvent(AdUnitId);

/// <summary>The advertisement has earned money.</summary>
/// <param name="AdUnitId">Its unit.</param>
/// <param name="CurrencyCode">The currency, such as "USD".</param>
/// <param name="Micros">The amount in millionths of it.</param>
/// <param name="Precision">How exact the amount is.</param>
internal sealed record PaidEvent(string AdUnitId, string CurrencyCode, long Micros, string Precision) : AdUnitEvent(AdUnitId);

/// <summary>The advertisement counts as seen.</summary>
internal sealed record AdDidRecordImpression(string AdUnitId) : AdUnitEvent(AdUnitId);
