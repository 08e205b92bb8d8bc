/*
 * Checks how DeckScoreManager combines requested scores with live ones. Each test builds a manager
 * on a simulated league, scripts the league's answers by address, and then mixes requests with
 * published live scores. Answers are functions that run at each request, so they can count
 * requests, hold one back, or publish a live score in the middle of one. The rule behind most
 * cases is that the newer score wins, whichever way it came.
 */
using Zarn.Online;
using Zarn.Online.Requests;
using Zarn.SportsData.Live;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

public sealed class DeckScoreManagerTests
{
    /// <summary>
    /// Tests change this event freely, as xUnit creates a new instance of the class for each test.
    /// </summary>
    private readonly ScoredEvent _event = new();

    [Fact]
    public void A_running_event_is_asked_for_once_and_then_followed_live()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        string address = $"deckscores/player/live/events/{_event.Id}/decks/{_event.LineupId}/deckscore";
        int asked = 0;
        // The position is the number of the request, so a result shows whether the league was
        // asked again: 1 for the first answer, 2 for the second.
        play.League.Answers[address] = () => $$"""{"Position":{{++asked}},"CardScores":[{"HashCode":1,"TotalScore":4}]}""";

        // Without live updates the known score may be old, so it is requested each time.
        Assert.Equal(1, Get(invalidate: true).Result!.Position);
        Assert.Equal(2, Get(invalidate: false).Result!.Position);

        scores.Init();
        play.Live.SubscribeToDeckScore(_event.Id, _event.LineupId!.Value);
        play.Publish(play.ScoreOf(_event.LineupId.Value), new EventDeckScoreData { EventId = _event.Id, Position = 7, CardScores = [new CardScore { HashCode = 2 }] });
        play.Until(() => scores.GetDeckScorePosition(_event.Id) == 7);

        DeckScoreHistory followed = Get(invalidate: false).Result!;
        // Position 7 came live and the count stayed at 2, so this call was answered without a
        // request.
        Assert.Equal((7, 2), (followed.Position, asked));
        // Card 1 is known from the answers and card 2 from the live score; the live score adds its
        // card and leaves the other in place.
        Assert.Equal([1, 2], followed.CardScores.Select(card => card.HashCode));

