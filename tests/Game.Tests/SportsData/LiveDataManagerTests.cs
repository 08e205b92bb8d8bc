/*
 * Checks the client's live channel against a LiveChannel server that can cut, refuse or forget its
 * clients. Each test starts its own LivePlay, subscribes to the plays of an event or the score of
 * a lineup, publishes messages and moves on with Until until they are seen. The rules tested are
 * that plays come once and in order, that a score waits for its play, and that a lost connection
 * is noticed, shown and replaced quickly. Play and Score build matching messages from one id, so
 * the events raised can be compared by number.
 */
using System.Diagnostics;
using Zarn.Connectivity;
using Zarn.DevTools.Toolbox.Notices;
using Zarn.Game.Tests.Online;
using Zarn.SportsData;
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

public sealed class LiveDataManagerTests
{
    /// <summary>
    /// These ids are the same in all tests, which is possible because each test has its own client
    /// and server.
    /// </summary>
    private static readonly Guid _event = Guid.NewGuid();
    private static readonly Guid _lineup = Guid.NewGuid();
    private static readonly GameId _game = new("1");

    [Fact]
    [Trait("Category", "Long")]
    public void A_whole_game_comes_once_and_in_order_whatever_the_network_does()
    {
        const int Plays = 200;
        using LivePlay play = new();
        List<string> seen = [];
        play.Live.OnNewPlayByPlay += news => seen.Add($"play {news.Play.PlayId}");
        play.Live.OnNewDeckScore += score => seen.Add($"score {score.CardScores[0].StatsScores[0].PlayId}");
        play.Live.SubscribeEvent(_event);
        play.Live.SubscribeToDeckScore(_event, _lineup);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Publish(play.ScoreOf(_lineup), Score(1));
        play.Until(() => seen.Count == 2);

        for (uint id = 2; id <= Plays; id++)
        {
            play.Publish(play.PlaysOf(_event), Play(id));
            play.Publish(play.ScoreOf(_lineup), Score(id));
            // The cut comes right after publishing, so the play and score may be lost on the way
            // and must be fetched after reconnecting. The disturbances also overlap: at 28 the cut
            // meets the token notice, and at 140 all three come together.
            if (id % 4 == 0)
                play.League.Cut();
            if (id % 7 == 0)
                play.League.Tell(LiveStatus.TokenToExpire);
            // An older play is sent again, for example play 3 after play 5. It must raise no
            // event, so the count still stops at twice the id.
            if (id % 5 == 0)
                play.Publish(play.PlaysOf(_event), Play(id - 2));
            play.Until(() => seen.Count == 2 * id);
        }

        // Comparing the whole list finds missing, doubled and swapped events alike, and each score
        // must directly follow its play.
        Assert.Equal(Enumerable.Range(1, Plays).SelectMany(id => new[] { $"play {id}", $"score {id}" }), seen);
        // The 40 repeated plays must not be stored a second time.
        Assert.Equal(Plays, play.Live.GetAllGamePlay(_game).Count);
    }

    [Fact]
    public void Notices_for_one_player_reach_their_listeners()
    {
        using LivePlay play = new();
        CustomNotificationManager notices = new();
        List<CustomNotification> told = [];
        notices.OnNewNotification += told.Add;
        notices.Listen(play.Live);
        // Listen adds the subject, and it is looked up by a part of its name because the rest
        // depends on the player.
        string subject = Assert.Single(play.Live.Subjects, static subject => subject.Contains(".zarn.notifications/", StringComparison.Ordinal));

        // There is no need to wait for the subscription: the server gives a new subscriber the
        // latest message.
        play.League.Publish(subject, """{"Type": 1, "Data": "up"}""");
        play.Until(() => told.Count == 1);
        Assert.Equal((ECustomNotificationType.Leaderboard, "up"), (told[0].Type, told[0].Data));
    }

