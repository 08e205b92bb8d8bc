namespace Zarn.Online.Errors;

/// <summary>What failed in buying with real money.</summary>
public enum FeaturePrimaryStoreCode
{
    Generic = 0,
    BuyProduct = 1,
}
