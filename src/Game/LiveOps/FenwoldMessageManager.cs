namespace Zarn.LiveOps;

/// <summary>Messages from the back office. Does nothing so far.</summary>
internal sealed class FenwoldMessageManager : IFenwoldMessageManager;