    [Fact]
    public void A_play_ends_the_rest_of_a_still_screen()
    {
        using LivePlay play = new();
        play.Live.SubscribeEvent(_event);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Until(() => play.Live.GetLastPlayForGame(_game) is not null);
        // With nothing happening for a second, the stage goes over to long rests.
        play.Pass(TimeSpan.FromSeconds(1));
        Assert.False(IsAwake());
        play.Publish(play.PlaysOf(_event), Play(2));
        // Polled in real time, since moving the test's clock could wake the stage without the
        // message.
        Assert.True(SpinWait.SpinUntil(IsAwake, TimeSpan.FromSeconds(10)));

        // A step without time runs no fixed updates, so only the message can wake the stage.
        static bool IsAwake()
        {
            Stage.Current.Step(TimeSpan.Zero);
            return Stage.Current.Rest < TimeSpan.FromSeconds(0.04);
        }
    }

    [Fact]
    public void A_score_waits_for_its_play()
    {
        using LivePlay play = new();
        List<string> seen = [];
        play.Live.OnNewPlayByPlay += news => seen.Add($"play {news.Play.PlayId}");
        play.Live.OnNewDeckScore += score => seen.Add($"score {score.CardScores[0].StatsScores[0].PlayId}");
        play.Live.SubscribeEvent(_event);
        play.Live.SubscribeToDeckScore(_event, _lineup);

        play.Publish(play.PlaysOf(_event), Play(1));
        // Play 1 has to be in before play 2 is sent, because a new subscriber gets only the latest
        // message and would otherwise miss it.
        play.Until(() => seen.Count == 1);
        // Sent before its play on purpose: the client must hold it back until play 2 has been
        // raised.
        play.Publish(play.ScoreOf(_lineup), Score(2));
        play.Publish(play.PlaysOf(_event), Play(2));
        play.Until(() => seen.Count == 3);

        Assert.Equal(["play 1", "play 2", "score 2"], seen);
        Assert.Equal(2u, play.Live.GetDeckScore(_event)!.CardScores[0].StatsScores[0].PlayId);
    }

    [Fact]
    public void A_score_does_not_wait_for_plays_that_are_no_longer_subscribed_to()
    {
        using LivePlay play = new();
        int messages = 0;
        // Counts messages as they are read, even a score that is held back, so the test can tell
        // "not yet arrived" from "arrived and waiting".
        play.Live.OnMessageRead += _ => messages++;
        IDisposable plays = play.Live.SubscribeEvent(_event);
        play.Live.SubscribeToDeckScore(_event, _lineup);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Until(() => messages == 1);
        play.Publish(play.ScoreOf(_lineup), Score(2));
        play.Until(() => messages == 2);
        // The score was read but counts play 2, while only play 1 is known.
        Assert.Null(NewestPlay());

        // The league has said elsewhere that the game is over, and nobody watches it any more.
        plays.Dispose();
        // Giving up the plays releases the held score within Dispose itself, so there is no wait
        // before this check.
        Assert.Equal(2u, NewestPlay());
        play.Publish(play.ScoreOf(_lineup), Score(3));
        play.Until(() => messages == 3);
        Assert.Equal(3u, NewestPlay());

        uint? NewestPlay() => play.Live.GetDeckScore(_event)?.CardScores[0].StatsScores[0].PlayId;
    }

    [Fact]
    public void Plays_arrive_until_the_last_subscriber_has_left()
    {
        using LivePlay play = new();
        IDisposable list = play.Live.SubscribeEvent(_event);
        IDisposable game = play.Live.SubscribeEvent(_event);

        list.Dispose();
        // Disposing the same subscription twice must count once, or it would take the plays from
        // the other subscriber.
        list.Dispose();
        Assert.Contains(play.PlaysOf(_event), play.Live.Subjects);

        game.Dispose();
        Assert.DoesNotContain(play.PlaysOf(_event), play.Live.Subjects);
    }

