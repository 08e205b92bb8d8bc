namespace Zarn.Accounts;

/// <summary>What the player may do. Does nothing so far.</summary>
internal sealed class PrivilegeManager : IPrivilegeManager;
