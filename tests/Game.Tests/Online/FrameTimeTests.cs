/*
 * Measures how long a single frame takes while a large answer is read through the online client.
 * Both tests build their JSON beforehand, serve it from a ScriptedServer and hand LongestFrame a
 * function that starts the read. LongestFrame then steps the frames by hand until the task is
 * done, so work that the read does on the frames' thread shows up as a slow step. Only the best of
 * the rounds is held against the limit.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Utils;
using Zarn.SportsData.Leaderboards;

using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

public sealed class FrameTimeTests
{
    /// <summary>
    /// Serves as the size of the catalog and as the expected count, so a read that loses an entry
    /// fails too.
    /// </summary>
    private const int Items = 2500;
    /// <summary>
    /// In milliseconds and inclusive: half of the 16 ms that OnlinePlay.Frame lets pass per step.
    /// </summary>
    private const double LongestAllowed = 8;

    private const int Rounds = 4;

    /// <summary>Reading a catalog takes much longer than a frame may.</summary>
    [Fact]
    [Trait("Category", "Measures")]
    public void Reading_the_largest_answers_delays_no_frame()
    {
        using OnlinePlay play = new();
        // Three dollar signs are needed because the JSON itself ends in two closing braces, which
        // a raw string with two would take for the end of an interpolation.
        string items = string.Join(',', Enumerable.Range(0, Items).Select(i =>
            $$$"""{"ItemId":"{{{Guid.NewGuid()}}}","NameId":"card.{{{i}}}","Tags":["Player","Card","ARI","QB","Premium","Tier1"],"Obj":{"Name":"Somebody","Level":1,"Abilities":[{"Name":"PassingYards","Value":0.15}]}}"""));
        string packed = Pack($$"""{"Items":[{{items}}]}""");
        using ScriptedServer server = new(_ => new Answer(200, $$"""{"CompressedItems":"{{packed}}"}"""));
        play.Step(100);

        Assert.InRange(LongestFrame(play, () => Read(play.Online, server.Address), Items), 0, LongestAllowed);
    }

    [Fact]
    [Trait("Category", "Measures")]
    public void Reading_a_page_of_a_ranking_delays_no_frame()
    {
        const int rows = 100;
        using OnlinePlay play = new();
        // Scores fall from 200.25 to 101.25 while positions rise from 1 to 100.
        string positions = string.Join(',', Enumerable.Range(0, rows).Select(i =>
            $$"""{"EventId":"{{Guid.NewGuid()}}","DeckId":"{{Guid.NewGuid()}}","PlayerId":"{{Guid.NewGuid()}}","Score":{{200 - i}}.25,"Position":{{i + 1}},"ProfileCount":3000,"Index":{{i}},"ManagerLevel":12,"PlayerName":"Somebody{{i}}","PlayerAvatar":"owl","PlayerAvatarBackground":"102030"}"""));
        using ScriptedServer server = new(_ => new Answer(200, $$"""{"IsLive":true,"Positions":[{{positions}}]}"""));
        play.Step(100);

        Assert.InRange(LongestFrame(play, () => ReadRanking(play.Online, server.Address), rows), 0, LongestAllowed);
    }

    private static async Task<int> ReadRanking(OnlineSDK online, string address)
    {
        OnlineCall call = new(FeatureCode.Event, FeatureEventCode.FetchEvents, LogCategory.LeaderBoard);
        return (await online.Send<LeaderBoardScoreList>(ZarnHttpRequest.Get(address), call)).Result!.Positions.Count;
    }

    /// <summary>
    /// The longest frame during the work, in milliseconds. The best of several rounds counts, as other programs may slow the machine down.
    /// </summary>
    private static double LongestFrame(OnlinePlay play, Func<Task<int>> read, int expected) =>
        Enumerable.Range(0, Rounds).Min(_ => LongestFrame(play, read(), expected));

    /// <summary>
    /// Gets a read that is already under way. Steps of 3, 7 and 5 ms give 7; rounds of 12, 7, 9 and
    /// 10 ms then count as 7 and pass.
    /// </summary>
    private static double LongestFrame(OnlinePlay play, Task<int> reading, int expected)
    {
        TimeSpan longest = TimeSpan.Zero;
        while (!reading.IsCompleted)
        {
            long start = Stopwatch.GetTimestamp();
            play.Step();
            TimeSpan frame = Stopwatch.GetElapsedTime(start);
            longest = frame > longest ? frame : longest;
            // Gives the server real time to answer, and lies outside the measured span.
            Thread.Sleep(1);
        }

        // The task is complete here, so this runs no more frames; it rethrows a failed read and
        // checks the count.
        Assert.Equal(expected, play.Wait(reading));
        return longest.TotalMilliseconds;
    }

    private static async Task<int> Read(OnlineSDK online, string address)
    {
        OnlineCall call = new(FeatureCode.Catalog, FeatureStoreCode.FetchCompressedItems, LogCategory.Store);
        OnlineAsyncResult<Packed> packed = await online.Send<Packed>(ZarnHttpRequest.Get(address), call);
        return (await CompressionHelper.DecompressCatalog<Catalog>(packed.Result!.CompressedItems))!.Items.Count;
    }

    private static string Pack(string json)
    {
        using MemoryStream packed = new();
        // The stream must be disposed before ToArray, because closing it writes the end of the
        // gzip data.
        using (GZipStream gzip = new(packed, CompressionLevel.Fastest))
            gzip.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }

    private sealed record Packed
    {
        public string CompressedItems { get; init; } = "";
    }

    private sealed record Catalog
    {
        public List<Item> Items { get; init; } = [];
    }

    private sealed record Item
    {
        public Guid ItemId { get; init; }
        public string NameId { get; init; } = "";
        public List<string> Tags { get; init; } = [];
        public JsonElement Obj { get; init; }
    }
}
