/*
 * Loads the teams and athletes from JSON in a content folder and keeps them in memory for lookup.
 * Read calls ReadTeams, which joins each team with its division and numbers it, then reads the
 * athletes and passes both lists to the constructor. The constructor builds the indexes that the
 * lookup methods use, and nothing here changes them afterwards. ReadTeams also works alone,
 * because make-world needs the teams before there is a file of athletes.
 */
using System.Text.Json;

namespace Zarn.League.World;

/// <summary>The teams and athletes that the league plays with, read from its content files.</summary>
public sealed class LeagueWorld
{
    public const string TeamsFile = "clubs.json";
    public const string AthletesFile = "athletes.json";
    public const string DivisionsFile = "divisions.json";

    private readonly Dictionary<string, Team> _teams;
    private readonly Dictionary<Guid, Athlete> _athletes;
    /// <summary>
    /// Grouped by the athlete's Club. A lookup gives an empty sequence for an unknown key, so Squad
    /// doesn't throw for a team without athletes, whereas Team does for an unknown code.
    /// </summary>
    private readonly ILookup<string, Athlete> _squads;

    public LeagueWorld(IEnumerable<Team> teams, IEnumerable<Athlete> athletes)
    {
        // Copied first, so that a lazy sequence is run only once and the indexes hold the same
        // objects as the lists.
        Teams = [.. teams];
        Athletes = [.. athletes];
        // ToDictionary throws on a repeated key, so two teams with one code, or two athletes with
        // one id, stop the load. An athlete whose Club matches no team passes unnoticed.
        _teams = Teams.ToDictionary(team => team.Code);
        _athletes = Athletes.ToDictionary(athlete => athlete.ZarnId);
        _squads = Athletes.ToLookup(athlete => athlete.Club);
    }

    /// <summary>In the order of the file, which is alphabetical by code.</summary>
    public IReadOnlyList<Team> Teams { get; }

    public IReadOnlyList<Athlete> Athletes { get; }

    public Team Team(string code) => _teams[code];

    /// <summary>
    /// Throws KeyNotFoundException for an unknown id. Use Find where the id may belong to an
    /// athlete who has left.
    /// </summary>
    public Athlete Athlete(Guid zarnId) => _athletes[zarnId];

    /// <summary>The athlete, or null when he isn't in the league any more.</summary>
    public Athlete? Find(Guid zarnId) => _athletes.GetValueOrDefault(zarnId);

    /// <summary>All athletes of a team, with and without cards.</summary>
    public IEnumerable<Athlete> Squad(string team) => _squads[team];

    public static LeagueWorld Read(string contentFolder) =>
        new(ReadTeams(contentFolder), ReadList<Athlete>(Path.Combine(contentFolder, AthletesFile)));

    public static IReadOnlyList<Team> ReadTeams(string contentFolder)
    {
        List<Team> teams = ReadList<Team>(Path.Combine(contentFolder, TeamsFile));
        List<DivisionOfTeams> divisions = ReadList<DivisionOfTeams>(Path.Combine(contentFolder, DivisionsFile));
        // Codes and aliases share one sorted list, and a team's place in it becomes its TeamId. A
        // team B with alias A, followed by a team C, gives A, B, C: B gets TeamId 2 and C gets 3,
        // while their Numbers are 1 and 2. A new alias therefore shifts the TeamId of the teams
        // sorted after it. Ordinal order keeps the result the same under every culture.
        List<string> codes = [.. teams.SelectMany(team => team.Aliases.Append(team.Code)).Order(StringComparer.Ordinal)];
        return
        [
            .. teams.Select((team, index) =>
            {
                // Single throws unless exactly one division lists the code, in the same letter
                // case. A division may list a code that no team has; it is ignored.
                DivisionOfTeams division = divisions.Single(one => one.Clubs.Contains(team.Code));
                // Number follows the order of clubs.json, so moving a line there renumbers teams.
                // These four values replace whatever the file itself gave for them.
                return team with
                {
                    Number = index + 1,
                    TeamId = codes.IndexOf(team.Code) + 1,
                    Conference = division.Conference,
                    Division = division.Division,
                };
            }),
        ];
    }

    private static List<T> ReadList<T>(string file)
    {
        using FileStream stream = File.OpenRead(file);
        // Deserialize returns null only when the file's content is the JSON word null, and that
        // ends in this exception. Broken JSON throws a JsonException before it, and an empty list
        // is accepted. The Web options match property names in any letter case.
        return JsonSerializer.Deserialize<List<T>>(stream, JsonSerializerOptions.Web)
            ?? throw new InvalidDataException($"{file} holds no list.");
    }

    private sealed record DivisionOfTeams(string Conference, string Division, string[] Clubs);
}
