namespace Zarn.Platform;

/// <summary>Advertisements and their rewards. Does nothing so far.</summary>
internal sealed class AdsManager : IAdsManager;
