/*
 * Plays games of ten sessions with RestlessPlayer under consecutive seeds, and goes on after a
 * game that ends in an InvalidOperationException. What was pressed and seen is added up over the
 * games and printed at the end.
 */
using Zarn.App;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Runs the restless player again and again, each time with another seed, and prints the errors and the screens that he never saw.</summary>
internal static class ManyGames
{
    private const int SessionsInGame = 10;

    public static void Play(int sessions, int firstSeed)
    {
        // Has to be fetched before the console is redirected, or the report would vanish with the
        // log.
        TextWriter report = Console.Out;
        // Otherwise the game's log would be printed too.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        Dictionary<string, int> pressed = [];
        HashSet<Type> seen = [];
        int faults = 0, seed = firstSeed;
        // Rounds up to whole games: 25 sessions make three games, with 30 sessions.
        for (int played = 0; played < sessions; played += SessionsInGame, seed++)
        {
            try
            {
                RestlessPlayer player = RestlessPlayer.Play(seed, SessionsInGame);
                seen.UnionWith(player.Seen);
                foreach ((string name, int times) in player.Pressed)
                    pressed[name] = pressed.GetValueOrDefault(name) + times;
                report.WriteLine($"Seed {seed}: nothing");
            }
            catch (InvalidOperationException fault)
            {
                // Play threw instead of returning a player, so what was pressed and seen in this
                // game is missing from the totals.
                faults++;
                report.WriteLine(fault.Message);
            }
        }
        report.WriteLine($"{faults} faults in {seed - firstSeed} games. Pressed were:");
        foreach ((string name, int times) in pressed.Where(static one => !one.Key.Contains('“', StringComparison.Ordinal)).OrderBy(static one => one.Key))
            report.WriteLine($"{times,6} {name}");
        // Abstract types are left out because they can't appear as a screen themselves.
        Type[] all = [.. typeof(BootFlowLoader).Assembly.GetTypes().Concat(typeof(Page).Assembly.GetTypes()).Where(static type => !type.IsAbstract && RestlessPlayer.IsScreen(type))];
        report.WriteLine($"{all.Count(seen.Contains)} of {all.Length} screens were seen, but not {string.Join(", ", all.Where(type => !seen.Contains(type)).Select(static type => type.Name))}");
    }
}
