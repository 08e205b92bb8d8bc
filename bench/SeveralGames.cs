using System.Diagnostics;
using Zarn.Engine.Windows;
using Zarn.GameCenter;
using Zarn.SportsData;
using Zarn.UI.Overlays;

namespace Zarn.Bench;

/// <summary>
/// Opens an event of thirteen games, whose stripes fill the screen, and prints the slowest frames as the page comes and as they part. Of each
/// frame the best of several runs counts, so that other programs on the machine don't matter.
/// </summary>
internal static class SeveralGames
{
    private const int Runs = 5, Games = 13, OpeningFrames = 30, Frames = OpeningFrames + 24;
    private const double LongestFrame = 16;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        double[] best = [.. Enumerable.Repeat(double.PositiveInfinity, Frames)];
        for (int run = 0; run < Runs; run++)
        {
            Statics.Reset();
            LocalizationDB.Init(LanguageID.English);
            Open(best);
        }
        Console.WriteLine($"{Games} games: first frame {best[0]:0.0} ms, slowest as the page comes {best.Skip(1).Take(OpeningFrames - 1).Max():0.0} ms, as they part {best.Skip(OpeningFrames).Max():0.0} ms");
        return best.Skip(1).Max() < LongestFrame ? 0 : 1;
    }

    private static void Open(double[] best)
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        GameExample example = new([.. Enumerable.Range(0, Games).Select(static game => (TeamId.ARI + 2 * game, TeamId.ARI + 2 * game + 1))]);
        stage.Root.Children = [new Element { Place = Place.Fill() }];
        Background.Observe(Pages.Open(new GameCenterPage(example.Event, example.Services)));
        for (int frame = 0; frame < Frames; frame++)
        {
            if (frame == OpeningFrames)
                stage.Root.Find<PressToEnd>()!.Tapped!();
            long start = Stopwatch.GetTimestamp();
            stage.Step(_frame);
            TimeSpan taken = Stopwatch.GetElapsedTime(start);
            best[frame] = Math.Min(best[frame], taken.TotalMilliseconds);
            // Other threads draw the stripes between two frames, as they do for players.
            if (taken < _frame)
                Thread.Sleep(_frame - taken);
        }
    }
}
