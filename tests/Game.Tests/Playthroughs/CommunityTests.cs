/*
 * Follows the community feed through a season: posts with films, lost and late answers, the scroll
 * position, and the links that stand in for a feed that is switched off. LetAWeekPass moves the
 * league's clock so that there is something to tell. The scroll list is the state that most steps
 * depend on: Find moves it downwards until an element turns up, and Bring centres that element so
 * that it can be pressed. Refuse, Delay and Calm on the league decide which requests fail, and
 * Calm has to come before a step that needs an answer.
 */
using Zarn.Clans.Screens;
using Zarn.Community.Films;
using Zarn.Community.Posts;
using Zarn.Engine.Input;
using Zarn.Online.Parameters;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The community's feed during a season.</summary>
public sealed class CommunityTests
{
    private static readonly DateTime _aWeekLater = new(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void A_game_ends_and_the_feed_tells_of_it_in_the_players_language_with_a_film()
    {
        using Playthrough play = Playthrough.Start(studio: new ReadyStudio());
        play.ComeIn();
        play.Press("Community");
        play.Sees("A new season");
        LetAWeekPass(play);
        // The league draws the pictures in the background, so at first posts have none.
        play.Until(() =>
        {
            // Leaving the tab and coming back makes the feed ask again. Otherwise the posts that
            // came without pictures would stay as they are.
            play.Press("News");
            play.Run(TimeSpan.FromSeconds(1));
            play.Press("Community");
            play.Run(TimeSpan.FromSeconds(1));
            return play.Stage.Root.FindAll<StreamView>().Any();
        }, "there are no pictures");
        StreamView film = Find<StreamView>(play, static screen => screen.StreamState == StreamView.StateType.ReadyToPlay);
        Bring(play, film);

        play.Press(film);
        WatchUntil(play, () => film.Film.IsPlaying);
        // Sooner it would be a double press, which only plays it.
        play.Run(InputState.DoublePressTime);
        play.Press(film);
        Assert.Equal(StreamView.StateType.Paused, film.StreamState);
        play.Run(InputState.DoublePressTime);
        play.Press(film);
        // The third press plays on from the pause, and at the end the film must be ready to start
        // again.
        WatchUntil(play, () => film.StreamState == StreamView.StateType.ReadyToPlay);

        play.Press(film);
        WatchUntil(play, () => film.Film.IsPlaying);
        // Far enough to take the film out of view, where it must stop within one frame.
        List(play).Offset += new System.Numerics.Vector2(0, 2000);
        play.Step();
        Assert.False(film.Film.IsPlaying);

        // The posts already on the screen must change their language, without a new visit to the
        // tab.
        LocalizationDB.SetTextLanguage(LanguageID.German);
        play.Sees("Auf diese drei achte ich diese Woche");
    }

    [Fact]
    public void The_feed_keeps_its_place_after_a_post_and_begins_at_the_top_after_another_tab()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        LetAWeekPass(play);
        play.League.Refuse("/news");
        play.Press("Community");
        play.Sees("No answer");
        play.Calm();
        play.Press("Try again");
        play.Until(() => play.Stage.Root.FindAll<CommunityItem>().Any(), "no posts come");

        // The first request for the second page fails.
        play.League.Refuse("/news");
        List(play).SnapToBottom();
        // Time enough for the second page to appear if the refusal had not worked. The season's
        // first post is further down than the first page.
        play.Run(TimeSpan.FromSeconds(5));
        Assert.False(play.CanRead("A new season"));
        play.Press("News");
        play.Run(TimeSpan.FromSeconds(1));
        play.Calm();
        play.Press("Community");
        play.Until(() =>
        {
            // The list grows when a page arrives, so the bottom is sought again at each turn.
            List(play).SnapToBottom();
            return play.CanRead("A new season");
        }, "the next page doesn't come");

        // Find only scrolls down, so a post above the present place would be missed without this.
        List(play).SnapToTop();
        CommunityItem free = Find<CommunityItem>(play, static post => post.FindAll<Engine.Drawing.Icon>().Any(static icon => icon.Kind == Material.Icons.MaterialIconKind.AccountGroup));
        Bring(play, free);
        // Moves the post off centre, so that the place is one the list wouldn't take by itself. It
        // must not be 0, or a list that had jumped to the top would pass the check below.
        List(play).Offset += new System.Numerics.Vector2(0, 60);
        float place = List(play).Offset.Y;
        Assert.NotEqual(0, place);
        // A club that can't be found must cost only a message: after "OK" the same post can be
        // pressed again and opens the club.
        play.League.Refuse("/clans/", status: 404);
        play.Press(free);
        play.Press("OK");
        play.Calm();
        play.Press(free);
        play.Reaches<ClanDetails>();
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
        Assert.Equal(place, List(play).Offset.Y);

        // Once the player is a member, the post leads to the club as members see it.
        play.Press(free);
        play.Press("Join the club");
        play.Reaches<ClanObjectivesManagement>();
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
        Bring(play, free);
        play.Press(free);
        play.Reaches<ClanObjectivesManagement>();
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();

        play.Press("News");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Community");
        play.Run(TimeSpan.FromSeconds(1));
        Assert.Equal(0, List(play).Offset.Y);

        // An answer that arrives after the player has left the tab doesn't count as new at the next visit.
        play.Delay("/news", TimeSpan.FromSeconds(2));
        // The feed is asked at second 1, left at second 2, and answered at about second 3, when
        // News is open. The wait afterwards makes sure that the answer is in before the next
        // visit.
        foreach (string tab in new[] { "News", "Community", "News" })
        {
            play.Press(tab);
            play.Run(TimeSpan.FromSeconds(1));
        }
        play.Run(TimeSpan.FromSeconds(2));
        play.Calm();
        int asked = Asked();
        play.Press("Community");
        play.Until(() => Asked() > asked, "nobody asks for new posts");

        // New posts are requested while the player reads, but nothing moves.
        play.Run(TimeSpan.FromSeconds(5));
        // Away from the top, so that a list which jumps for new posts would be noticed.
        List(play).Offset = new(0, 100);
        asked = Asked();
        play.Run(TimeSpan.FromMinutes(3));
        // Three minutes bring exactly three more requests, one a minute, and the offset is still
        // 100.
        Assert.Equal((asked + 3, 100), (Asked(), List(play).Offset.Y));

        // Counts requests for the first page only. The colon ends the number, and a later page
        // such as offset=10 doesn't match.
        int Asked() => play.Log.Entries.Count(static entry => entry.Message.Contains("limit=10&offset=0:", StringComparison.Ordinal));
    }

