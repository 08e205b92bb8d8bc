/*
 * Checks the ranking of an event: how its pages are fetched and joined, which names its rows show,
 * and how often live plays renew it. Each test builds its own LeaderboardManager on a LivePlay and
 * sets the league's replies for the exact start and end of the pages it expects. The event is a
 * field, but xUnit creates the class anew for each test, so no ranking is shared.
 */
using Zarn.Accounts;
using Zarn.Core.Json;
using Zarn.Online.Requests;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

public sealed class LeaderboardManagerTests
{
    private readonly ScoredEvent _event = new();

    [Fact]
    public void Rows_carry_the_names_that_managers_have_now()
    {
        using LivePlay play = new();
        LeaderboardManager boards = new(play.Online, _event, play.Live, play.Online.Get<ProfileManager>(), play.Online.Get<CacheManager>());
        (Guid known, Guid unknown) = (Guid.NewGuid(), Guid.NewGuid());
        // A page has 100 positions, so page 1 is asked for as start=100 and end=200.
        play.League.Answers[$"leaderboard/player/events/{_event.Id}/positions?start=100&end=200"] = () => $$"""
            {"IsLive":true,"Positions":[{"PlayerId":"{{known}}","Index":100,"ProfileCount":102,"PlayerName":"old"},{"PlayerId":"{{unknown}}","Index":101,"ProfileCount":102,"PlayerName":"gone"}]}
            """;
        play.League.Answers["persona/player/personas"] = () => $$"""{"Personas":[{"ProfileId":"{{known}}","Name":"new","ManagerLevel":4}]}""";

        EventLeaderboardData board = play.Wait(boards.GetLeaderboardPage(_event.Id, page: 1, CancellationToken.None)).Result!;

        // Rows are keyed by Index. The league has a persona only for the first manager, whose
        // "old" becomes "new"; the second keeps the name that came with the ranking.
        Assert.Equal([(100, "new"), (101, "gone")], board.Leaderboard.Select(row => (row.Key, row.Value.PlayerName)));
        Assert.True(board.IsLive);
    }

    [Fact]
    public void A_row_far_down_is_reached_without_the_pages_between()
    {
        using LivePlay play = new();
        LeaderboardManager boards = new(play.Online, _event, play.Live, play.Online.Get<ProfileManager>(), play.Online.Get<CacheManager>());
        // Only the pages from 0 and from 200 have a reply; one from 100 would get a 404. The board
        // then has a gap, and its keys show the true positions 0 and 200 instead of a running
        // count.
        foreach (int start in (int[])[0, 200])
            play.League.Answers[$"leaderboard/player/events/{_event.Id}/positions?start={start}&end={start + 100}"] = () => $$"""{"Positions":[{"PlayerId":"{{Guid.NewGuid()}}","Index":{{start}},"ProfileCount":250}]}""";

        EventLeaderboardData board = play.Wait(boards.GetLeaderboardPage(_event.Id, page: 0, requestPositionCount: 400, CancellationToken.None)).Result!;

        Assert.Equal([0, 200], board.Leaderboard.Keys);
        // The manager keeps one board for the event, however many pages went into it, and hands
        // out that same object.
        Assert.Same(board, Assert.Single(boards.EventLeaderboards));
    }

    [Fact]
    public void If_names_cannot_be_fetched_the_ranking_shows_those_that_it_came_with()
    {
        using LivePlay play = new();
        LeaderboardManager boards = new(play.Online, _event, play.Live, play.Online.Get<ProfileManager>(), play.Online.Get<CacheManager>());
        play.League.Answers[$"leaderboard/player/events/{_event.Id}/positions?start=0&end=100"] = () => $$"""
            {"IsLive":true,"Positions":[{"PlayerId":"{{Guid.NewGuid()}}","Index":0,"PlayerName":"old"},{"PlayerId":"{{Guid.NewGuid()}}","Index":1,"PlayerName":"  "}]}
            """;

        EventLeaderboardData board = play.Wait(boards.GetLeaderboardPage(_event.Id, page: 0, CancellationToken.None)).Result!;

        // A name of nothing but spaces counts as missing and is replaced by the text for an
        // unknown manager.
        Assert.Equal([TextData.Literal("old"), Texts.Ranking_UnknownManager], board.Leaderboard.Values.Select(row => row.NameText));
        // The reply gives no ProfileCount, and both rows then show 1 for position and count,
        // though their indexes are 0 and 1.
        Assert.All(board.Leaderboard.Values, row => Assert.Equal((1, 1), (row.Position, row.ProfileCount)));
    }

    [Fact]
    public void Many_plays_at_once_update_the_ranking_at_once_and_again_after_the_last()
    {
        using LivePlay play = new();
        LeaderboardManager boards = new(play.Online, _event, play.Live, play.Online.Get<ProfileManager>(), play.Online.Get<CacheManager>());
        boards.Init();
        int changes = 0;
        // Counts the updates: 50 plays must raise two, one at once and one for all that came after
        // it. A single update would leave the ranking behind the last play.
        boards.OnLeaderboardUpdated += _ => changes++;

        // Straight from the channel, since on a busy machine the clock would move on while they are on their way.
        for (uint id = 1; id <= 50; id++)
            play.Live.OnMessage(new LiveMessage(play.PlaysOf(_event.Id), LiveMessageType.Update, JsonHelper.ToJson(new EventPlayData { GameId = _event.Game, Play = new() { PlayId = id, PlaySeq = id } }), TimeSpan.Zero));
        play.Until(() => play.Live.GetAllGamePlay(_event.Game).Count == 50);
        // Long enough for the delayed second update, and for a wrong third one to show.
        play.Pass(TimeSpan.FromSeconds(20));

        Assert.Equal(2, changes);
        boards.Shutdown();
    }
}
