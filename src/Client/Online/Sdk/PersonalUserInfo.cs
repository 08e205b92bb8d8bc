namespace Zarn.Online.Sdk;

/// <summary>The names on the account of the player who asks.</summary>
public sealed record PersonalUserInfo
{
    public string? NameOnPlatform { get; init; }

    public string Username { get; init; } = "";
}
