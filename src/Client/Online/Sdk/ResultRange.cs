namespace Zarn.Online.Sdk;

/// <summary>Which part of a long list is wanted, counted in entries.</summary>
public readonly record struct ResultRange(uint Offset, uint Limit)
{
    /// <summary>What the league gives when nobody says how much.</summary>
    public static readonly ResultRange Default = new(0, 50);
}
