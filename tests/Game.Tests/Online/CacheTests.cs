/*
 * Checks when OnlineCache answers are used again, and when the league must be asked anew. Kept
 * brings a player into the main menu and answers each request with the next number, so a repeated
 * number proves that the cache was used and a higher one that a request was sent. Several tests
 * also change the stored files themselves, which lie in the cache folder under Folders.Data, and
 * FindFile expects exactly one for DeckScores. Where a second session matters, the device passed
 * to ComeIn decides whether the same player returns.
 */
using Zarn.Engine.Devices;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;

using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

/// <summary>Answers that are stored on the device.</summary>
public sealed class CacheTests
{
    /// <summary>
    /// Shared by the tests; each request takes a copy with its own cache settings.
    /// </summary>
    private static readonly OnlineCall _call = new(FeatureCode.DeckScore, FeatureDeckScoreCode.FetchOwnDeckScore, LogCategory.DeckScore);

    [Fact]
    public void An_answer_is_good_for_as_long_as_the_league_says()
    {
        using Kept kept = new();
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "b"));
        // After six minutes "a" is too old and is fetched as request 3. DeckScoresLive is not kept
        // at all, so the same question gives 4 and then 5.
        kept.Play.Clock.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(3, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(4, kept.Ask(ECacheName.DeckScoresLive, "a"));
        Assert.Equal(5, kept.Ask(ECacheName.DeckScoresLive, "a"));
    }

    /// <summary>
    /// The time for DeckScores is cut out of the league's answers. Both questions then reach the
    /// server, but the log names the missing time once.
    /// </summary>
    [Fact]
    public void A_kind_of_answers_for_which_the_league_sets_no_time_is_named_once()
    {
        using Kept kept = new(static play => play.League.Disturbances.Rewrite("", static answer => answer.Replace("\"DeckScores\":5,", "", StringComparison.Ordinal)));
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Equal("No TTL found for cache DeckScores, no cache will be applied",
            Assert.Single(kept.Play.Log.Entries, static entry => entry.Message.StartsWith("No TTL", StringComparison.Ordinal)).Message);
    }

    [Fact]
    public void An_answer_from_before_the_clock_was_set_back_is_not_believed()
    {
        using Kept kept = new();
        kept.Ask(ECacheName.DeckScores, "a");
        // A file from the future has a negative age, which would pass as fresh if it were merely
        // compared with the permitted time.
        File.SetLastWriteTimeUtc(FindFile(), kept.Play.Clock.GetUtcNow().UtcDateTime.AddHours(1));
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
    }

    [Fact]
    public void Revoking_one_cached_answer_keeps_the_others()
    {
        using Kept kept = new();
        // "12" is the beginning of "123", so a search for files by the start of their name would
        // revoke both. The answers are 1 and 2 here; afterwards "123" still gives 2, and "12" is
        // fetched as 3.
        kept.Ask(ECacheName.DeckScores, "12");
        kept.Ask(ECacheName.DeckScores, "123");

        kept.Play.Online.Get<CacheManager>().RevokeCache(new OnlineCache(ECacheName.DeckScores) { ExtraId = "12" });

        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "123"));
        Assert.Equal(3, kept.Ask(ECacheName.DeckScores, "12"));
    }

    /// <summary>If the unfinished file were deleted, its writer would fail.</summary>
    [Fact]
    public void Revoking_the_cache_keeps_files_that_are_still_being_written()
    {
        using Kept kept = new();
        kept.Ask(ECacheName.DeckScores, "a");
        string file = FindFile();
        // The unfinished file has the name of the answer with a number and .new after it. Revoking
        // must tell the two apart by this ending.
        string draft = $"{file}.7.new";
        File.Copy(file, draft);

        kept.Play.Online.Get<CacheManager>().RevokeAllCache();

        Assert.Equal((false, true), (File.Exists(file), File.Exists(draft)));
    }

    [Fact]
    public void A_broken_file_is_told_once_and_fetched_again()
    {
        using Kept kept = new();
        kept.Ask(ECacheName.DeckScores, "a");
        string file = FindFile();
        // Writing the shortened file would give it a new time. The old one is put back, so that
        // the broken content is the one thing that has changed.
        DateTime written = File.GetLastWriteTimeUtc(file);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        File.SetLastWriteTimeUtc(file, written);

        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
        // The second answer was stored over the broken file, so this question is answered from the
        // cache and logs nothing more.
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
        Assert.Single(kept.Play.Log.Entries, entry => entry.Message.StartsWith("Unable to get value from cache file", StringComparison.Ordinal));
    }

    [Fact]
    public void Another_player_on_the_device_never_sees_the_first_ones_answers()
    {
        using Kept kept = new();
        kept.Ask(ECacheName.DeckScores, "a");

        kept.Play.Restart();
        // A new device id makes this another player, for whom the same question must go to the
        // server.
        kept.Play.ComeIn(Guid.NewGuid());

        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
    }

    [Fact]
    public void Answers_are_still_good_when_the_game_starts_again_unless_the_leagues_clock_has_jumped()
    {
        using Kept kept = new();
        // The device is kept, so that the later sessions belong to the same player. Nothing has
        // been asked before, so the first answer is 1, and the second session still gets it from
        // the cache.
        Guid device = Guid.NewGuid();
        kept.Play.Restart();
        kept.Play.ComeIn(device);
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));

        kept.Play.Online.Shutdown();
        kept.Play.Begin();
        kept.Play.ComeIn(device);
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));

        kept.Play.Online.Shutdown();
        // The league's clock jumps while the game is not running, so the next session has to
        // notice it when it starts.
        kept.Play.Wait(kept.Play.League.Jump(kept.Play.League.Now.AddHours(1)));
        kept.Play.Begin();
        kept.Play.ComeIn(device);
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
    }

    /// <summary>Answers contain addresses of the league, which change when it moves.</summary>
    [Fact]
    public void Answers_of_a_league_at_another_address_are_not_used()
    {
        using Kept kept = new();
        Guid device = Guid.NewGuid();
        kept.Play.Restart();
        kept.Play.ComeIn(device);
        Assert.Equal(1, kept.Ask(ECacheName.DeckScores, "a"));

        kept.Play.MoveLeague();
        kept.Play.ComeIn(device);

        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "a"));
        // Throws if there is more than one file, so the answer from the old address must be gone
        // and not just ignored.
        FindFile();
    }

    /// <summary>As on a disk whose files belong to somebody else. Only the machine's administrator can list them all the same.</summary>
    [Fact]
    public void A_folder_that_cannot_be_listed_costs_no_answer()
    {
        using Kept kept = new();
        kept.Ask(ECacheName.DeckScores, "a");
        string folder = Path.GetDirectoryName(FindFile())!;
        // Without the right to read, the folder cannot be listed, but files in it can still be
        // created and opened by name.
        Allow(UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        kept.Play.Restart();
        kept.Play.ComeIn();
        Assert.Equal(2, kept.Ask(ECacheName.DeckScores, "b"));
        Allow(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        // Changes the folder of the answer and the cache folder above it. Windows has no such
        // modes, and SetUnixFileMode would throw there.
        void Allow(UnixFileMode mode)
        {
            if (OperatingSystem.IsWindows())
                return;
            File.SetUnixFileMode(folder, mode);
            File.SetUnixFileMode(Path.Combine(Folders.Data, "cache"), mode);
        }
    }

    [Fact]
    public void An_answer_that_comes_after_its_player_has_left_is_not_kept_for_the_next()
    {
        using OnlinePlay play = new();
        TaskCompletionSource slow = new();
        using ScriptedServer server = new(async request =>
        {
            if (request.Path == "/slow")
                await slow.Task;
            return new Answer(200, $"\"{request.Path}\"");
        });
        // Both paths use the same cache name without an ExtraId, so a late "/slow" that was stored
        // would come back for "/fast".
        Task<OnlineAsyncResult<string>> Ask(string path) =>
            play.Online.Send<string>(ZarnHttpRequest.Get($"{server.Address}{path}"), _call with { Cache = new OnlineCache(ECacheName.DeckScores) });
        play.ComeIn();
        Task<OnlineAsyncResult<string>> first = Ask("slow");
        // The request must have reached the server before the player leaves; otherwise no answer
        // would be under way.
        play.Until(() => !server.Requests.IsEmpty);

        play.Restart();
        play.ComeIn();
        slow.SetResult();

        Assert.Equal("/slow", play.Wait(first).Result);
        Assert.Equal("/fast", play.Wait(Ask("fast")).Result);
    }

    /// <summary>The file of the only stored answer.</summary>
    private static string FindFile() =>
        Directory.EnumerateFiles(Path.Combine(Folders.Data, "cache"), "*", SearchOption.AllDirectories).Single(path => path.Contains("DeckScores", StringComparison.Ordinal));

    /// <summary>A player in the main menu, and a server that counts its requests.</summary>
    private sealed class Kept : IDisposable
    {
        private readonly ScriptedServer _server;
        /// <summary>
        /// Counted with Interlocked, because requests may be answered on different threads.
        /// </summary>
        private int _answers;

        /// <summary>
        /// Play exists before this body runs. The trouble has to be set up before ComeIn, or the
        /// player would come in with undisturbed answers.
        /// </summary>
        public Kept(Action<OnlinePlay>? trouble = null)
        {
            trouble?.Invoke(Play);
            _server = new ScriptedServer(_ => new Answer(200, $"{Interlocked.Increment(ref _answers)}"));
            Play.ComeIn();
        }

        public OnlinePlay Play { get; } = new();

        /// <summary>
        /// Waits for the answer and returns its number. The address is the same for each question,
        /// so the name and the extra id are what tells stored answers apart.
        /// </summary>
        public int Ask(ECacheName name, string extraId) =>
            Play.Wait(Play.Online.Send<int>(ZarnHttpRequest.Get(_server.Address), _call with { Cache = new OnlineCache(name) { ExtraId = extraId } })).Result;

        public void Dispose()
        {
            _server.Dispose();
            Play.Dispose();
        }
    }
}
