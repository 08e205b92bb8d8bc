using Zarn.Online;

namespace Zarn.Store;

/// <summary>Everything that can be owned.</summary>
public interface ICatalogManager : IOnlineManager
{
    bool IsInitialized { get; }

    /// <summary>Raised when a newly fetched catalog is ready for use.</summary>
    event Action? OnCatalogReady;
}
