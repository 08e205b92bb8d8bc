using Zarn.Core;
using Zarn.Engine.Devices;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

/// <summary>Answers that are kept on the device.</summary>
public sealed class CacheTests : IDisposable
{
    private static readonly OnlineCall _call = new(FeatureCode.DeckScore, FeatureDeckScoreCode.FetchOwnDeckScore, LogCategory.DeckScore);

    private readonly OnlinePlay _play = new();
    private readonly ScriptedServer _server;
    private int _answers;

    public CacheTests()
    {
        _server = new ScriptedServer(_ => new Answer(200, $"{Interlocked.Increment(ref _answers)}"));
        _play.ComeIn();
    }

    public void Dispose()
    {
        _server.Dispose();
        _play.Dispose();
    }

    [Fact]
    public void An_answer_is_good_for_as_long_as_the_league_says()
    {
        Assert.Equal(1, Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(1, Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(2, Ask(ECacheName.DeckScores, "b"));
        _play.Clock.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(3, Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(4, Ask(ECacheName.DeckScoresLive, "a"));
        Assert.Equal(5, Ask(ECacheName.DeckScoresLive, "a"));
    }

    [Fact]
    public void Revoking_one_thing_leaves_the_others()
    {
        Ask(ECacheName.DeckScores, "12");
        Ask(ECacheName.DeckScores, "123");

        _play.Online.Get<CacheManager>().RevokeCache(new OnlineCache(ECacheName.DeckScores) { ExtraId = "12" });

        Assert.Equal(2, Ask(ECacheName.DeckScores, "123"));
        Assert.Equal(3, Ask(ECacheName.DeckScores, "12"));
    }

    [Fact]
    public void A_broken_file_is_told_once_and_fetched_again()
    {
        Ask(ECacheName.DeckScores, "a");
        string file = Directory.EnumerateFiles(Path.Combine(Folders.Data, "cache"), "*", SearchOption.AllDirectories).Single(path => path.Contains("DeckScores", StringComparison.Ordinal));
        DateTime written = File.GetLastWriteTimeUtc(file);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        File.SetLastWriteTimeUtc(file, written);

        Assert.Equal(2, Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(2, Ask(ECacheName.DeckScores, "a"));
        Assert.Single(_play.Log.Entries, entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void Another_player_on_the_device_never_sees_the_first_ones_answers()
    {
        Ask(ECacheName.DeckScores, "a");

        _play.ComeIn(Guid.NewGuid());

        Assert.Equal(2, Ask(ECacheName.DeckScores, "a"));
    }

    private int Ask(ECacheName name, string extraId) =>
        _play.Wait(_play.Online.Send<int>(ZarnHttpRequest.Get(_server.Address), _call with { Cache = new OnlineCache(name) { ExtraId = extraId } })).Result;
}
