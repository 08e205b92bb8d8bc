namespace Zarn.Online.Errors;

/// <summary>What failed with privileges.</summary>
public enum FeaturePrivilegeCode
{
    GenericError = 0,
    Fetch = 1,
}
