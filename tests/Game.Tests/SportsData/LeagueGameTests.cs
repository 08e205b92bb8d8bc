/*
 * Follows one game with a registered lineup and compares what the client heard with what the
 * league says at the end. NextContest finds the contest of the next game, Register enters a lineup
 * for it, and its id is needed to subscribe to the score. The main loop then moves time in small
 * steps until the EndGame play arrives, restarting the league once on the way. The handlers record
 * plays and scores as they are raised, and the checks after the loop rest on these lists and on
 * the stored plays.
 */
using System.Text.Json.Nodes;
using Xunit.Abstractions;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Http;
using Zarn.Online.Utils;
using Zarn.SportsData;
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

/// <summary>A game of the league's season, watched live from the kick-off to the end.</summary>
public sealed class LeagueGameTests(ITestOutputHelper output)
{
    [Fact]
    [Trait("Category", "Long")]
    public void A_game_is_followed_to_its_end_though_the_league_restarts_in_between()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        LiveDataManager live = play.Online.Get<LiveDataManager>();
        JsonNode contest = NextContest(play);
        // NextContest returns only contests with exactly one game, so the first is the whole
        // contest.
        GameId game = new((string)contest["Games"]![0]!["Id"]!);
        Guid eventId = (Guid)contest["Id"]!;
        Guid lineupId = Register(play, contest);

