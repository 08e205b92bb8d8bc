/*
 * Plays the opening of a pack several times and keeps the shortest time for each frame number in
 * best. Open runs 880 frames: the pack is torn at frame 0, and from frame 160 to 790 a card flies
 * off every 90 frames. Measure passes the same array to each run, so the runs must do the same
 * thing at the same frame number to be comparable. It then prints the frames part by part and
 * judges the slowest of all.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Windows;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Bench;

/// <summary>
/// Opens a pack with two cards of each rarity and prints the slowest frames. Of each frame the best of several runs counts, so that
/// other programs on the machine don't matter.
/// </summary>
internal static class PackOfEight
{
    private const int Runs = 3, FramesPerCard = 90, OpeningFrames = 70;
    private const double LongestFrame = 16;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        // Infinity loses to any real time in Math.Min, so the first run fills the array.
        double[] best = [.. Enumerable.Repeat(double.PositiveInfinity, OpeningFrames + 9 * FramesPerCard)];
        long bytes = 0;
        for (int run = 0; run < Runs; run++)
        {
            Statics.Reset();
            LocalizationDB.Init(LanguageID.English);
            bytes = Open(best);
        }
        // Part 0 is the tear, frames 0 to 69; part 3 begins at 70 + 2 * 90 = 250. Frames 790 to
        // 879, in which the last card leaves, have no line of their own but count in the final
        // maximum.
        for (int part = 0; part < 9; part++)
        {
            int from = part == 0 ? 0 : OpeningFrames + (part - 1) * FramesPerCard;
            double[] frames = [.. best.Skip(from).Take(part == 0 ? OpeningFrames : FramesPerCard)];
            Console.WriteLine($"{(part == 0 ? "tear" : $"card {part}"),-8} median {frames.Order().ElementAt(frames.Length / 2):0.0} ms, slowest {frames.Max():0.0} ms at frame {Array.IndexOf(frames, frames.Max())}");
        }
        // The bytes are those of the last run, as each run overwrites them.
        Console.WriteLine($"{bytes / best.Length} bytes a frame");
        return best.Max() < LongestFrame ? 0 : 1;
    }

    private static long Open(double[] best)
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        // Four faces, each followed by a copy with another name and number, make eight cards.
        CardFace[] cards = [.. CardExamples.All.Take(4).Reverse().SelectMany(face => new[] { face, face with { LastName = $"{face.LastName}-Smith", Number = "88" } })];
        Unpacking pack = new(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8), Texts.DynastyTeamPack, cards, static () => { });
        stage.Root.Children.Add(pack);
        for (int i = 0; i < 30; i++)
            stage.Step(_frame);
        // Gives the other threads the time that they have while a player looks at the closed pack.
        Thread.Sleep(300);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < best.Length; frame++)
        {
            if (frame == 0)
                pack.Find<SealedPack>()!.Open();
            else if (frame > OpeningFrames && (frame - OpeningFrames) % FramesPerCard == 0)
                pack.FindAll<DealtCard>().First().FlyOff(new Throw(-Vector2.UnitY, 0));
            // Tearing the pack or throwing a card comes before the clock starts; the frame that
            // follows is what is timed.
            long start = Stopwatch.GetTimestamp();
            stage.Step(_frame);
            best[frame] = Math.Min(best[frame], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (frame % FramesPerCard == 20)
                Thread.Sleep(50);
        }
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
