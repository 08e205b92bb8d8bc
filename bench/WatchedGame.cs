/*
 * Steps a stage by hand in memory windows and turns the results into an exit code. The first check
 * times frames on a game page alone while plays arrive, then tests its settled picture and its
 * garbage. The second opens the same page over the events menu in a wide window and runs only the
 * picture and garbage tests. Animations have to be stepped to rest before those tests.
 */
using System.Diagnostics;
using Zarn.Engine.Windows;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.GameCenter;
using Zarn.SceneLoading;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Bench;

/// <summary>Watches a long game in which fifty plays sometimes arrive at once, as after a lost connection.</summary>
internal static class WatchedGame
{
    private const int Before = 150, AtOnce = 50, Rounds = 20, FramesOfLight = 30;
    /// <summary>
    /// In milliseconds. The median has to stay below it; the slowest frame is only printed.
    /// </summary>
    private const double LongestFrame = 16;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    /// <summary>
    /// The single &amp; runs the second check even when the first has failed, so that both print
    /// their results.
    /// </summary>
    public static int Measure() => IsFastAlone() & IsFastBesideTheMenu() ? 0 : 1;

    private static bool IsFastAlone()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        GameExample game = GameExample.SecondQuarter();
        Play(Before);
        stage.Root.Children = [new GameCenterPage(game.Event, game.Services)];
        Watch();

        bool isFast = true;
        foreach (int plays in new[] { 0, 1, AtOnce })
        {
            // The plays of earlier rounds stay in the game, so it grows from 150 plays to 170
            // after the rounds with one play, and to 1170 after those with fifty. Of the 20 sorted
            // times, index 10 is taken as the median.
            double[] times = [.. Enumerable.Range(0, Rounds).Select(_ => Time(plays)).Order()];
            Console.WriteLine($"  {plays,2} new plays: a frame of {times[Rounds / 2]:0.0} ms, at most {times[^1]:0.0} ms");
            isFast &= times[Rounds / 2] < LongestFrame;
        }
        game.CallCoach();
        // These frames follow each other directly, without settling in between, so that they catch
        // the light while it moves.
        double[] light = [.. Enumerable.Range(0, FramesOfLight).Select(_ => Frame()).Order()];
        Console.WriteLine($"  The coach's light: a frame of {light[FramesOfLight / 2]:0.0} ms, at most {light[^1]:0.0} ms");
        isFast &= light[FramesOfLight / 2] < LongestFrame;
        Watch();
        isFast &= SamePictures.Compare("A game between two plays", window, stage, static _ => { });
        isFast &= SamePictures.LeaveNoGarbage(stage, static _ => { });
        return isFast;

        void Play(int count)
        {
            for (int i = 0; i < count; i++)
                game.Pass(3, 30, TeamId.GB, 1, 10);
        }

        double Frame()
        {
            Stopwatch watch = Stopwatch.StartNew();
            stage.Step(_frame);
            return watch.Elapsed.TotalMilliseconds;
        }

        double Time(int plays)
        {
            Play(plays);
            // The watch starts after the plays are added, so only the stage's work counts. Two
            // frames taking 20 ms together are reported as 10 ms.
            Stopwatch watch = Stopwatch.StartNew();
            stage.Step(_frame);
            stage.Step(_frame);
            double elapsed = watch.Elapsed.TotalMilliseconds / 2;
            Watch();
            return elapsed;
        }

        void Watch()
        {
            // 120 frames are two seconds of the stage's time.
            for (int i = 0; i < 120; i++)
                stage.Step(_frame);
        }
    }

    /// <summary>The same in a wide window, which shows the events beside the game, and the stadium behind both.</summary>
    private static bool IsFastBesideTheMenu()
    {
        using MemoryWindow window = new(1920, 1080);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        GameExample game = GameExample.SecondQuarter();
        EventScreenServices events = game.Services.Events;
        SceneViewerManager.Create();
        SceneViewerManager.Instance.Build = _ => new MainMenu(new CurrencyDisplay(events.Store, new Signposts()))
        {
            Panels = { [MainMenuSubMenus.Events] = () => new EventsMenu(events, EventViewMode.Live) },
        };
        // Loading and opening aren't awaited here; the 200 frames stepped after each, about 3.3 s,
        // give them time to finish.
        Background.Observe(SceneViewerManager.Instance.LoadScene(Scenes.Events));
        Wait();
        Background.Observe(Pages.Open(new GameCenterPage(game.Event, game.Services)));
        Wait();
        return SamePictures.Compare("The same beside the events", window, stage, static _ => { }) & SamePictures.LeaveNoGarbage(stage, static _ => { });

        void Wait()
        {
            for (int i = 0; i < 200; i++)
                stage.Step(_frame);
        }
    }
}
