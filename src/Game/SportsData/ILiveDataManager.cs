using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>Live plays and points.</summary>
public interface ILiveDataManager : IOnlineManager
{
    /// <summary>Hands over what has come in since the last step.</summary>
    void FixedUpdate();
}
