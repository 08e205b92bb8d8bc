using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Store;

/// <summary>Buying with real money.</summary>
public interface IPrimaryStoreManager : IOnlineManager
{
    /// <summary>Raised on the main thread at the end of a transaction: what went wrong, if anything, and the transaction's id.</summary>
    event Action<Code?, Guid>? OnPurchaseCompleted;
}
