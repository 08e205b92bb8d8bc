namespace Zarn.Accounts;

/// <summary>Where the league thinks that the device is.</summary>
public sealed record Location
{
    /// <summary>Two letters such as "US".</summary>
    public string? CountryCode { get; init; }

    public string? CountryName { get; init; }
}
