namespace Zarn.Online.Sdk;

/// <summary>What the services platform calls a player.</summary>
public sealed record PlatformProfile
{
    public string NameOnPlatform { get; init; } = "";
}
