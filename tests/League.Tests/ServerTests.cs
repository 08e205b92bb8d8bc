/*
 * Runs whole leagues and checks what surrounds the game: starting and stopping, ports, folders,
 * damaged databases, files, pages, encryption and the command line. Most tests start a TestLeague
 * with changed options and talk to it through a Player, a plain HttpClient or a bare socket. A
 * league holds its folder and its database until it is disposed, so tests that touch these files
 * or reuse the folder stop it first. Time in the league is moved by hand through league.Time,
 * while Task.Delay only gives it real time to react.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json.Nodes;
using Zarn.League.Storage;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

public sealed class ServerTests
{
    [Fact]
    public async Task Several_leagues_run_side_by_side_but_never_on_one_folder()
    {
        await using TestLeague one = await TestLeague.Start(), other = await TestLeague.Start();
        Player player = await one.SignIn();
        Assert.Equal(200, (await player.Backend("clock", "now")).Status);
        IOException refused = await Assert.ThrowsAsync<IOException>(() => LeagueServer.Start(one.Options));
        Assert.Equal($"Another league uses {one.Options.Data}.", refused.Message);
        List<string> log = [];
        // Here the folder is new and only the address is taken. A start that fails must not have
        // announced itself, so the log stays empty.
        await Assert.ThrowsAsync<IOException>(() => LeagueServer.Start(other.Options with { Listen = $"{one.Server.Address}", Data = $"{other.Options.Data}/2", Log = log.Add }));
        Assert.Empty(log);
    }

    [Fact]
    public async Task A_request_that_arrives_while_the_league_starts_is_answered()
    {
        using HeldPort port = new(new Uri(LeagueOptions.UsualAddress)), other = new(port.Address);
        // The second asks for an address that is held already and has to get another one.
        Assert.NotEqual(port.Address, other.Address);
        using var http = new HttpClient();
        // Sent before any league exists and awaited only after the start. The held port takes the
        // connection, and the league answers it later.
        Task<string> early = http.GetStringAsync(new Uri(port.Address, "health"));
        await using (TestLeague league = await TestLeague.Start(options => options with { Port = port }))
        {
            Assert.Equal(port.Address, league.Server.Address);
            Assert.Contains($"{port.Address}", league.Log.First(), StringComparison.Ordinal);
            Assert.StartsWith("{", await early, StringComparison.Ordinal);
        }
        // The held port can be used again at once, for another league.
        await using TestLeague next = await TestLeague.Start(options => options with { Port = port });
        Assert.Equal(port.Address, next.Server.Address);
    }

    [Fact]
    public async Task Answers_carry_the_date_of_the_leagues_own_clock()
    {
        await using TestLeague league = await TestLeague.Start();
        // Far enough from the real time that a date from the computer's clock can't pass.
        league.Time!.Advance(TimeSpan.FromDays(100));
        using var http = new HttpClient();
        foreach (string path in (string[])["health", "nowhere"])
        {
            using HttpResponseMessage answer = await http.GetAsync(new Uri(league.Server.Address, path));
            // Equal to the tick only because this clock stands still between calls to Advance.
            Assert.Equal(league.Time.GetUtcNow(), answer.Headers.Date);
        }
    }

    [Theory]
    [InlineData("gzip", true)]
    [InlineData("br, gzip;q=0", false)]
    [InlineData("identity", false)]
    public async Task Long_answers_are_packed_for_who_can_unpack_them(string accepted, bool isPacked)
    {
        await using TestLeague league = await TestLeague.Start();
        using var http = new HttpClient();
        Uri events = new(league.Server.Address, $"cdn/{Player.Space}/EventV2/2025REG_Week1.json");
        // Fetched before the header is added, so this is the unpacked text to compare with.
        string plain = await http.GetStringAsync(events);
        http.DefaultRequestHeaders.Add("Accept-Encoding", accepted);
        using HttpResponseMessage answer = await http.GetAsync(events);
        // This client doesn't unpack by itself, so the header is still there to be seen. In "br,
        // gzip;q=0" gzip is named but ruled out by its weight of 0.
        Assert.Equal(isPacked, answer.Content.Headers.ContentEncoding.Contains("gzip"));
        await using Stream content = await answer.Content.ReadAsStreamAsync();
        using var text = new StreamReader(isPacked ? new GZipStream(content, CompressionMode.Decompress) : content);
        Assert.Equal(plain, await text.ReadToEndAsync());
    }

    /// <summary>Who reads while the league catches up hears a blank every five seconds, and after that whether it went well.</summary>
    [Theory]
    [InlineData("gateway/v2/spaces/{0}/entities?limit=100", 3, true)]
    [InlineData("gateway/v2/spaces/{0}/entities?limit=1000", 3, false)]
    [InlineData("cdn/{0}/EventV2/2025REG_Week1.json", 0, true)]
    public async Task A_league_that_catches_up_gives_signs_of_life(string path, int blanks, bool goesWell)
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        // After a restart the league has to catch up again, which the task below holds up.
        await league.Restart();
        using var http = new HttpClient(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.GZip });
        http.DefaultRequestHeaders.Add("Authorization", $"vel_v1 t={player.Ticket}");
        using var caughtUp = new ManualResetEventSlim();
        // Occupies the database's writer until caughtUp is set, and with it the catching up.
        Task missed = Task.Run(() => league.Server.Service<Database>().Write(_ => caughtUp.Wait()));

        DateTimeOffset asked = league.Time!.GetUtcNow();
        // Returns as soon as the headers are there. Waiting for the whole body would never end, as
        // it is complete only after caughtUp is set.
        Task<HttpResponseMessage> answering = http.GetAsync(new Uri(league.Server.Address, string.Format(null, path, Player.Space)), HttpCompletionOption.ResponseHeadersRead);
        // Where blanks are expected, time passes until the headers come. The file gets ten steps,
        // 50 seconds, in which it must stay silent.
        await Pass(() => answering.IsCompleted, most: blanks == 0 ? 10 : int.MaxValue);
        Assert.Equal(blanks > 0, answering.IsCompleted);
        if (blanks == 0)
            caughtUp.Set();
        using HttpResponseMessage answer = await answering;
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        // The headers leave with the first sign of life and not when the request came in, so their
        // date is at least five seconds later.
        Assert.InRange(answer.Headers.Date!.Value, asked.AddSeconds(5), league.Time.GetUtcNow());
        using var coming = new StreamReader(await answer.Content.ReadAsStreamAsync());
        // Without expected blanks this is empty: the reading ends at once and the check of the
        // letters passes.
        char[] heard = new char[blanks];
        Task hearing = coming.ReadBlockAsync(heard, 0, blanks);
        await Pass(() => hearing.IsCompleted);
        Assert.All(heard, letter => Assert.Equal(' ', letter));
        // For the file this was done above already, and setting it again changes nothing.
        caughtUp.Set();
        await missed;
        // The status 200 is long sent when the request turns out to fail, so only breaking off the
        // answer can tell the client. If it goes well, blanks before the JSON don't disturb the
        // parser.
        if (goesWell)
            Assert.NotNull(JsonNode.Parse(await coming.ReadToEndAsync()));
        else
            await Assert.ThrowsAnyAsync<IOException>(coming.ReadToEndAsync);

        async Task Pass(Func<bool> isOver, int most = int.MaxValue)
        {
            // The condition is checked before each step, so no time passes once it holds. The 20
            // ms are real and let the league act on the new time.
            for (int times = 0; times < most && !isOver(); times++)
            {
                league.Time.Advance(TimeSpan.FromSeconds(5));
                await Task.Delay(20);
            }
        }
    }

    /// <summary>Its client sends it again then, and must not be told that it is wrong.</summary>
    [Fact]
    [Trait("Category", "Measures")]
    public async Task A_request_that_comes_too_slowly_is_refused_for_now()
    {
        await using TestLeague league = await TestLeague.Start();
        using var client = new TcpClient(league.Server.Address.Host, league.Server.Address.Port);
        // 100,000 bytes are promised and one is sent. The bare socket leaves the request
        // unfinished and still reads the answer.
        await client.GetStream().WriteAsync("POST /sdk/v1/facade/createSession HTTP/1.1\r\nHost: localhost\r\nContent-Length: 100000\r\n\r\n{"u8.ToArray());
        using var answer = new StreamReader(client.GetStream());
        Assert.Equal("HTTP/1.1 408 Request Timeout", await answer.ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public async Task A_log_that_cannot_be_written_keeps_no_answer_back()
    {
        await using TestLeague league = await TestLeague.Start();
        // Gives the folder free, since a second league on the same one would be refused.
        await league.Server.DisposeAsync();
        // Every line for the log now throws. An unknown path is asked for below because a refusal
        // is logged, and the 404 must arrive all the same.
        await using LeagueServer silent = await LeagueServer.Start(league.Options with { Log = _ => throw new IOException("No space left on device") });
        using var http = new HttpClient();
        using HttpResponseMessage refused = await http.GetAsync(new Uri(silent.Address, "nowhere"));
        Assert.Equal(HttpStatusCode.NotFound, refused.StatusCode);
    }

    /// <summary>The game shows a message of its own for this, instead of saying that no league answers.</summary>
    [Fact]
    public async Task A_file_that_cannot_be_opened_is_told_apart_from_other_trouble() =>
        await Assert.ThrowsAsync<UnauthorizedAccessException>(() => TestLeague.Start(options =>
        {
            // A folder stands where the database file belongs, so it can't be opened as a file.
            // Unlike damaged content, this must not be put aside but reach the caller.
            Directory.CreateDirectory(Path.Combine(options.Data, "league.db"));
            return options;
        }));

    [Fact]
    public async Task A_damaged_database_is_put_aside_and_a_new_league_begins()
    {
        // Random bytes are no database from the very beginning, so opening it must fail.
        byte[] damaged = RandomNumberGenerator.GetBytes(10_000);
        await using TestLeague league = await TestLeague.Start(options =>
        {
            Directory.CreateDirectory(options.Data);
            File.WriteAllBytes(Path.Combine(options.Data, "league.db"), damaged);
            return options;
        });
        Assert.Equal(200, (await (await league.SignIn()).Backend("clock", "now")).Status);
        // The old file is kept byte for byte under another name, and there is exactly one.
        Assert.Equal(damaged, File.ReadAllBytes(Directory.GetFiles(league.Options.Data, "league.db.damaged-*").Single()));
    }

    [Fact]
    public async Task A_league_whose_games_are_damaged_makes_room_for_a_new_one()
    {
        // Must be the page size of the league's database, else the wrong place is overwritten
        // below.
        const int pageSize = 4096;
        await using TestLeague league = await TestLeague.Start();
        Assert.Equal(200, (await (await league.SignIn()).Backend("clock", "now")).Status);
        // SQLite itself tells on which page the table begins.
        long page = league.Server.Service<Storage.Database>().Read(db => db.Count($"select rootpage from sqlite_master where name = 'games'"));
        await league.Server.DisposeAsync();
        using (FileStream file = File.OpenWrite(Path.Combine(league.Options.Data, "league.db")))
        {
            // Pages count from 1, so page 5 would begin at 4 * 4096 = 16384. The first page with
            // the file's header stays whole, and the damage shows only when the games are read.
            file.Position = (page - 1) * pageSize;
            file.Write([.. Enumerable.Repeat(byte.MaxValue, pageSize)]);
        }
        await league.Restart();
        Assert.Equal(200, (await (await league.SignIn()).Backend("clock", "now")).Status);
        Assert.Single(Directory.GetFiles(league.Options.Data, "league.db.damaged-*"));
    }

    [Fact]
    public async Task Addresses_are_the_callers_and_may_hold_too_many_slashes()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        string address = (string)player.Session["ParametersGroups"]!["client-urls"]!["Fields"]!["tessalLiveUrl"]!;
        // The league's address ends with a slash already. The request below adds more between the
        // parts, and must still find the clock.
        Assert.Equal($"{league.Server.Address}backend", address);
        Assert.Equal(200, (await player.Get($"{address}//v1/spaces/{Player.Space}/title/zarn//stage/prod/service/clock/player//now")).Status);
    }

    [Fact]
    public async Task Files_in_the_leagues_folder_are_listed_and_read_and_nothing_else()
    {
        await using TestLeague league = await TestLeague.Start();
        string assets = Path.Combine(league.Options.Data, "assets", "KTZApproved"), images = Path.Combine(league.Options.Data, "images");
        Directory.CreateDirectory(assets);
        Directory.CreateDirectory(images);
        byte[] picture = RandomNumberGenerator.GetBytes(500);
        // The blank and the # must be escaped in an address. The entry's Path is used below just
        // as it is listed, so the league has to have done that.
        await File.WriteAllBytesAsync(Path.Combine(assets, "a #1 fan.png"), picture);
        await File.WriteAllBytesAsync(Path.Combine(images, "news.png"), picture);

        string shelf = $"{league.Server.Address}cdn/{Player.Space}/";
        using var http = new HttpClient();
        JsonNode entry = Assert.Single(JsonNode.Parse(await http.GetStringAsync($"{shelf}Android/Datas.json"))!["Entries"]!.AsArray())!;
        // The hash is compared as text, so lower case matters.
        Assert.Equal(("a #1 fan.png", 500, Convert.ToHexStringLower(SHA256.HashData(picture))), ((string)entry["Key"]!, (int)entry["Size"]!, (string)entry["Sha256"]!));
        Assert.Equal(["KTZApproved", "downloadAllCDN"], entry["Labels"]!.AsArray().Select(label => (string)label!));
        Assert.Equal(picture, await http.GetByteArrayAsync(shelf + (string)entry["Path"]!));
        Assert.Equal(picture, await http.GetByteArrayAsync($"{shelf}image/news.png"));
        // With %2f the slash stays hidden from the client, which would otherwise shorten the path
        // itself. Taken literally, "image/..%2fleague.db" leads from the images to the database
        // beside them.
        foreach (string wrong in new[] { "image/..%2fleague.db", "image/other.png", "assets/..%2f..%2fleague.db", "assets/%2e%2e/league.db", "Android/league.json" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(shelf + wrong)).StatusCode);
    }

    /// <summary>
    /// The weights decide, not the order: in the second case French with 0.7 comes before
    /// Portuguese with 0.5, and Italian has no page. A star or no wish at all gives English.
    /// </summary>
    [Theory]
    [InlineData("de-AT,de;q=0.9,en;q=0.8", "<html lang=\"de\">", "Datenschutz")]
    [InlineData("it-IT,pt;q=0.5,fr;q=0.7", "<html lang=\"fr\">", "Confidentialité")]
    [InlineData("it, *", "<html lang=\"en\">", "Privacy")]
    [InlineData("", "<html lang=\"en\">", "Privacy")]
    public async Task Pages_speak_the_language_of_the_browser(string wishes, params string[] words)
    {
        await using TestLeague league = await TestLeague.Start();
        using var browser = new HttpClient();
        browser.DefaultRequestHeaders.TryAddWithoutValidation("Accept-Language", wishes);
        string page = await browser.GetStringAsync($"{league.Server.Address}pages/privacy");
        Assert.All(words, word => Assert.Contains(word, page, StringComparison.Ordinal));
    }

    [Fact]
    public async Task With_a_certificate_everything_is_encrypted()
    {
        await using TestLeague league = await StartEncrypted();
        using var trusting = new HttpClientHandler { ServerCertificateCustomValidationCallback = HttpClientHandler.DangerousAcceptAnyServerCertificateValidator };
        // Asks for HTTP/2, but the client accepts less by default, and the league settles on 1.1.
        using var http = new HttpClient(trusting) { DefaultRequestVersion = HttpVersion.Version20 };
        using (HttpResponseMessage answer = await http.GetAsync(new Uri(league.Server.Address, "health")))
            Assert.Equal(HttpVersion.Version11, answer.Version);
        // Sockets gets the same client, since the connection for events must accept the self-made
        // certificate too.
        var player = new Player(http, () => league.Server.Address, Guid.NewGuid()) { Sockets = http };
        await player.SignIn();
        Assert.StartsWith("wss://", (string)player.Session["ParametersGroups"]!["client-urls"]!["Fields"]!["tessalWSLiveUrl"]!, StringComparison.Ordinal);
        await using Ear ear = await Ear.Open(league, player);
        Assert.Equal("NOTIFY_CONNECT_OK", await ear.Status());
    }

    /// <summary>Anybody can do that thousands of times in a second.</summary>
    [Fact]
    public async Task Encryption_that_breaks_off_leaves_no_line_in_the_log()
    {
        await using TestLeague league = await StartEncrypted();
        league.Log.Clear();
        using var client = new TcpClient(league.Server.Address.Host, league.Server.Address.Port);
        // Accepts any certificate, but not a missing one. The inner stream stays open because
        // unencrypted bytes go through it below.
        using var encrypted = new SslStream(client.GetStream(), leaveInnerStreamOpen: true, (_, any, _, _) => any is not null);
        await encrypted.AuthenticateAsClientAsync("localhost");
        // Because of Expect, the league sends an interim answer when it wants the body. Reading
        // that answer shows that the request is under way.
        await encrypted.WriteAsync("POST /sdk/v1/facade/createSession HTTP/1.1\r\nHost: localhost\r\nExpect: 100-continue\r\nContent-Length: 9\r\n\r\n"u8.ToArray());
        // Now the league waits for the body.
        Assert.NotEqual(0, await encrypted.ReadAsync(new byte[100]));
        // Plain text in the middle of the encrypted stream can't be decrypted, so the league's
        // reading fails there.
        await client.GetStream().WriteAsync("no encryption"u8.ToArray());
        client.Client.Shutdown(SocketShutdown.Send);
        // After the league has ended no line can follow, so an empty log is final.
        await league.Server.DisposeAsync();
        Assert.Empty(league.Log);
    }

    [Fact]
    public async Task A_certificate_that_cannot_be_read_is_named()
    {
        IOException told = await Assert.ThrowsAsync<IOException>(() => TestLeague.Start(options => options with { Listen = "https://127.0.0.1:0", Certificate = "missing.p12" }));
        Assert.Contains("missing.p12", told.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void The_command_line_says_what_it_does_not_understand()
    {
        LeagueOptions options = CommandLine.Read(["--pace", "real", "--switch", "NoSound=true", "--switch", "Ftue=false", "--tools", "--seed", "7", "--maintenance", "2025-09-07T12:00:00Z", "--min-version", "1.2"]);
        Assert.Equal((new DateTime(2025, 9, 7, 12, 0, 0, DateTimeKind.Utc), "1.2"), (options.Maintenance, options.LeastVersion));
        Assert.Equal((Pace.Real, 7, true), (options.Pace, options.Seed, options.Tools));
        Assert.Equal((true, false), (options.Switches["NoSound"], options.Switches["Ftue"]));
        // "5" is among them because parsing an enum in .NET accepts numbers as well as names. An
        // https address needs a certificate beside it, a switch needs its value, and so does
        // "--data".
        foreach (string[] wrong in new string[][] { ["--pace", "slow"], ["--pace", "5"], ["--listen", "here"], ["--listen", "http://127.0.0.1:7717/league"], ["--listen", "https://127.0.0.1:7717"], ["--switch", "Nothing=true"], ["--switch", "Ftue"], ["--port", "1"], ["--maintenance", "soon"], ["--min-version", "new"], ["--data"] })
            Assert.Throws<FormatException>(() => CommandLine.Read(wrong));
    }

    private static async Task<TestLeague> StartEncrypted()
    {
        // Makes a certificate for localhost that signs itself, so only clients that skip the usual
        // check accept it. It is valid from yesterday until tomorrow by the real clock, not the
        // league's.
        string file = Path.GetTempFileName();
        using (var key = RSA.Create(2048))
        {
            var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
            using X509Certificate2 certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
            await File.WriteAllBytesAsync(file, certificate.Export(X509ContentType.Pkcs12));
        }
        TestLeague league = await TestLeague.Start(options => options with { Listen = "https://127.0.0.1:0", Certificate = file });
        // The league has started and goes on without the file, so it can be deleted here.
        File.Delete(file);
        return league;
    }
}
