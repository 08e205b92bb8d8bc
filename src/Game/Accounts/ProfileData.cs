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

/// <summary>Where the league thinks that the device is.</summary>
public sealed record Location
{
    /// <summary>Two letters such as "US".</summary>
    public string? CountryCode { get; init; }

    public string? CountryName { get; init; }
}