    [Fact]
    public void Missed_plays_arrive_in_order_before_the_missed_scores()
    {
        using LivePlay play = new();
        List<string> seen = [];
        play.Live.OnNewPlayByPlay += news => seen.Add($"play {news.Play.PlayId}");
        play.Live.OnNewDeckScore += score => seen.Add($"score {score.CardScores[0].StatsScores[0].PlayId}");
        (Guid left, Guid leftLineup) = (Guid.NewGuid(), Guid.NewGuid());
        IDisposable watched = play.Live.SubscribeEvent(left);
        IDisposable scored = play.Live.SubscribeToDeckScore(left, leftLineup);
        // An event that was left again must not hold up the scores of the one still watched.
        watched.Dispose();
        scored.Dispose();
        play.Live.SubscribeEvent(_event);
        play.Live.SubscribeToDeckScore(_event, _lineup);
        Happen(1);
        play.Until(() => seen.Count == 2);

        // Closed before the cut, or the client could be back before plays 2 and 3 are published
        // and would not miss them.
        play.League.IsClosed = true;
        play.League.Cut();
        Happen(2);
        Happen(3);
        play.League.IsClosed = false;
        play.Until(() => seen.Count == 6);

        // Published in turn as play, score, play, score, but after the gap both plays come first,
        // so that no score precedes its play.
        Assert.Equal(["play 1", "score 1", "play 2", "play 3", "score 2", "score 3"], seen);

        void Happen(uint id)
        {
            play.Publish(play.PlaysOf(_event), Play(id));
            play.Publish(play.ScoreOf(_lineup), Score(id));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(50)]
    [Trait("Category", "Measures")]
    public void Plays_reach_the_screens_two_frames_after_they_were_sent(uint plays)
    {
        const int Rounds = 5;
        using LivePlay play = new();
        uint seen = 0;
        play.Live.OnNewPlayByPlay += _ => seen++;
        play.Live.SubscribeEvent(_event);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Until(() => seen == 1);

        // Other programs may slow the machine down, so the best of several rounds counts.
        TimeSpan best = TimeSpan.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            // Ids carry on from the plays seen so far. With 50 plays, the first round sends 2 to
            // 51 and the next 52 to 101, so none is dropped as a repeat.
            uint before = seen;
            long sent = Stopwatch.GetTimestamp();
            for (uint id = before + 1; id <= before + plays; id++)
                play.Publish(play.PlaysOf(_event), Play(id));
            play.Until(() => seen == before + plays);
            best = new TimeSpan(Math.Min(best.Ticks, Stopwatch.GetElapsedTime(sent).Ticks));
        }

        // The same limit holds for one play and for 50, so a burst must not be spread over further
        // frames.
        Assert.InRange(best, TimeSpan.Zero, 2 * OnlinePlay.Frame);
    }

    [Fact]
    public void A_refused_token_is_replaced_and_not_in_a_hurry()
    {
        using LivePlay play = new();
        int tokens = 0;
        // Each request gives a new token, which shows that the client asks again after a refusal
        // instead of repeating the old one.
        play.League.Answers["authjwt/player/jwt"] = () => $$"""{"Jwt":"token {{++tokens}}"}""";
        play.League.Accepts = token => token == "token 4";
        DateTime start = play.Now;

        // Tokens are checked only when a client connects, so the open connection has to be
        // replaced before the new rule applies.
        play.Live.ForceReconnect();
        play.Until(() => play.League.Heard.Contains("auth token 4"));

        // The attempts come at once, after 2 and after 4 seconds, and each takes a little time.
        Assert.InRange((play.Now - start).TotalSeconds, 6, 20);
    }

    [Fact]
    public void A_connection_that_comes_back_ends_the_wait_for_a_token()
    {
        using LivePlay play = new();
        int asked = 0;
        // The first six requests get an empty answer and the seventh a token. After six failures
        // the client is in a long pause, which the returning network must cut short.
        play.League.Answers["authjwt/player/jwt"] = () => ++asked < 7 ? "" : """{"Jwt":"token"}""";
        play.Live.ForceReconnect();
        play.Until(() => asked == 6);
        Assert.True(play.Live.IsOutOfDate);
        TimeSpan back = Time.Real;

        // The status has to go down first, so that the next line is a real return of the
        // connection.
        play.Online.Connection.Determine(ConnectivityStatus.NotConnected);
        play.Online.Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
        play.Until(() => asked == 7);

        Assert.InRange(Time.Real - back, TimeSpan.Zero, TimeSpan.FromSeconds(10));
        play.Until(() => !play.Live.IsOutOfDate);
    }

