namespace Zarn.Accounts;

/// <summary>What all players may know of a manager.</summary>
public sealed record ProfileData
{
    public Guid ProfileId { get; init; }
    public string Name { get; init; } = "";
    public string Avatar { get; init; } = "";
    public string AvatarBackground { get; init; } = "";
    public uint ManagerLevel { get; init; }
}

/// <summary>The profile of another manager as it is kept for a while.</summary>
/// <param name="Profile">The profile as the league sent it.</param>
/// <param name="Expiration">When it has to be fetched again.</param>
public sealed record ProfileCache(ProfileData Profile, DateTime Expiration);

/// <summary>Where the league thinks that the device is. What it doesn't know is empty.</summary>
public sealed record Location
{
    public string? City { get; init; }

    /// <summary>Two letters such as "US".</summary>
    public string? CountryCode { get; init; }

    public string? CountryName { get; init; }
    public string? Ip { get; init; }
    public string? Latitude { get; init; }
    public string? Longitude { get; init; }
    public string? RegionCode { get; init; }
    public string? RegionName { get; init; }
    public string? TimeZone { get; init; }
    public string? ZipCode { get; init; }

    /// <summary>The device's internet provider.</summary>
    public string? Isp { get; init; }

    public string? Organization { get; init; }
}
