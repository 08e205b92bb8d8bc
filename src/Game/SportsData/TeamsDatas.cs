/*
 * Reads the league's teams from a JSON file in the content folder on first use and keeps them for
 * the rest of the run. The lookup by id is built from the list, so both hand out the same TeamData
 * objects. A team's Index is its position in the file, so moving an entry also changes the jersey
 * patterns that depend on it.
 */
using System.Collections.Frozen;
using Material.Icons;
using Zarn.Core.Json;
using Zarn.Engine.Devices;

namespace Zarn.SportsData;

/// <summary>The teams of the league as the game shows them.</summary>
public static class TeamsDatas
{
    private const string File = "clubs.json";

    /// <summary>
    /// Lazy also keeps an exception from Read: after a failed first access, later ones throw it
    /// again without another look at the file.
    /// </summary>
    private static readonly Lazy<IReadOnlyList<TeamData>> _teams = new(Read);
    private static readonly Lazy<FrozenDictionary<TeamId, TeamData>> _byId = new(() => TeamsDatabase.ToFrozenDictionary(team => team.TeamId));

    /// <summary>All teams, in the order of their codes.</summary>
    public static IReadOnlyList<TeamData> TeamsDatabase => _teams.Value;

    /// <summary>
    /// JAC is looked up as JAX, so the content file has to list that team under JAX. An id without
    /// an entry gives null.
    /// </summary>
    public static TeamData? GetTeamDataById(TeamId teamId) => _byId.Value.GetValueOrDefault(teamId == TeamId.JAC ? TeamId.JAX : teamId);

    private static List<TeamData> Read()
    {
        string json = System.IO.File.ReadAllText(Path.Combine(Folders.Content, File));
        return [.. JsonHelper.ParseJson<List<Team>>(json)!.Select((team, index) => team.ToData(index))];
    }

    /// <summary>A team as the content file has it.</summary>
    private sealed record Team(
        TeamId Code, string City, string State, string Nickname, string Stadium,
        string Home, string HomeText, string Away, string AwayText, string Accent, string Emblem)
    {
        /// <summary>
        /// Conversion is strict: a colour that doesn't parse or an emblem that names no icon
        /// throws, and then no team is loaded at all.
        /// </summary>
        public TeamData ToData(int index) => new()
        {
            TeamId = Code,
            Index = index,
            TeamAbbreviation = $"{Code}",
            TeamCity = City,
            TeamState = State,
            TeamStadium = Stadium,
            TeamName = Nickname,
            // The content file writes "star-shooting" for the icon StarShooting.
            Emblem = Enum.Parse<MaterialIconKind>(Emblem.Replace("-", "", StringComparison.Ordinal), ignoreCase: true),
            HomeColor = Color.Parse(Home)!.Value,
            HomeColorText = Color.Parse(HomeText)!.Value,
            AwayColor = Color.Parse(Away)!.Value,
            AwayColorText = Color.Parse(AwayText)!.Value,
            AccentColor = Color.Parse(Accent)!.Value,
        };
    }
}
