using Zarn.Online;

namespace Zarn.Events;

/// <summary>Rewards that wait for the player.</summary>
public interface IClaimManager : IOnlineManager;
