namespace Zarn.Store.Crafting;

/// <summary>What a card of one level turns into.</summary>
public sealed record DustInfo
{
    public int CardLevel { get; init; }

    /// <summary>Dust.</summary>
    public uint DustValue { get; init; }

    /// <summary>Coins.</summary>
    public uint SoftValue { get; init; }
}
