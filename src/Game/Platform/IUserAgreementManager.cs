using Zarn.Online;

namespace Zarn.Platform;

/// <summary>What the player has agreed to.</summary>
public interface IUserAgreementManager : IOnlineManager;
