namespace Zarn.DevTools.Toolbox.Records;

/// <summary>The ids of all events in a folder of the league's content.</summary>
public sealed record EventIndexModel
{
    public List<Guid> Events { get; init; } = [];
}

/// <summary>The names of all files in such a folder.</summary>
public sealed record FileIndexModel
{
    public List<string> Files { get; init; } = [];
}
