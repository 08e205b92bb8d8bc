using System.Collections.Frozen;
using Zarn.Core.Json;

namespace Zarn.SportsData;

/// <summary>Finds teams by the code that data from outside carries.</summary>
public static class TeamIds
{
    // Enum.Parse would also accept "12" and "ARI,ATL".
    private static readonly FrozenDictionary<string, TeamId> _byCode =
        Enum.GetValues<TeamId>().ToFrozenDictionary(id => id.ToString(), StringComparer.Ordinal);

    /// <summary>True when the text is exactly a team's code, capitals included.</summary>
    public static bool TryParse(string? code, out TeamId id) => _byCode.TryGetValue(code ?? "", out id);
}

/// <summary>
/// Reads and writes a team by its code. A code we don't know reads as <see cref="TeamId.None"/>,
/// so that one new team doesn't make a whole schedule or play unreadable.
/// </summary>
public sealed class TeamIdConverter() : NamedEnumConverter<TeamId>(TeamId.None, ignoreCase: false)
{
    protected override TeamId Parse(string text) => TeamIds.TryParse(text, out TeamId id) ? id : TeamId.None;
}
