namespace Zarn.Events;

/// <summary>Rewards that wait for the player. Does nothing so far.</summary>
internal sealed class ClaimManager : IClaimManager;
