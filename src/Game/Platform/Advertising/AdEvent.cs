namespace Zarn.Platform.Advertising;

/// <summary>What becomes of the module and its advertisements.</summary>
internal abstract record AdEvent;

/// <summary>The module has started.</summary>
/// <param name="Mediation">Who brings advertisements, and whether they are ready.</param>
internal sealed record Initialised(IReadOnlyDictionary<string, bool> Mediation) : AdEvent;

internal sealed record FailedToInitialise(string Error) : AdEvent;

/// <summary>Something about one advertisement. All kinds tell it, and only the unit says which one it is.</summary>
internal abstract record AdUnitEvent(string AdUnitId) : AdEvent;

/// <summary>One has come.</summary>
/// <param name="Type">Its kind.</param>
/// <param name="AdUnitId">Its unit.</param>
/// <param name="Ad">The advertisement, for kinds that the game shows itself.</param>
internal sealed record AdLoaded(AdTypeName Type, string AdUnitId, IMobileAd Ad) : AdUnitEvent(AdUnitId);

/// <summary>There is none to be had.</summary>
/// <param name="Type">Its kind.</param>
/// <param name="AdUnitId">Its unit; the segment where that has none.</param>
/// <param name="Error">Why.</param>
internal sealed record AdFailedToLoad(AdTypeName Type, string AdUnitId, string Error) : AdUnitEvent(AdUnitId);

/// <summary>It covers the screen.</summary>
internal sealed record AdOpening(string AdUnitId) : AdUnitEvent(AdUnitId);

internal sealed record AdFailedToShow(string AdUnitId, string Error) : AdUnitEvent(AdUnitId);

/// <summary>The player has seen enough of it.</summary>
internal sealed record UserEarnedReward(string AdUnitId, string Type, double Amount) : AdUnitEvent(AdUnitId);

internal sealed record AdClosed(string AdUnitId) : AdUnitEvent(AdUnitId);

/// <summary>Somebody has paid for it.</summary>
/// <param name="AdUnitId">Its unit.</param>
/// <param name="CurrencyCode">Such as "USD".</param>
/// <param name="Micros">Millionths of that.</param>
/// <param name="Precision">How sure that is.</param>
internal sealed record PaidEvent(string AdUnitId, string CurrencyCode, long Micros, string Precision) : AdUnitEvent(AdUnitId);

/// <summary>It counts as seen.</summary>
internal sealed record AdDidRecordImpression(string AdUnitId) : AdUnitEvent(AdUnitId);
