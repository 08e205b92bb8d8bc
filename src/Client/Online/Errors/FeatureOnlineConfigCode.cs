namespace Zarn.Online.Errors;

/// <summary>What failed with the remote configuration.</summary>
public enum FeatureOnlineConfigCode
{
    Generic = 0,
    FetchConfig = 1,
}
