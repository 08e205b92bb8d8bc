namespace Zarn.Online.Sdk;

/// <summary>Where a resource of the gateway is; the address may hold placeholders such as "{spaceId}".</summary>
public sealed record ResourceUrl
{
    public string Name { get; init; } = "";

    public int Version { get; init; }

    public string Url { get; init; } = "";
}
