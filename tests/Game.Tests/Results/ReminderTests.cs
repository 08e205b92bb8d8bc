using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.Results.Notifications;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.Results;

/// <summary>The reminders of kick-offs for a player who stays in the menu. Playthroughs test the jumps of the league's clock.</summary>
public sealed class ReminderTests
{
    [Fact]
    public void Reminders_come_on_time_and_only_to_who_still_plays()
    {
        using OnlinePlay play = new();
        Ear ear = new();
        play.Stage.Sounds = ear;
        LocalizationDB.Init(LanguageID.English);
        ServerTimeManager clock = play.Online.Get<ServerTimeManager>();
        TimeUtils.ServerTime = () => clock.UtcNow;
        EventWeekend weekend = new();
        EventIn(minutes: 20);
        EventIn(minutes: 20);
        ZarnEvent last = EventIn(minutes: 40);
        HeardKickoffs heard = new();
        Element menu = OpenMenu();

        Assert.Equal(
            ["5: Kick-off in 15 minutes", "20: Kick-off", "25: Kick-off in 15 minutes"],
            Listen(minutes: 30));
        // Two games begin at the same time, so the toast can't lead to one of them.
        Assert.Equal(Enumerable.Repeat(nameof(IWays.GoToMyEvents), 3), Signposts.Reached);
        Assert.Equal(["10: Kick-off of GB – NYJ, with a whistle"], Listen(minutes: 12));
        Assert.Equal($"{nameof(IEventDestinations.GoToGame)} {last.Id}", Signposts.Reached[^1]);
        last = EventIn(minutes: 20);
        last.Lineup = null;
        weekend.Contests.Show(weekend.Contests.AvailableEvents.Value);
        Assert.Empty(Listen(minutes: 15));

        // During a lesson there is no menu. Afterwards no reminder is repeated, and a missed kick-off is announced.
        last = EventIn(minutes: 30 + 12 + 15 + 17);
        Assert.Equal(["2: Kick-off in 15 minutes"], Listen(minutes: 3));
        menu.Destroy();
        menu = OpenMenu();
        Assert.Empty(Listen(minutes: 1.9));
        menu.Destroy();
        // Nor does a menu remind after its end if the window was minimised as it began to.
        menu = OpenMenu();
        Presence.Change(PlatformState.Background);
        Assert.Empty(Listen(minutes: 0.1));
        menu.Destroy();
        Presence.Change(PlatformState.Foreground);
        Assert.Empty(Listen(minutes: 15));
        weekend.Games.RefreshGameplayScheduleStatus();
        last.RefreshEventStatus();
        OpenMenu();
        Assert.Equal(["0: Kick-off of GB – NYJ, with a whistle"], Listen(minutes: 3));

        // Beside a live game a whistle would belong to that game.
        EventIn(minutes: 80 + 10);
        GameExample watched = GameExample.SecondQuarter();
        Open(new GameCenterPage(watched.Event, watched.Services));
        Assert.Equal(["0: Kick-off in 10 minutes", "10: Kick-off of GB – NYJ"], Listen(minutes: 12));

        // The winner of a game isn't covered for half a minute, even if the player looks at something else. Then reminders come beside him.
        last = EventIn(minutes: 92 + 10);
        GameExample ended = new((TeamId.GB, TeamId.NYJ));
        Page result = Open(new ResultPage(new WatchedEvent(ended.Event, ended.Services), splash: null)), above = Open(new Elsewhere());
        Assert.Empty(Listen(minutes: 0.4));
        Assert.Equal(["0: Kick-off in 10 minutes"], Listen(minutes: 1));
        above.Close();
        result.Close();

        // Nothing covers rewards. A kick-off that the player has missed there is announced afterwards.
        Page rewards = Open(new Scene());
        Assert.Empty(Listen(minutes: 9));
        weekend.Games.RefreshGameplayScheduleStatus();
        last.RefreshEventStatus();
        Assert.Empty(Listen(minutes: 5));
        rewards.Close();
        using (Waiting.Show())
            Assert.Empty(Listen(minutes: 0.1));
        Presence.Change(PlatformState.Background);
        Assert.Empty(Listen(minutes: 0.1));
        Presence.Change(PlatformState.Foreground);
        Assert.Equal(["0: Kick-off of GB – NYJ"], Listen(minutes: 4.8));

        // Who has just saved a line-up needn't check it.
        EventIn(minutes: 112 + 10);
        weekend.Contests.Register();
        Assert.Equal(["10: Kick-off of GB – NYJ"], Listen(minutes: 12));

        static Page Open(Page page)
        {
            Background.Observe(Pages.Open(page));
            return page;
        }

        Element OpenMenu()
        {
            Element opened = new();
            opened.Add(new KickoffReminders(weekend.Contests, clock, new EventSignposts(), heard, "1"));
            play.Stage.Root.Children.Add(opened);
            return opened;
        }

        ZarnEvent EventIn(double minutes)
        {
            ZarnEvent added = weekend.Add("Sunday Early", minutes / 60, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
            EventWeekend.Register(added, 0);
            return added;
        }

        // The new toasts, with the minute of each, and the teams that it shows. The player presses every toast.
        List<string> Listen(double minutes)
        {
            List<string> heard = [];
            HashSet<Toast> known = [];
            for (int second = 1; second <= 60 * minutes; second++)
            {
                play.Pass(TimeSpan.FromSeconds(1));
                foreach (Toast toast in OverlayHost.Current.FindAll<Toast>().Where(known.Add).ToArray())
                {
                    string teams = toast.Find<KickoffScene>() is null ? "" : " of GB – NYJ", whistle = ear.Heard().Contains(Sfx.Kickoff) ? ", with a whistle" : "";
                    heard.Add($"{second / 60f:0}: {toast.Find<LocalizedText>()!.Text}{teams}{whistle}");
                    toast.Click();
                }
            }
            return heard;
        }
    }

    private sealed class Elsewhere : Page;

    private sealed class Scene : Page
    {
        public override bool IsScene => true;
    }
}
