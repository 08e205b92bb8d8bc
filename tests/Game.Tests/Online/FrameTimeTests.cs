using System.Diagnostics;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Utils;
using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

public sealed class FrameTimeTests
{
    private const int Items = 2500;

    /// <summary>Reading a catalog takes far longer than a frame may.</summary>
    [Fact]
    [Trait("Category", "Long")]
    public void Reading_the_largest_answers_delays_no_frame()
    {
        using OnlinePlay play = new();
        string items = string.Join(',', Enumerable.Range(0, Items).Select(i =>
            $$$"""{"ItemId":"{{{Guid.NewGuid()}}}","NameId":"card.{{{i}}}","Tags":["Player","Card","ARI","QB","Premium","Tier1"],"Obj":{"Name":"Somebody","Level":1,"Abilities":[{"Name":"PassingYards","Value":0.15}]}}"""));
        string packed = Pack($$"""{"Items":[{{items}}]}""");
        using ScriptedServer server = new(_ => new Answer(200, $$"""{"CompressedItems":"{{packed}}"}"""));
        play.Step(100);

        Task<int> reading = Read(play.Online, server.Address);
        TimeSpan longest = TimeSpan.Zero;
        while (!reading.IsCompleted)
        {
            long start = Stopwatch.GetTimestamp();
            play.Step();
            TimeSpan frame = Stopwatch.GetElapsedTime(start);
            longest = frame > longest ? frame : longest;
            Thread.Sleep(1);
        }

        Assert.Equal(Items, play.Wait(reading));
        Assert.InRange(longest.TotalMilliseconds, 0, 8);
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
