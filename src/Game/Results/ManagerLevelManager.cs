namespace Zarn.Results;

/// <summary>The manager's level and the way to the next one. Does nothing so far.</summary>
internal sealed class ManagerLevelManager : IManagerLevelManager;
