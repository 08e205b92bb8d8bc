using System.Text.Json;

namespace Zarn.League.World;

/// <summary>The clubs and athletes that the league plays with, read from its content files.</summary>
public sealed class LeagueWorld
{
    public const string ClubsFile = "clubs.json";
    public const string AthletesFile = "athletes.json";
    public const string DivisionsFile = "divisions.json";

    private readonly Dictionary<string, Club> _clubs;
    private readonly Dictionary<Guid, Athlete> _athletes;
    private readonly ILookup<string, Athlete> _squads;

    public LeagueWorld(IEnumerable<Club> clubs, IEnumerable<Athlete> athletes)
    {
        Clubs = [.. clubs];
        Athletes = [.. athletes];
        _clubs = Clubs.ToDictionary(club => club.Code);
        _athletes = Athletes.ToDictionary(athlete => athlete.ZarnId);
        _squads = Athletes.ToLookup(athlete => athlete.Club);
    }

    /// <summary>In the order of the file, which is alphabetical by code.</summary>
    public IReadOnlyList<Club> Clubs { get; }

    public IReadOnlyList<Athlete> Athletes { get; }

    public Club Club(string code) => _clubs[code];

    public Athlete Athlete(Guid zarnId) => _athletes[zarnId];

    /// <summary>The same for somebody who may have left the league since he was written down.</summary>
    public Athlete? Find(Guid zarnId) => _athletes.GetValueOrDefault(zarnId);

    /// <summary>Everybody of a club, with and without cards.</summary>
    public IEnumerable<Athlete> Squad(string club) => _squads[club];

    public static LeagueWorld Read(string contentFolder) =>
        new(ReadClubs(contentFolder), ReadList<Athlete>(Path.Combine(contentFolder, AthletesFile)));

    public static IReadOnlyList<Club> ReadClubs(string contentFolder)
    {
        List<Club> clubs = ReadList<Club>(Path.Combine(contentFolder, ClubsFile));
        List<DivisionOfClubs> divisions = ReadList<DivisionOfClubs>(Path.Combine(contentFolder, DivisionsFile));
        List<string> codes = [.. clubs.SelectMany(club => club.Aliases.Append(club.Code)).Order(StringComparer.Ordinal)];
        return
        [
            .. clubs.Select((club, index) =>
            {
                DivisionOfClubs division = divisions.Single(one => one.Clubs.Contains(club.Code));
                return club with
                {
                    Number = index + 1,
                    TeamId = codes.IndexOf(club.Code) + 1,
                    Conference = division.Conference,
                    Division = division.Division,
                };
            }),
        ];
    }

    private static List<T> ReadList<T>(string file)
    {
        using FileStream stream = File.OpenRead(file);
        return JsonSerializer.Deserialize<List<T>>(stream, JsonSerializerOptions.Web)
            ?? throw new InvalidDataException($"{file} holds no list.");
    }

    private sealed record DivisionOfClubs(string Conference, string Division, string[] Clubs);
}
