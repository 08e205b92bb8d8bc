using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.Game.Tests.Events;
using Zarn.GameCenter;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Watches games and opens screens for an hour of the game's clock, and measures how much memory stays in use. That includes the league, which is in
/// the same process. Pictures and answers are kept up to a limit, which is reached after half an hour.
/// </summary>
internal static class HourOfPlay
{
    private const int Presses = 80, LargeObjects = 3;

    private static readonly TimeSpan _hour = TimeSpan.FromHours(1), _game = TimeSpan.FromMinutes(3), _moment = TimeSpan.FromSeconds(1);

    public static void Measure()
    {
        TextWriter report = Console.Out;
        // Otherwise the game's log would be printed too.
        Console.SetOut(TextWriter.Null);
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Wanderer player = new(play, seed: 1);
        for (TimeSpan begun = Time.Real; Time.Real - begun < _hour;)
        {
            Watch(play);
            player.GoHomeByKeyboard();
            for (int i = 0; i < Presses; i++)
                player.Point();
            player.GoHomeByKeyboard();
            MainMenu.Instance!.Show(MainMenuSubMenus.News);
            play.Rest(15 * _moment);
            report.WriteLine($"After {(Time.Real - begun).TotalMinutes,3:0} minutes {Kept():0} MB in objects, {Environment.WorkingSet / 1e6:0} MB in all");
        }
    }

    /// <summary>The memory in use, without large arrays, which the runtime keeps for a while to reuse them.</summary>
    private static double Kept()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        GCMemoryInfo heap = GC.GetGCMemoryInfo(GCKind.FullBlocking);
        return (heap.HeapSizeBytes - heap.FragmentedBytes - heap.GenerationInfo[LargeObjects].SizeAfterBytes + heap.GenerationInfo[LargeObjects].FragmentationAfterBytes) / 1e6;
    }

    private static void Watch(Playthrough play)
    {
        ZarnEvent next = Team.NextEvent(OnlineSDK.Instance);
        if (next.Lineup is null)
            play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(next, Team.OfFreeAgents(OnlineSDK.Instance, next), []));
        play.InLeague(league => league.Jump(next.GetNextGameSchedule()!.GameTimeUTC));
        MainMenu.Instance!.Show(MainMenuSubMenus.Events);
        play.Press("My events");
        play.Until(() => play.Stage.Root.Find<LiveEventPanel>() is not null, "no event is on");
        play.Run(_moment);
        play.Press(play.Stage.Root.Find<LiveEventPanel>()!);
        play.Reaches<GameCenterPage>();
        play.Run(_game);
    }
}
