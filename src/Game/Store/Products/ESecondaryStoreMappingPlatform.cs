namespace Zarn.Store.Products;

/// <summary>Whose store a product is in. This game buys in the one called <see cref="Google"/>.</summary>
public enum ESecondaryStoreMappingPlatform
{
    Psn = 0,
    Trovel = 1,
    Xbl = 2,
    Xblv2 = 3,
    Switch = 4,
    GoogleStream = 5,
    Google = 6,
    Apple = 7,
    Invalid = int.MaxValue,
}
