/*
 * Times how long a clan chat takes to open with its whole history in memory, then hands the open
 * chat to SamePictures, first still and then scrolling. The opening comes first, because the later
 * checks work on the panel that the stage shows by then. The exit code is 0 only if the opening
 * and the three checks pass.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Chat;
using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Engine.Windows;
using Zarn.Online.Parameters;
using Zarn.Shop;

namespace Zarn.Bench;

/// <summary>Opens a chat with 50,000 messages, all of them loaded before, and scrolls through it.</summary>
internal static class ClanChat
{
    private const int Messages = 50_000;
    private const float Slow = 23;
    private const double LongestOpening = 500;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        ChatExample chat = new();
        chat.Remember(Messages, static number => number % 7 == 0
            ? $"Message {number}: who plays a kicker in the dome, and what does he cost now that the salary has gone up again?"
            : $"Message {number}");
        // Loads until nothing older is left, before the clock starts, so that loading isn't part
        // of the opening time.
        while (chat.HasOlderMessages)
            chat.LoadOlderMessages().Wait();
        ChatServices services = new() { Chat = chat, Clans = new ClanTown(ClanTown.Own), Switches = new ShopExample.Switches(FeatureSwitch.ClanChatV2) };

        Stopwatch watch = Stopwatch.StartNew();
        ChatPanel.Open(services);
        stage.Step(_frame);
        double opening = watch.Elapsed.TotalMilliseconds;
        Console.WriteLine($"{Messages} messages: open after {opening:0} ms");
        for (int i = 0; i < 120; i++)
            stage.Step(_frame);

        // A single & evaluates both sides, so a failed check doesn't keep the later ones from
        // running and printing.
        bool isFast = opening < LongestOpening & SamePictures.Compare("  Still", window, stage, static _ => { }) & SamePictures.LeaveNoGarbage(stage, static _ => { });
        ScrollView list = stage.Root.Find<ChatScroll>()!;
        return isFast & SamePictures.Compare("  Scrolled", window, stage, _ => list.Offset -= new Vector2(0, Slow)) ? 0 : 1;
    }
}
