using Zarn.Online.Json;

namespace Zarn.Store.FirstTime;

/// <summary>What a first-time reward is for.</summary>
[UnknownAs(Invalid)]
public enum EFTUEOfferType
{
    Introduction = 0,

    /// <summary>Linking the guest to an account.</summary>
    ConnectionIncentive = 1,
    WelcomePack = 2,
    TrainingCamp = 3,
    Invalid = int.MaxValue,
}
