namespace Zarn.Accounts;

/// <summary>What moderation has taken from the player. Does nothing so far.</summary>
internal sealed class SanctionManager : ISanctionManager;
