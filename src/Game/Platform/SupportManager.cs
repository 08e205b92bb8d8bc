namespace Zarn.Platform;

/// <summary>The way to the support desk. Does nothing so far.</summary>
internal sealed class SupportManager : ISupportManager;
