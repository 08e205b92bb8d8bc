using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The player's own account.</summary>
public sealed class UserClient : PlatformClient
{
    internal UserClient(ServicesClient services) : base("user", RequestType.User, services)
    {
    }

    /// <summary>For players with an account; guests are refused.</summary>
    public ServicesRequest<PersonalUserInfo> RequestPersonalUserInfo() => Read<PersonalUserInfo>("requestPersonalUserInfo", new { });

    /// <summary>Removes the player with everything that belongs to them. The session ends with it.</summary>
    public ServicesRequest<string> DeleteAccount(bool isGuest) =>
        WriteMember<string>("Status", "deleteAccount", new { IsGuest = isGuest }) with { EndsSession = true, Answered = _ => Services.Close() };
}

/// <summary>The names on the account of the player who asks.</summary>
public sealed record PersonalUserInfo
{
    public string? NameOnPlatform { get; init; }

    public string Username { get; init; } = "";
}

/// <summary>What the services platform calls a player.</summary>
public sealed record PlatformProfile
{
    public string NameOnPlatform { get; init; } = "";
}