        OnlineAsyncResult<DeckScoreHistory> Get(bool invalidate) => play.Wait(scores.GetDeckScoreAsync(_event.Id, invalidate, CancellationToken.None));
    }

    [Fact]
    public void A_score_that_was_missed_for_good_is_fetched()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        scores.Init();
        List<Guid> told = [];
        scores.OnDeckScoreUpdated += score => told.Add(score.EventId);
        play.League.Answers[$"deckscores/player/live/events/{_event.Id}/decks/{_event.LineupId}/deckscore"] = () => """{"Position":3}""";
        play.Live.SubscribeToDeckScore(_event.Id, _event.LineupId!.Value);
        // Waits until the league has heard a message with the line-up's id. A resync told earlier
        // could come before the subscription and reach nobody.
        play.Until(() => play.League.Heard.Any(said => said.Contains($"{_event.LineupId}", StringComparison.Ordinal)));

        // The resync carries no score itself, so position 3 can come just from the scripted
        // answer.
        play.League.Tell(LiveStatus.DataResync, play.ScoreOf(_event.LineupId.Value));

        play.Until(() => told.Count > 0);
        Assert.Equal((_event.Id, 3), (told[0], scores.GetDeckScorePosition(_event.Id)));
        scores.Shutdown();
    }

    [Fact]
    public void A_live_score_is_newer_than_an_answer_that_was_on_its_way()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        using ManualResetEventSlim liveScoreCame = new();
        play.Live.OnNewDeckScore += _ => liveScoreCame.Set();
        play.Live.SubscribeToDeckScore(_event.Id, _event.LineupId!.Value);
        play.League.Answers[$"deckscores/player/live/events/{_event.Id}/decks/{_event.LineupId}/deckscore"] = () =>
        {
            // Published while the request is still open, so the live 30 reaches the client before
            // the 24 of the answer.
            play.Publish(play.ScoreOf(_event.LineupId.Value), new EventDeckScoreData { EventId = _event.Id, TotalScore = 30 });
            // The time limit lets a lost live score end in a failed assertion instead of a test
            // that hangs.
            liveScoreCame.Wait(TimeSpan.FromSeconds(30));
            return """{"TotalScore":24,"CardScores":[{"HashCode":1}]}""";
        };

        Task<OnlineAsyncResult<DeckScoreHistory>> asked = scores.GetDeckScoreAsync(_event.Id, invalidate: true, CancellationToken.None);
        play.Until(() => asked.IsCompleted);
        DeckScoreHistory score = play.Wait(asked).Result!;

        // The total stays at the live 30, in the result and in the manager, but the one card is
        // taken from the older answer, as the live score had none.
        Assert.Equal((30, 30, 1), (score.TotalScore, scores.GetLatestDeckScore(_event.Id)!.TotalScore, score.CardScores.Count));
    }

    [Fact]
    public void An_answer_that_took_long_doesnt_replace_a_newer_one()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        using ManualResetEventSlim newerCame = new();
        int asked = 0;
        play.League.Answers[$"deckscores/player/live/events/{_event.Id}/decks/{_event.LineupId}/deckscore"] = () =>
        {
            // The first request waits below until the second has been answered. Requests may be
            // handled on different threads, hence the interlocked count.
            if (Interlocked.Increment(ref asked) > 1)
                return """{"TotalScore":30}""";
            newerCame.Wait(TimeSpan.FromSeconds(30));
            return """{"TotalScore":24}""";
        };

        Task<OnlineAsyncResult<DeckScoreHistory>> slow = Get();
        // The slow request must have arrived before the next one is made; otherwise the two could
        // change roles.
        play.Until(() => asked == 1);
        Assert.Equal(30, play.Wait(Get()).Result!.TotalScore);
        newerCame.Set();

        // Whoever made the slow request gets the newer 30 too, not the 24 of its own answer.
        Assert.Equal(30, play.Wait(slow).Result!.TotalScore);
        Assert.Equal(30, scores.GetFullDeckScoreHistory(_event.Id)!.TotalScore);

        Task<OnlineAsyncResult<DeckScoreHistory>> Get() => scores.GetDeckScoreAsync(_event.Id, invalidate: true, CancellationToken.None);
    }

    [Fact]
    public void While_only_the_channel_is_down_the_league_is_asked()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        int points = 10;
        play.League.Answers[$"deckscores/player/live/events/{_event.Id}/decks/{_event.LineupId}/deckscore"] = () => $$"""{"TotalScore":{{points}}}""";
        play.Live.SubscribeToDeckScore(_event.Id, _event.LineupId!.Value);
        Assert.Equal(10, Get());

        play.League.IsClosed = true;
        play.League.Cut();
        // Without this wait the next request could come while the channel still counts as up to
        // date, and the known 10 might be returned.
        play.Until(() => play.Live.IsOutOfDate);
        points = 24;
        // The league is asked although invalidate is false, because the live channel can't vouch
        // for the known score.
        Assert.Equal(24, Get());

        float Get() => play.Wait(scores.GetDeckScoreAsync(_event.Id, invalidate: false, CancellationToken.None)).Result!.TotalScore;
    }

    [Fact]
    public void Without_a_line_up_no_score_is_requested()
    {
        using LivePlay play = new();
        DeckScoreManager scores = new(play.Online, _event, play.Live, play.Online.Get<CacheManager>());
        _event.LineupId = null;

        Assert.True(play.Wait(scores.GetDeckScoreAsync(_event.Id, invalidate: false, CancellationToken.None)).Failed);
        // An id that belongs to no known event fails in the same way as an event without a
        // line-up.
        Assert.True(play.Wait(scores.GetDeckScoreAsync(Guid.NewGuid(), invalidate: false, CancellationToken.None)).Failed);

        _event.IsOver = true;
        // The address for an event that is over needs no line-up. The answer holds no event id,
        // yet the result below must carry it.
        play.League.Answers[$"deckscores/player/events/{_event.Id}/deckscore"] = () => """{"Position":1}""";
        Assert.Equal(_event.Id, play.Wait(scores.GetDeckScoreAsync(_event.Id, invalidate: false, CancellationToken.None)).Result!.EventId);
        Assert.True(play.Wait(scores.GetProfileDeckScoreAsync(_event.Id, play.Online.ProfileId, CancellationToken.None)).IsSuccess);
    }
}