        List<uint> plays = [];
        List<(uint Play, float Total)> scores = [];
        List<string> early = [];
        live.OnNewPlayByPlay += news => plays.Add(news.Play.PlayId);
        live.OnNewDeckScore += score =>
        {
            // The newest play that the score counts. A score without any stats gives 0 through
            // DefaultIfEmpty, and the check below leaves it out, as no play has to come before it.
            uint newest = score.CardScores.SelectMany(card => card.StatsScores).Select(line => line.PlayId).DefaultIfEmpty().Max();
            scores.Add((newest, score.TotalScore));
            // Must be checked at this moment: by the end of the game the play would be in the list
            // even if it had come after its score.
            if (newest > 0 && !plays.Contains(newest))
                early.Add($"score of play {newest} after play {plays.LastOrDefault()}");
        };
        live.SubscribeEvent(eventId);
        live.SubscribeToDeckScore(eventId, lineupId);
        // Time passes quickly in this test, so without a connection the client would miss the kick-off.
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.Contains(LiveStatus.ConnectOk, StringComparison.Ordinal)));

        bool isRestarted = false;
        for (int step = 0; live.GetLastPlayForGame(game)?.Play.PlayType != KtzPlayType.EndGame; step++)
        {
            // Ends a hanging test: 4000 steps of a quarter second are 1000 seconds of game.
            Assert.True(step < 4000, $"No end after {plays.Count} plays");
            play.Pass(TimeSpan.FromSeconds(0.25));
            // The league catches up with the new time before the client updates, so neither runs
            // ahead of the other.
            play.Wait(play.League.CatchUp());
            play.Online.FixedUpdate();
            // By now the client has plays that it must neither lose nor mix up. The flag keeps the
            // restart to a single one.
            if (!isRestarted && plays.Count > 90)
            {
                isRestarted = true;
                play.RestartLeague();
            }
        }
        // The last score comes a second after the last play.
        play.Pass(TimeSpan.FromSeconds(2));
        play.Wait(play.League.CatchUp());
        // Asked from the service directly, so the live score is compared with a value that did not
        // come through the live channel.
        float final = (float)Get(play, $"{play.Online.Urls.Service(2, "deckscores")}/live/events/{eventId}/decks/{lineupId}/deckscore")["TotalScore"]!;
        play.Until(() =>
        {
            play.Online.FixedUpdate();
            return live.GetDeckScore(eventId)?.TotalScore == final;
        });
        output.WriteLine($"{plays.Count} plays, {scores.Count} scores, {scores[^1].Total} points");

        IReadOnlyList<EventPlayData> all = live.GetAllGamePlay(game);
        Assert.Equal(all.Select(one => one.Play.PlaySeq).Order(), all.Select(one => one.Play.PlaySeq));
        // The sequence must run from 1 without gaps, so a play lost during the restart would show
        // here.
        Assert.Equal(Enumerable.Range(1, all.Count), all.Select(one => (int)one.Play.PlaySeq));
        // A play may be announced more than once. Distinct keeps the first time, and those must
        // follow the order of the stored plays.
        Assert.Equal(all.Select(one => one.Play.PlayId), plays.Distinct());
        Assert.Empty(early);
        play.Universe.Sports.Season.Games.RefreshGameplayScheduleStatus();
        Assert.Equal(ScheduleStatus.Ended, play.Universe.Sports.Season.Games.GetGameplayScheduleForGameId(game)!.Status);
    }

    // The event of one game that kicks off next.
    private static JsonNode NextContest(OnlinePlay play)
    {
        SportManager season = play.Online.Get<SportManager>();
        DateTime now = play.Online.Get<ServerTimeManager>().UtcNow;
        string next = season.ScheduleList.Where(game => game.DateTimeUTC > now).MinBy(game => game.DateTimeUTC)!.GameKey.Value;
        WeekInfos week = season.GetWeekInfosCurrent(now)!;
        JsonNode file = Get(play, $"{play.Online.Urls.Cdn}/EventV2/{week.SeasonYear}{week.Season}_Week{week.Week}.json");
        // The contest must have the next game as its only one and be of type "Exhibition". First
        // throws if the week has none.
        return file["Obj"]!["Events"]!.AsArray().Select(entity => entity!["Obj"]!)
            .First(contest => contest["Games"]!.AsArray() is [var only] && (string)only!["Id"]! == next && (string)contest["Type"]! == "Exhibition");
    }

    // The best free agent of each position: they are there for everybody.
    private static Guid Register(OnlinePlay play, JsonNode contest)
    {
        JsonNode packed = Get(play, $"{play.Online.Urls.Resource("spacesItems", 1)}/all");
        JsonObject catalog = play.Wait(CompressionHelper.DecompressCatalog<JsonObject>((string)packed["compressedItems"]!))!;
        // Keyed by the athlete's ZarnId, which is also how the contest names its players.
        // ToDictionary throws if two free agents share one.
        Dictionary<Guid, JsonNode> freeAgents = catalog["Items"]!.AsArray().Where(item => (string)item!["Type"]! == "FreeAgent").ToDictionary(item => (Guid)item!["Obj"]!["ZarnId"]!, item => item!);
        // The order matters: athletes are sorted by salary first, those without a free agent's
        // card drop out, and DistinctBy then keeps the first of each position, which is the
        // dearest.
        IEnumerable<JsonNode> chosen = contest["Players"]!.AsArray().OrderByDescending(athlete => (int)athlete!["Salary"]!)
            .Select(athlete => freeAgents.GetValueOrDefault((Guid)athlete!["ZarnId"]!)).OfType<JsonNode>().DistinctBy(card => (string)card["Obj"]!["Pos"]!);
        // Slots are numbered from 0 in the order chosen, and a card is named by its ItemId, not by
        // the athlete's ZarnId.
        object body = new { activeSlots = chosen.Select((card, slot) => new { id = slot, cardId = (Guid)card["ItemId"]! }), benchedSlots = Array.Empty<object>() };
        ZarnHttpRequest request = ZarnHttpRequest.Post($"{play.Online.Urls.Service(1, "events")}/events/{(Guid)contest["Id"]!}/lineups/register", body);
        OnlineAsyncResult<ZarnHttpResponse> answer = play.Wait(play.Online.RegisterCustomAsyncRequest(request));
        Assert.True(answer.IsSuccess, answer.Result?.Json);
        return (Guid)JsonNode.Parse(answer.Result!.Json)!["Id"]!;
    }

    private static JsonNode Get(OnlinePlay play, string url) =>
        JsonNode.Parse(play.Wait(play.Online.RegisterCustomAsyncRequest(ZarnHttpRequest.Get(url))).Result!.Json)!;
}
