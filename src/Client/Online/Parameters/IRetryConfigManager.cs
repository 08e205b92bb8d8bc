using Zarn.Online.Retries;

namespace Zarn.Online.Parameters;

/// <summary>How patient each kind of call is.</summary>
public interface IRetryConfigManager : IOnlineManager
{
    /// <summary>The policy of a kind of call; the generic one when the league has set none.</summary>
    RetryPolicy GetRetryConfig(RetryConfig retryConfig);
}
