namespace Zarn.Store.Catalog;

/// <summary>One outcome of a draw: some catalog item that carries all the tags.</summary>
public sealed record PossibleItem
{
    public uint MinimumQuantity { get; init; }

    public uint MaximumQuantity { get; init; }

    /// <summary>A share of the sum over all outcomes.</summary>
    public double Probability { get; init; }

    public List<string> Tags { get; init; } = [];
}
