/*
 * Plays one event early in a season, moves the league week by week to its last game and wins that
 * too. The rank read from the leaderboard right afterwards is the reference: the popup must show
 * it, and the profile must still show it after a restart. The steps depend on their order, because
 * each popup has to be closed before the next one or the menu can be used.
 */
using Zarn.App.Menu;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Profile;
using Zarn.Results;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player of the last game of a year returns in the next year.</summary>
public sealed class YearsEndTests
{
    /// <summary>
    /// These lie 147 days apart, so the loop below makes 22 jumps, and the last lands exactly on
    /// _lastWeek.
    /// </summary>
    private static readonly DateTime _secondWeek = new(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc), _lastWeek = new(2026, 2, 3, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    [Trait("Category", "Long")]
    public void The_place_in_a_finished_year_is_announced_once_and_stays_in_the_profile_until_the_next_begins()
    {
        using Playthrough play = Playthrough.Start(switches: new() { [nameof(FeatureSwitch.FenwoldPopup)] = true });
        play.ComeIn();
        play.Win(play.NextEvent());
        play.LeaveRewards();
        for (DateTime week = _secondWeek; week <= _lastWeek; week = week.AddDays(7))
        {
            // The league catches up after each jump, so no week is passed over on the way to the
            // end.
            play.InLeague(league => league.Jump(week));
            play.InLeague(static league => league.CatchUp());
        }
        play.Until(() => play.Stage.Root.Find<FenwoldPopup>() is not null, "no week is announced");
        play.Press(Key.Escape);
        ZarnEvent final = play.NextEvent();
        Assert.Equal("Crown Match", final.GetEventName());
        play.Win(final);
        // The other managers have played all year, and the player only twice.
        uint rank = Rank(play);
        Assert.Equal(3001u, rank);

        play.Sees("The 2025 season is over");
        play.Sees($"Your season rank: {rank:#,0} of ");
        play.Press("OK");
        play.Sees("A new week");
        play.Run(TimeSpan.FromSeconds(1));
        // Nobody has a place in the new year yet.
        Assert.False(play.CanRead("Your season rank"));
        play.Press(Key.Escape);
        // The preseason can be entered already.
        play.NextEvent();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        play.Sees("Leave a line-up behind");
        play.StartAgain();
        play.LeaveStarterPack();
        // Gives a popup time to appear; without the wait, finding none would prove nothing.
        play.Run(TimeSpan.FromSeconds(4));
        Assert.Null(play.Stage.Root.Find<Modal>());

        // It is August, before the next season.
        play.Press(play.Reaches<MainMenu>().Header.Profile);
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press(Playthrough.Universe.Accounts.Profiles.Profile.Value!.Name);
        play.Reaches<PlayerProfileUI>();
        play.Press("Statistics");
        play.Sees("Season rank");
        Assert.Equal(rank, Rank(play));
    }

    /// <summary>
    /// A failed request has no result and ends the test with an exception here.
    /// </summary>
    private static uint Rank(Playthrough play) => play.Wait(OnlineSDK.Instance.Get<SeasonalLeaderboardManager>().GetCurrentPlayerRanking()).Result!.Rank;
}
