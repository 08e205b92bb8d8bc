namespace Zarn.Online.Sdk;

/// <summary>A user of this device. The id opens the profile it is bound to, so it is kept like a password.</summary>
public sealed record MobileUserInfo
{
    public Guid MobileUserId { get; init; }

    public string Name { get; init; } = "";

    /// <summary>The profile that the last session was opened with.</summary>
    public Guid? RoamingProfileId { get; init; }

    public DateTime LastUsedAt { get; init; }

    public bool IsGuest { get; init; } = true;

    public string Email { get; init; } = "";

    public bool IsValid => MobileUserId != Guid.Empty && Name.Length > 0;

    public override string ToString() => Name;
}
