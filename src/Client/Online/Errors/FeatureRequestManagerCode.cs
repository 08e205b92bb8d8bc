namespace Zarn.Online.Errors;

/// <summary>How far a request came before it failed.</summary>
public enum FeatureRequestManagerCode
{
    Generic = 0,
    RegisterRequest = 1,
    ExecutingRequest = 2,
    RequestCancelled = 3,
    Timeout = 4,
    RetryFailed = 5,
}