    [Fact]
    public void Coming_back_to_a_lost_connection_is_shown_and_connects_again_at_once()
    {
        using LivePlay play = new();
        List<bool> reconnecting = [];
        play.Live.OnEnableGameCenterReconnectScreen += reconnecting.Add;
        play.Live.SubscribeEvent(_event);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Until(() => play.Live.GetLastPlayForGame(_game) is not null);
        OnlinePlay.Minimise(true);
        // Closed before the cut, so that the client is not let in again at once. The server counts
        // refused connections too, which lets the test wait for several failed attempts.
        play.League.IsClosed = true;
        play.League.Cut();
        // After so many attempts the pauses are long.
        play.Until(() => play.League.Connections == 6);

        play.League.IsClosed = false;
        TimeSpan back = Time.Real;
        OnlinePlay.Minimise(false);
        play.Until(() => reconnecting.Count == 2);

        Assert.Equal([true, false], reconnecting);
        // Coming back to the game must start an attempt at once instead of waiting for the end of
        // the long pause.
        Assert.InRange(Time.Real - back, TimeSpan.Zero, TimeSpan.FromSeconds(5));
    }

    [Fact]
    public void While_only_the_live_channel_is_down_the_player_is_told()
    {
        using LivePlay play = new();
        List<bool> reconnecting = [];
        play.Live.OnEnableGameCenterReconnectScreen += reconnecting.Add;
        // This refuses only the live channel. Plain requests are still answered, so the client as
        // a whole is online.
        play.League.IsClosed = true;
        play.League.Cut();
        play.Until(() => reconnecting.Count == 1);

        play.League.IsClosed = false;
        play.Until(() => reconnecting.Count == 2);
        // True shows the reconnect screen and false takes it away, each exactly once.
        Assert.Equal([true, false], reconnecting);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_long_outage_the_live_channel_connects_again_quickly(bool isWatching)
    {
        using LivePlay play = new();
        List<bool> reconnecting = [];
        play.Live.OnEnableGameCenterReconnectScreen += reconnecting.Add;
        using IDisposable? watcher = isWatching ? play.Live.SubscribeEvent(_event) : null;
        play.League.IsClosed = true;
        play.League.Cut();
        play.Until(() => reconnecting.Count == 1);
        // During this time the attempts go on failing, so a plain wait for the next one could take
        // longer than the five seconds allowed below.
        play.Pass(TimeSpan.FromSeconds(90));

        play.League.IsClosed = false;
        TimeSpan back = Time.Real;
        // If the player watches no game, a request tells that games have gone on.
        if (!isWatching)
            play.Live.HearOfNews();
        play.Until(() => reconnecting.Count == 2);
        Assert.InRange(Time.Real - back, TimeSpan.Zero, TimeSpan.FromSeconds(5));
    }

    [Fact]
    public void A_connection_from_before_the_network_was_lost_is_not_trusted()
    {
        using LivePlay play = new();
        List<uint> seen = [];
        play.Live.OnNewPlayByPlay += news => seen.Add(news.Play.PlayId);
        play.Live.SubscribeEvent(_event);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Until(() => seen.Count == 1);

        play.Online.Connection.Determine(ConnectivityStatus.NotConnected);
        // The server drops the client without closing the socket, so the client gets no sign that
        // the old connection is dead.
        play.League.ForgetVisitors();
        // Goes to nobody, as no client is left on the list. The play can reach the client only
        // through a new connection that asks for what it missed.
        play.Publish(play.PlaysOf(_event), Play(2));
        play.Online.Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
        TimeSpan back = Time.Real;
        play.Until(() => seen.Count == 2);

        Assert.InRange(Time.Real - back, TimeSpan.Zero, TimeSpan.FromSeconds(5));
    }

    [Fact]
    public void The_next_player_finds_nothing_of_the_last_one()
    {
        using LivePlay play = new();
        play.Live.SubscribeEvent(_event);
        play.Live.SubscribeToDeckScore(_event, _lineup);
        play.Publish(play.PlaysOf(_event), Play(1));
        play.Publish(play.ScoreOf(_lineup), Score(1));
        play.Until(() => play.Live.GetDeckScore(_event) is not null);
        Guid first = play.Online.ProfileId;

        play.ChangePlayer();
        // The new player's own subscription takes a moment, and before it the list of subjects may
        // be empty.
        play.Until(() => play.Live.Subjects.Count > 0);

        Assert.NotEqual(first, play.Online.ProfileId);
        // One subject is left and it ends with the new profile's id, so the event and lineup of
        // the first player are no longer subscribed to.
        Assert.EndsWith($"{play.Online.ProfileId}", Assert.Single(play.Live.Subjects));
        Assert.Null(play.Live.GetDeckScore(_event));
        Assert.Null(play.Live.GetLastPlayForGame(_game));
        Assert.Null(play.Online.Get<DeckScoreManager>().GetDeckScorePosition(_event));
    }

    [Fact]
    public void Many_claim_notices_at_once_raise_one_event()
    {
        using LivePlay play = new();
        int notices = 0;
        play.Live.OnClaimNotice += () => notices++;
        // The client subscribes to this subject by itself, so it is first in the list before the
        // test has subscribed to anything.
        string claims = play.Live.Subjects[0];
        // The server must know the subscription first. Otherwise it would send only the latest of
        // the notices, and there would be no burst to test.
        play.Until(() => play.League.Heard.Contains($"subscribe {claims}"));

        for (int i = 0; i < 20; i++)
            play.League.Publish(claims, "{}");
        play.Until(() => notices > 0);

        // The 20 messages need not arrive together, so a few events are accepted, but far fewer
        // than one for each.
        Assert.InRange(notices, 1, 5);
    }

    [Fact]
    public void Broken_and_strange_messages_are_skipped()
    {
        using LivePlay play = new();
        play.Live.SubscribeEvent(_event);

        // Cut-off JSON, an empty text and a play that is null come in turn. None may stop the
        // reading, so play 7 behind them must still arrive.
        play.League.Publish(play.PlaysOf(_event), "{");
        play.League.Publish(play.PlaysOf(_event), "");
        play.League.Publish(play.PlaysOf(_event), """{"GameId":"1","Play":null}""");
        play.Publish(play.PlaysOf(_event), Play(7));

        play.Until(() => play.Live.GetLastPlayForGame(_game)?.Play.PlayId == 7);
    }

    /// <summary>
    /// The id also serves as the sequence number, so higher ids are later plays.
    /// </summary>
    private static EventPlayData Play(uint id) =>
        new() { GameId = _game, Play = new() { PlayId = id, PlaySeq = id, TimeRemainingMinutes = 0, TimeRemainingSeconds = Clock(id) } };

    /// <summary>
    /// One card with one line is enough to say which play the score counts, and the tests read it
    /// back from there.
    /// </summary>
    private static EventDeckScoreData Score(uint id) => new()
    {
        EventId = _event,
        CardScores = [new CardScore { StatsScores = [new StatsScores { PlayId = id, GameId = _game, Quarter = 1, QuarterRemainingSeconds = Clock(id) }] }],
    };

    /// <summary>
    /// Later plays have less time left: play 1 has 899 seconds and play 200 has 700. Play and Score
    /// share this, so a score carries the same game time as its play. Ids must stay below 900 to
    /// keep it above zero.
    /// </summary>
    private static int Clock(uint playId) => 900 - (int)playId;
}
