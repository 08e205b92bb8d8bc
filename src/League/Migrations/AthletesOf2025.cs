using System.Globalization;
using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>
/// The league's athletes and their cards as they were in the first version. Files from that time don't hold games and line-ups
/// completely; what is missing is worked out from this.
/// </summary>
internal sealed class AthletesOf2025
{
    private static readonly (string Type, int First, int More)[] _series = [(ItemType.Common, 8, 2), (ItemType.Premium, 15, 3), (ItemType.Legendary, 25, 5)];

    private readonly Dictionary<Guid, OldCard> _cards = [];

    public AthletesOf2025()
    {
        using Stream file = typeof(AthletesOf2025).Assembly.GetManifestResourceStream("athletes-of-2025.csv")!;
        using var lines = new StreamReader(file);
        while (lines.ReadLine() is { } line)
            Add(line.Split(','));
    }

    public List<Athlete> Athletes { get; } = [];

    /// <summary>A card of that time, or null when none had this id.</summary>
    public OldCard? Card(Guid id)
    {
        // The ids of an athlete's higher levels differ from the first one's only in the last bits.
        const int levels = 8;
        byte[] bytes = id.ToByteArray();
        for (byte level = 0; level < levels; level++)
        {
            bytes[^1] = (byte)(id.ToByteArray()[^1] ^ level);
            if (_cards.TryGetValue(new Guid(bytes), out OldCard? card))
                return card with { Percent = card.Percent + (level * card.More) };
        }
        return null;
    }

    private void Add(string[] line)
    {
        const int freeAgent = 10;
        Athlete athlete = new()
        {
            ZarnId = Guid.Parse(line[0]),
            Club = line[1],
            Position = Enum.Parse<Position>(line[2]),
            Number = Number(line[3]),
            FirstName = line[4],
            LastName = line[5],
            Ratings = new Ratings(Number(line[6]), Number(line[7]), Number(line[8]), Number(line[9])),
            Career = "",
        };
        Athletes.Add(athlete);
        if (line.Length <= freeAgent)
            return;
        _cards.Add(Guid.Parse(line[freeAgent]), new OldCard(athlete, ItemType.FreeAgent));
        foreach (((string type, int first, int more), string[] series) in _series.Zip(line.Skip(freeAgent + 1).Chunk(2)))
            _cards.Add(Guid.Parse(series[0]), new OldCard(athlete, type, series[1], first, more));
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

/// <param name="Booster">The kind of points that the card raises, by <paramref name="Percent"/>; null for free agents.</param>
/// <param name="More">How many percent each higher level adds.</param>
internal sealed record OldCard(Athlete Athlete, string Type, string? Booster = null, int Percent = 0, int More = 0);
