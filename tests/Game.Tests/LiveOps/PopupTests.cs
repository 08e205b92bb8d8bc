/*
 * Plays the whole game with the popup switch on and checks when a popup may cover the main menu.
 * Each test starts a Playthrough, comes in and usually registers a line-up. Then it moves the
 * league’s clock or changes the service’s answers, and looks at what is on the stage. Popup writes
 * the answers of the service, and StaysAway proves that nothing opens.
 */
using System.Text.Json;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.Playthroughs;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.LiveOps;

/// <summary>Popups of the back office over the main menu.</summary>
public sealed class PopupTests
{
    /// <summary>
    /// Both lie at noon UTC, exactly seven days apart, so that a jump from one to the other crosses
    /// one change of week.
    /// </summary>
    private static readonly DateTime _nextWeek = new(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc), _weekAfter = _nextWeek.AddDays(7);

    private static readonly Dictionary<string, bool> _on = new() { [nameof(FeatureSwitch.FenwoldPopup)] = true };

    [Fact]
    public void Each_week_but_the_players_first_is_announced_once_and_without_another_start()
    {
        using Playthrough play = Playthrough.Start(switches: _on);
        play.ComeIn();
        StaysAway(play);
        Register(play);
        // Even with a line-up, the week in which the player has begun is not announced.
        StaysAway(play);
        play.InLeague(league => league.Jump(_nextWeek));
        play.Sees("A new week");
        play.Press("To the shop");
        play.Sees("Featured");
        play.Press("Events");
        // The announcement counts as seen once its button was pressed, and the restart below must
        // not bring it back.
        StaysAway(play);
        play.StartAgain();
        play.LeaveStarterPack();
        StaysAway(play);

        play.Press("Shop");
        play.InLeague(league => league.Jump(_weekAfter));
        // In the shop the new week stays silent. It is announced as soon as the player returns to
        // the events.
        StaysAway(play);
        play.Press("Events");
        play.Sees("A new week");

        // Nobody answers until the week is over.
        FenwoldPopup old = play.Reaches<FenwoldPopup>();
        play.InLeague(league => league.Jump(_weekAfter.AddDays(7)));
        play.Until(() => !old.Exists, "last week’s popup stays");
        play.Reaches<FenwoldPopup>();
        play.Press(Engine.Input.Key.Escape);
        StaysAway(play);
    }

    [Fact]
    public void No_popup_opens_over_the_menu_while_a_game_of_the_player_is_live()
    {
        using Playthrough play = Playthrough.Start(switches: _on);
        play.ComeIn();
        Register(play);
        // The shop keeps the announcement back until the game is live. On the events page it would
        // open right after the jump.
        play.Press("Shop");
        play.InLeague(league => league.Jump(_nextWeek));
        // The line-up must be for a game of the new week, so the clock has to get there before
        // Register looks for the next event.
        play.Until(static () => TimeUtils.ServerTime() >= _nextWeek, "the new week doesn’t begin");
        DateTime kickoff = Register(play).GetNextGameSchedule()!.GameTimeUTC;
        play.InLeague(league => league.Jump(kickoff));
        play.Until(static () => OnlineSDK.Instance.Get<IEventManager>().GetRegisteredLiveEvents().Count > 0, "the game doesn’t begin");
        play.Press("Events");
        // A long wait, so that a popup which is merely slow would still be caught.
        play.Run(TimeSpan.FromSeconds(30));
        Assert.Null(play.Stage.Root.Find<Modal>());

        // Five hours after kickoff the game is over, and the popup that was held back appears by
        // itself.
        play.InLeague(league => league.Jump(kickoff.AddHours(5)));
        play.Sees("A new week");
    }

    [Fact]
    public void Popups_open_one_at_a_time_in_their_order_and_do_not_wait_for_missing_pictures()
    {
        using Playthrough play = Playthrough.Start(switches: _on, trouble: static play =>
        {
            // Of seven popups three may open. The others are disabled, already seen, of an unknown
            // type or past their end. The list is out of order on purpose: a and b share order 1,
            // and a comes first though b is sent first.
            play.League.Rewrite("/popup/me", static _ => $"[{Popup("c", 5)},{Popup("b", 1, "SurveyAndOfferPopup")},{Popup("off", 0, enabled: false)},{Popup("seen", 0, seen: 1)},{Popup("a", 1)},{Popup("odd", 0, "Other")},{Popup("over", 0, seenUntil: DateTime.UnixEpoch)}]");
            // Pictures take an hour, far longer than the test waits for a title.
            play.Delay("/image/", TimeSpan.FromHours(1));
        });
        play.ComeIn();
        Register(play);
        foreach (string title in (string[])["Title a", "Title b", "Title c"])
        {
            play.Sees(title);
            Assert.Single(play.Stage.Root.FindAll<FenwoldPopup>());
            play.Press(Engine.Input.Key.Escape);
        }
        StaysAway(play);
    }

    [Theory]
    [InlineData("late")]
    [InlineData("unreadable")]
    [InlineData("refused")]
    public void The_menu_does_not_wait_for_popups(string trouble)
    {
        using Playthrough play = Playthrough.Start(switches: _on, trouble: play => play.Spoil("/popup/me", trouble));
        // ComeIn has to reach the menu although the popup call is late, unreadable or refused.
        play.ComeIn();
        Assert.Null(play.Stage.Root.Find<FenwoldPopup>());
    }

    /// <summary>Registers a line-up, because new players get no popups before their first one.</summary>
    private static ZarnEvent Register(Playthrough play)
    {
        ZarnEvent next = play.NextEvent(ahead: TimeSpan.FromMinutes(10));
        play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(next, Team.OfFreeAgents(OnlineSDK.Instance, next), []));
        return next;
    }

    /// <summary>
    /// Four seconds give a popup time to open. Any modal counts, so other windows over the menu
    /// fail the test as well.
    /// </summary>
    private static void StaysAway(Playthrough play)
    {
        play.Run(TimeSpan.FromSeconds(4));
        Assert.Null(play.Stage.Root.Find<Modal>());
    }

    /// <summary>
    /// FatigueCount is 1, so a popup with seen: 1 is used up. Without seenUntil the end is null and
    /// the popup stays valid, while the start in 1970 lies in the past for every test.
    /// </summary>
    private static string Popup(string id, int order, string type = "NewsAndOfferPopup", bool enabled = true, int seen = 0, DateTime? seenUntil = null) => JsonSerializer.Serialize(new
    {
        Id = id,
        CampaignId = "test",
        Type = type,
        StartDateTime = DateTime.UnixEpoch,
        VisibilityEndDateTime = seenUntil,
        FatigueCount = 1,
        DisplayCount = seen,
        Order = order,
        Data = new { Enabled = enabled, Title = new { RawText = $"Title {id}" }, Body = new { RawText = "Body" }, BigImage = new { LiveReference = $"{id}.png" } },
    });
}
