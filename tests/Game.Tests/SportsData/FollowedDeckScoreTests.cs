/*
 * Checks the score that screens follow while an event is live and after it ends. FollowedDeckScore
 * works while something is subscribed to Changed, so the tests add and remove an empty handler to
 * start and end a visit. The league's answers are built from _points at each request, so changing
 * that field changes what the next request brings.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online.Requests;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

/// <summary>The score that screens show, from one visit to the next.</summary>
public sealed class FollowedDeckScoreTests
{
    /// <summary>
    /// By its dates this event ended long ago, yet its status is Live. The tests rely on the status
    /// being what decides.
    /// </summary>
    private readonly ZarnEvent _event = new()
    {
        Id = Guid.NewGuid(),
        // The game takes longer than planned.
        Dates = new Dates(new Period(DateTime.UnixEpoch, DateTime.UnixEpoch.AddHours(3)), null),
        Lineup = new EventLineup { Id = Guid.NewGuid() },
        EventStatus = EventStatus.Live,
    };

    private float _points = 10;

    [Fact]
    public void Coming_back_to_an_event_shows_the_points_earned_meanwhile()
    {
        using LivePlay play = new();
        FollowedDeckScore score = Open(play, GetScores(play));
        LookUntil(10);
        _points = 24;
        LookUntil(24);
        (_points, _event.EventStatus) = (31, EventStatus.Past);
        LookUntil(31);

        // One visit: subscribes, waits for the points, and leaves again, so the next call starts
        // from the value kept since the last visit.
        void LookUntil(float points)
        {
            score.Changed += Look;
            play.Until(() => score.Value?.TotalScore == points);
            score.Changed -= Look;
        }
    }

    [Fact]
    public void A_score_that_is_opened_as_the_game_ends_still_gets_the_last_points()
    {
        using LivePlay play = new();
        DeckScoreManager scores = GetScores(play);
        FollowedDeckScore game = Open(play, scores), result = Open(play, scores);
        game.Changed += Look;
        play.Until(() => game.Value?.TotalScore == 10);

        _event.EventStatus = EventStatus.Past;
        // First looked at when the event is already past, while game was followed from before.
        result.Changed += Look;
        play.Until(() => result.Value?.TotalScore == 10);
        // Published after the end, and both scores must still take it, the newly opened one too.
        play.Publish(play.ScoreOf(_event.Lineup!.Id), new EventDeckScoreData { EventId = _event.Id, TotalScore = 16 });
        play.Until(() => (game.Value!.TotalScore, result.Value!.TotalScore) == (16, 16));
    }

    [Fact]
    public void Without_a_live_channel_the_league_is_asked_every_minute_and_for_the_final_points()
    {
        using LivePlay play = new();
        DeckScoreManager scores = GetScores(play);
        Contests events = new(_event);
        FollowedDeckScore score = new(_event, events, scores, play.Live);
        score.Changed += Look;
        play.Until(() => score.Value?.TotalScore == 10);
        play.League.IsClosed = true;
        play.League.Cut();
        play.Until(() => play.Live.IsOutOfDate);

        foreach (float points in (float[])[24, 31])
        {
            _points = points;
            // Just over a minute, so one more request falls due. The loop does it twice to show
            // that the asking goes on.
            play.Pass(TimeSpan.FromSeconds(61));
            play.Until(() => score.Value!.TotalScore == points);
        }
        (_points, _event.EventStatus) = (50.28f, EventStatus.Past);
        events.Show(_event);
        TimeSpan over = Time.Real;
        play.Until(() => score.Value!.TotalScore == 50.28f);
        // The final points must come at once when the event is past, not with the next minute's
        // request.
        Assert.InRange(Time.Real - over, TimeSpan.Zero, TimeSpan.FromSeconds(10));

        _event.EventStatus = EventStatus.Live;
        events.Show(_event);
        // With the last handler gone nobody looks, so the 60 points must not be fetched although
        // the event is live again.
        score.Changed -= Look;
        _points = 60;
        play.Pass(TimeSpan.FromMinutes(3));
        Assert.Equal(50.28f, score.Value!.TotalScore);
    }

    [Fact]
    public void A_game_that_takes_longer_than_planned_has_no_final_score_yet()
    {
        using LivePlay play = new();
        DeckScoreManager scores = GetScores(play);
        Assert.Equal(10, Ask());
        _points = 24;
        // If the first answer had been kept as final because the planned end has passed, this
        // would still be 10.
        Assert.Equal(24, Ask());

        float Ask() => play.Wait(scores.GetDeckScoreAsync(_event.Id, invalidate: false, CancellationToken.None)).Result!.TotalScore;
    }

    /// <summary>
    /// Does nothing, as it is the subscription itself that matters.
    /// </summary>
    private static void Look()
    {
    }

    private DeckScoreManager GetScores(LivePlay play)
    {
        foreach (string address in (string[])[$"player/events/{_event.Id}/deckscore", $"live/events/{_event.Id}/decks/{_event.Lineup!.Id}/deckscore"])
            play.League.Answers[address] = () => $$"""{"TotalScore":{{_points}}}""";
        return new DeckScoreManager(play.Online, new Contests(_event), play.Live, play.Online.Get<CacheManager>());
    }

    private FollowedDeckScore Open(LivePlay play, DeckScoreManager scores) => new(_event, new Contests(_event), scores, play.Live);
}
