namespace Zarn.Online.Sdk;

/// <summary>A user of this device. Anybody who knows the id can open the profile, so it is kept as secret as a password.</summary>
public sealed record MobileUserInfo
{
    public Guid MobileUserId { get; init; }

    public string Name { get; init; } = "";

    /// <summary>The profile of the last session.</summary>
    public Guid? RoamingProfileId { get; init; }

    public DateTime LastUsedAt { get; init; }

    public bool IsGuest { get; init; } = true;

    public string Email { get; init; } = "";

    public bool IsValid => MobileUserId != Guid.Empty && Name.Length > 0;

    public override string ToString() => Name;
}
