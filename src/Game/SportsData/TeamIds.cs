using System.Collections.Frozen;

namespace Zarn.SportsData;

/// <summary>Finds clubs by the code that data from outside carries.</summary>
public static class TeamIds
{
    // Not Enum.Parse: that also takes "12" and "ARI,ATL" for clubs.
    private static readonly FrozenDictionary<string, TeamId> _byCode =
        Enum.GetValues<TeamId>().ToFrozenDictionary(id => id.ToString(), StringComparer.Ordinal);

    /// <summary>True when the text is exactly a club's code, capitals included.</summary>
    public static bool TryParse(string? code, out TeamId id) => _byCode.TryGetValue(code ?? "", out id);
}
