namespace Zarn.Online.Sdk;

/// <summary>A user of this device. Anybody who knows the id can open the profile, so it is kept as secret as a password.</summary>
public sealed record MobileUserInfo
{
    public Guid MobileUserId { get; init; }

    /// <summary>The only league that may learn the id. Empty in files from before there was more than one.</summary>
    public string League { get; init; } = "";

    public string Name { get; init; } = "";

    /// <summary>The name on the platform that an account comes from. For platforms with names of their own; the league's accounts have none.</summary>
    public string NameOnPlatform { get; init; } = "";

    /// <summary>The profile of the last session.</summary>
    public Guid? RoamingProfileId { get; init; }

    public DateTime LastUsedAt { get; init; }

    public bool IsGuest { get; init; } = true;

    public string Email { get; init; } = "";

    public bool IsValid => MobileUserId != Guid.Empty && Name.Length > 0;

    /// <summary>Whether the user never had a session: it was just made, or its first sign-in was cut off.</summary>
    public bool IsNew => RoamingProfileId is null;

    public override string ToString() => Name;
}