    [Fact]
    public void Without_a_feed_there_are_links()
    {
        using Playthrough play = Playthrough.Start(switches: new Dictionary<string, bool> { [$"{FeatureSwitch.CommunityL1}"] = false });
        play.ComeIn();
        play.Press("Community");
        play.Sees("Talk with other managers");
        Assert.Empty(play.Stage.Root.FindAll<CommunityItem>());
    }

    private static void LetAWeekPass(Playthrough play) => play.InLeague(async league =>
    {
        // The clock has to move first, so that CatchUp works with the new time.
        await league.Jump(_aWeekLater);
        await league.CatchUp();
    });

    /// <summary>
    /// Single fails if no feed is open, or more than one.
    /// </summary>
    private static CommunityScroll List(Playthrough play) => play.Stage.Root.FindAll<CommunityScroll>().Single();

    /// <summary>Scrolls until there is an element that fulfils the condition.</summary>
    private static T Find<T>(Playthrough play, Func<T, bool> isIt) where T : Element
    {
        T? found = null;
        play.Until(() =>
        {
            found = play.Stage.Root.FindAll<T>().FirstOrDefault(isIt);
            // Stands still while there are no posts yet or while a film has no state, since the
            // element sought may be just that one. Scrolling on would leave it behind, and the
            // search doesn't turn back.
            bool isWaiting = !play.Stage.Root.FindAll<CommunityItem>().Any() || play.Stage.Root.FindAll<StreamView>().Any(static screen => screen.StreamState == StreamView.StateType.None);
            if (found is null && !isWaiting)
                List(play).Offset += new System.Numerics.Vector2(0, 100);
            return found is not null;
        }, $"there is no such {typeof(T).Name}");
        return found!;
    }

    private static void Bring(Playthrough play, Element element)
    {
        List(play).Offset = List(play).OffsetThatCentres(element);
        // The new offset takes effect with the next frame, and a press before it would hit the old
        // place.
        play.Step();
    }

    /// <summary>Runs frames in real time, as films do.</summary>
    private static void WatchUntil(Playthrough play, Func<bool> holds) => play.Until(() =>
    {
        // A film follows the real clock, while frames of the test run as fast as they can. The
        // pause gives the film time to move on between two checks.
        Thread.Sleep(20);
        return holds();
    }, "the film doesn't do it");
}
