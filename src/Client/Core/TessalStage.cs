namespace Zarn.Core;

/// <summary>The stage of the backend. The names are part of its addresses.</summary>
public enum TessalStage
{
    uat = 0,
    prod = 1,
    live = 2,
}
