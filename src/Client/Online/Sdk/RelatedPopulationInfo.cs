namespace Zarn.Online.Sdk;

/// <summary>The group of players that a set of parameters was made for.</summary>
public sealed record RelatedPopulationInfo
{
    public string Name { get; init; } = "";

    public string Subject { get; init; } = "";
}
