namespace Zarn.Online.Sdk;

/// <summary>Which published content is wanted: that of one type, that which carries all the tags, or both.</summary>
public sealed record SearchFilter
{
    public string? Type { get; init; }

    public IReadOnlyList<string> Tags { get; init; } = [];
}
