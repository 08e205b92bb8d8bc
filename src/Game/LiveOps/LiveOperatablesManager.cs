namespace Zarn.LiveOps;

/// <summary>Popups from the back office. Does nothing so far.</summary>
internal sealed class LiveOperatablesManager : ILiveOperatablesManager;
