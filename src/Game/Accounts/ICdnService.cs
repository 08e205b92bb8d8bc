using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>Files of the content delivery, which are the same for everybody.</summary>
public interface ICdnService : IOnlineManager
{
    /// <summary>The address of a file, by its path such as "EventV2/2024REG_Week5.json".</summary>
    string GetUri(string resource);

    /// <summary>
    /// Reads a file into a record. That one isn't there is normal, so it is reported to nobody: <see cref="Online.Errors.Code.IsNotFound"/> tells it
    /// from real failures.
    /// </summary>
    Task<OnlineAsyncResult<T>> FetchJsonResourceAsync<T>(string resource, OnlineCall call, CancellationToken cancellationToken) where T : notnull;
}
