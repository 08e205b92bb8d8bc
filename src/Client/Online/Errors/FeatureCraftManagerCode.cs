namespace Zarn.Online.Errors;

/// <summary>What failed in crafting cards.</summary>
public enum FeatureCraftManagerCode
{
    Generic = 0,
    FetchDustConfig = 1,
    FetchLevelingConfig = 2,
    NoDustConfig = 3,
    NoLevelingConfig = 4,
}
