namespace Zarn.Store;

/// <summary>How an ability changes points.</summary>
public enum AbilityOperation
{
    Multiply = 0,
}
