using Zarn.Online.Json;

namespace Zarn.SportsData;

/// <summary>
/// Reads and writes a club by its code. A code we don't know reads as <see cref="TeamId.None"/>,
/// so that one new club doesn't make a whole schedule or play unreadable.
/// </summary>
public sealed class TeamIdConverter() : NamedEnumConverter<TeamId>(TeamId.None, ignoreCase: false)
{
    protected override TeamId Parse(string text) => TeamIds.TryParse(text, out TeamId id) ? id : TeamId.None;
}
