namespace Zarn.LiveOps;

/// <summary>Maintenance and forced updates. Does nothing so far.</summary>
internal sealed class RemoteSwitchManager : IRemoteSwitchManager;
