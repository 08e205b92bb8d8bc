using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The current player's account.</summary>
public sealed class UserClient : PlatformClient
{
    internal UserClient(ServicesClient services) : base("user", RequestType.User, services)
    {
    }

    /// <summary>Only for players with an account. The league refuses guests.</summary>
    public ServicesRequest<PersonalUserInfo> RequestPersonalUserInfo() => Read<PersonalUserInfo>("requestPersonalUserInfo", new { });

    /// <summary>Deletes the player with all his data. That ends the session.</summary>
    public ServicesRequest<string> DeleteAccount(bool isGuest) =>
        WriteMember<string>("Status", "deleteAccount", new { IsGuest = isGuest }) with { EndsSession = true, Answered = _ => Services.Close() };
}

/// <summary>The names on the player's account.</summary>
public sealed record PersonalUserInfo
{
    public string? NameOnPlatform { get; init; }

    public string Username { get; init; } = "";
}

/// <summary>A player's name on the services platform.</summary>
public sealed record PlatformProfile
{
    public string NameOnPlatform { get; init; } = "";
}
