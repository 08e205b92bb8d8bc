using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.League.World.Cards;
using Zarn.League.World.Goods;

namespace Zarn.League.World;

/// <summary>
/// `make-world DIR`: writes `athletes.json` and `cards.json`, one athlete a line, beside the `clubs.json` of that folder. A file that
/// exists stays as it is, because line-ups, news and collections know athletes and cards by their ids; delete it for a new world.
/// </summary>
public static class MakeWorldCommand
{
    public const string Name = "make-world";

    private const int Seed = 2024;

    private static readonly JsonSerializerOptions _readable = new(JsonSerializerDefaults.Web)
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    public static void Run(string contentFolder)
    {
        Make(Path.Combine(contentFolder, LeagueWorld.AthletesFile), () => new AthleteMaker(Seed).Make(LeagueWorld.ReadTeams(contentFolder)));
        Make(Path.Combine(contentFolder, Assortment.CardsFile), () => CardPlan.Make(LeagueWorld.Read(contentFolder).Athletes));
    }

    private static void Make<T>(string file, Func<IReadOnlyList<T>> lines)
    {
        if (File.Exists(file))
            return;
        StringBuilder text = new("[\n");
        text.AppendJoin(",\n", lines().Select(line => "  " + JsonSerializer.Serialize(line, _readable)));
        text.Append("\n]\n");
        File.WriteAllText(file, text.ToString());
    }
}
