namespace Zarn.Platform;

/// <summary>What the player has agreed to. Does nothing so far.</summary>
internal sealed class UserAgreementManager : IUserAgreementManager;
