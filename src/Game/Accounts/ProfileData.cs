namespace Zarn.Accounts;

/// <summary>What everybody may know of a manager.</summary>
public sealed record ProfileData
{
    public Guid ProfileId { get; init; }
    public string Name { get; init; } = "";
    public string Avatar { get; init; } = "";
    public string AvatarBackground { get; init; } = "";
    public uint ManagerLevel { get; init; }
}

/// <summary>Who is remembered of the other managers.</summary>
/// <param name="Profile">As it was when it was asked for.</param>
/// <param name="Expiration">When it is asked for anew.</param>
public sealed record ProfileCache(ProfileData Profile, DateTime Expiration);

/// <summary>Where the league thinks that the device is. It leaves empty what it doesn't know.</summary>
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

    /// <summary>Who connects the device.</summary>
    public string? Isp { get; init; }

    public string? Organization { get; init; }
}
