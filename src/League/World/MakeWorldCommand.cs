using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zarn.League.World;

/// <summary>
/// `make-world DIR`: writes a fresh `athletes.json` beside the `clubs.json` of that folder, one athlete a line.
/// Cards, line-ups and news know athletes by their ids, so this is for a new world, not for an update.
/// </summary>
public static class MakeWorldCommand
{
    public const string Name = "make-world";

    private const int Seed = 2024;

    private static readonly JsonSerializerOptions _readable =
        new(JsonSerializerDefaults.Web) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Run(string contentFolder)
    {
        IReadOnlyList<Athlete> athletes = new AthleteMaker(Seed).Make(LeagueWorld.ReadClubs(contentFolder));
        StringBuilder text = new("[\n");
        text.AppendJoin(",\n", athletes.Select(athlete => "  " + JsonSerializer.Serialize(athlete, _readable)));
        text.Append("\n]\n");
        File.WriteAllText(Path.Combine(contentFolder, LeagueWorld.AthletesFile), text.ToString());
    }
}
