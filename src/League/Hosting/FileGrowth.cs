using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>
/// Limits by how much each address makes the league's file grow. Limits for each profile alone wouldn't: profiles cost nothing, and a
/// new one has all of its allowance.
/// </summary>
internal sealed class FileGrowth(LeagueOptions options)
{
    /// <summary>So many bytes count as one more request.</summary>
    private const double BytesKept = 512;

    /// <summary>How many profiles can use up all of their allowance at one address. Far more players can play there.</summary>
    private const int Profiles = 10;

    private readonly Allowance _addresses = new(
        options.RequestsPerSecond * 10 * Profiles, TimeSpan.FromSeconds(1) / options.RequestsPerSecond / Profiles);

    /// <summary>Carries out a write from this address, unless too much has come from there.</summary>
    /// <returns>Its result, and as how many requests its share of the file counts.</returns>
    public (T Result, double Requests) Count<T>(Db db, string address, Func<T> write)
    {
        if (!_addresses.Take(address, 0))
            throw Refusal.TooFast();
        long size = db.Size;
        T result = write();
        double requests = (db.Size - size) / BytesKept;
        _addresses.Charge(address, requests);
        return (result, requests);
    }
}
