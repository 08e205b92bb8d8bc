namespace Zarn.Platform;

/// <summary>Where the player came from. Does nothing so far.</summary>
internal sealed class AttributionManager : IAttributionManager;
