/*
 * Builds the squads of all teams from one seeded random sequence. Make calls Squad for each team
 * in turn; Squad settles positions and quality, then gets each athlete's name, id, number, ratings
 * and career from the helpers. These draw from the shared _random, so the order of teams, calls
 * and even initializer lines decides the result: one draw more or less changes what comes after
 * it. _names lasts as long as the maker and keeps full names apart between teams.
 */
using Zarn.League.World.Cards;

namespace Zarn.League.World;

/// <summary>
/// Makes up the league's athletes. That was done once: the result is a content file, which has been edited by hand since. The same seed
/// makes the same athletes.
/// </summary>
public sealed class AthleteMaker(int seed)
{
    private static readonly Position[] _squad =
    [
        Position.QB, Position.QB, Position.RB, Position.RB, Position.RB, Position.WR, Position.WR, Position.WR, Position.WR,
        Position.WR, Position.TE, Position.TE, Position.K,
        Position.DE, Position.DE, Position.DT, Position.DT, Position.LB, Position.LB, Position.LB, Position.CB, Position.CB,
        Position.S, Position.S, Position.P, Position.KR, Position.PR,
    ];

    /// <summary>The position of the fourteenth athlete with cards, which differs between teams.</summary>
    private static readonly Position[] _oneMore = [Position.TE, Position.RB, Position.WR];

    private readonly Random _random = new(seed);
    private readonly HashSet<(string First, string Last)> _names = [];

    public IReadOnlyList<Athlete> Make(IEnumerable<Team> teams)
    {
        List<Athlete> athletes = [.. teams.SelectMany(Squad)];
        // The teams must include the school, with a receiver: otherwise the index is -1 and the
        // next line throws. Renaming after all the drawing leaves the random sequence as it was.
        int teacher = athletes.FindIndex(athlete => athlete is { Club: CardPlan.School, Position: Position.WR });
        athletes[teacher] = athletes[teacher] with { LastName = CardPlan.Teacher };
        return athletes;
    }

    private List<Athlete> Squad(Team team)
    {
        // Adds one position to the 27 fixed ones by the remainder of the team's number: team 4
        // gets 4 % 3 = 1, a running back. The sorted order is also the order in which positions
        // draw.
        Position[] positions = [.. _squad.Append(_oneMore[team.Number % _oneMore.Length]).Order()];
        int quality = _random.Next(-4, 5);
        HashSet<int> numbers = [];
        HashSet<string> lastNames = [];
        List<Athlete> squad = [];
        foreach (IGrouping<Position, Position> group in positions.GroupBy(position => position))
        {
            foreach (int depth in Enumerable.Range(0, group.Count()))
            {
                (string first, string last, string town) = Person(lastNames);
                squad.Add(new Athlete
                {
                    ZarnId = Id(),
                    Club = team.Code,
                    Position = group.Key,
                    Number = Number(group.Key, numbers),
                    FirstName = first,
                    LastName = last,
                    Ratings = Rate(group.Key, depth, quality),
                    Career = Careers.Line(group.Key, town, _random),
                });
            }
        }
        return squad;
    }

    private (string First, string Last, string Town) Person(HashSet<string> lastNamesOfTeam)
    {
        while (true)
        {
            People people = PickPeople();
            string[] firstNames = _random.Next(5) < 2 ? People.CommonFirstNames : people.FirstNames;
            string first = Pick(firstNames);
            string last = Pick(people.LastNames);
            // The team's last names are checked first, so a name rejected there isn't used up in
            // _names.
            if (!lastNamesOfTeam.Contains(last) && _names.Add((first, last)))
            {
                lastNamesOfTeam.Add(last);
                return (first, last, Pick(people.Towns));
            }
        }
    }

    /// <summary>
    /// Picks by weight. With weights 3 and 2, left starts between 0 and 4; a 3 becomes 0 at the
    /// first entry, which isn't below zero, then -2 at the second, which is chosen.
    /// </summary>
    private People PickPeople()
    {
        int left = _random.Next(People.All.Sum(people => people.Weight));
        return People.All.First(people => (left -= people.Weight) < 0);
    }

    private string Pick(string[] from) => from[_random.Next(from.Length)];

    /// <summary>Rolls the ratings. Starters are better than their substitutes, and each team has strong and weak positions.</summary>
    private Ratings Rate(Position position, int depth, int quality)
    {
        // With quality 0 the starting quarterback is centred on 82 and his substitute on 82 - 13 =
        // 69.
        int step = position is Position.QB ? 13 : position.HasCards() ? 6 : 2;
        int middle = 82 + quality - (step * depth);
        int Around(double spread) => (int)Math.Clamp(Math.Round(middle + (spread * Normal())), 40, 99);
        // The last rating is centred on 80 whatever the depth and quality, and the cast cuts off
        // its fraction instead of rounding.
        return new(Around(5), Around(7), Around(7), (int)Math.Clamp(80 + (9 * Normal()), 40, 99));
    }

    /// <summary>
    /// The Box-Muller method: two uniform values make one normal value with mean 0 and deviation 1.
    /// Subtracting from 1 keeps zero out of the logarithm.
    /// </summary>
    private double Normal() =>
        Math.Sqrt(-2 * Math.Log(1 - _random.NextDouble())) * Math.Cos(2 * Math.PI * _random.NextDouble());

    /// <summary>
    /// Numbers are unique within a team, across positions. Range takes a start and a count, so
    /// Range(20, 20) is 20 to 39. A position whose usual numbers are all taken would leave free
    /// empty, and the indexing would throw.
    /// </summary>
    private int Number(Position position, HashSet<int> taken)
    {
        int[] usual = position switch
        {
            Position.QB or Position.K or Position.P => [.. Enumerable.Range(1, 19)],
            Position.RB => [.. Enumerable.Range(20, 20), .. Enumerable.Range(1, 8)],
            Position.WR => [.. Enumerable.Range(10, 10), .. Enumerable.Range(80, 10), .. Enumerable.Range(1, 9)],
            Position.TE => [.. Enumerable.Range(80, 10), .. Enumerable.Range(40, 10)],
            Position.DE => [.. Enumerable.Range(90, 10), .. Enumerable.Range(50, 10)],
            Position.DT => [.. Enumerable.Range(90, 10), .. Enumerable.Range(70, 10)],
            Position.LB => [.. Enumerable.Range(40, 20)],
            _ => [.. Enumerable.Range(20, 30), .. Enumerable.Range(1, 9)],
        };
        int[] free = [.. usual.Except(taken)];
        int number = free[_random.Next(free.Length)];
        taken.Add(number);
        return number;
    }

    /// <summary>
    /// Draws the bytes from _random instead of calling Guid.NewGuid, so that a seed repeats its
    /// ids. The masks mark a version 4 GUID; the version is in byte 7 because Guid reads its third
    /// group low byte first. There 0xAB becomes 0x4B.
    /// </summary>
    private Guid Id()
    {
        byte[] bytes = new byte[16];
        _random.NextBytes(bytes);
        const int version = 7, variant = 8;
        bytes[version] = (byte)((bytes[version] & 0x0F) | 0x40);
        bytes[variant] = (byte)((bytes[variant] & 0x3F) | 0x80);
        return new Guid(bytes);
    }
}
