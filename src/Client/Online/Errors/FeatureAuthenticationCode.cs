namespace Zarn.Online.Errors;

/// <summary>What failed in signing in to an account.</summary>
public enum FeatureAuthenticationCode
{
    Generic = 0,
    AccountAlreadyLinked = 1,
    OverlayClosed = 2,
}
