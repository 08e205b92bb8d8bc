using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Zarn.League.Hosting;
using Zarn.League.Migrations;
using Zarn.League.Statistics;
using Zarn.League.Storage;
using Zarn.League.World;
using Zarn.League.World.Goods;

namespace Zarn.League;

/// <summary>A running league. Any number of them fit into one process, each with a folder and a port of its own.</summary>
public sealed partial class LeagueServer : IAsyncDisposable
{
    /// <summary>
    /// Far larger than any real request: one that is refused must still be read to its end, because a client that is sending doesn't
    /// hear the answer.
    /// </summary>
    private const long LargestRequest = 256 << 20;

    /// <summary>
    /// How much a connection can send before it is read. A client that is read more slowly, because it sends too fast, takes no more
    /// memory than this.
    /// </summary>
    private const int UnreadBytes = 64 * 1024;

    /// <summary>
    /// A client that doesn't read its answer is disconnected within minutes. At the server's usual minimum rate a large answer would
    /// wait for hours.
    /// </summary>
    private static readonly MinDataRate _slowestReader = new(bytesPerSecond: 10_000, gracePeriod: TimeSpan.FromSeconds(10));

    /// <summary>
    /// Who sends a request more slowly may send it again. Not a time for the whole: a phone on a thin line sends several things at once.
    /// </summary>
    private static readonly MinDataRate _slowestSender = new(bytesPerSecond: 2_000, gracePeriod: TimeSpan.FromSeconds(10));

    /// <summary>How many connections may wait to be accepted. When there are more, the system drops them, and their clients try again only after a second.</summary>
    private const int MostUnaccepted = 4_000;

    private static readonly TimeSpan _goodbye = TimeSpan.FromSeconds(2);

    /// <summary>League time in a league that starts for the first time: just before the first games of a year.</summary>
    private static readonly DateTime _opening = new(2025, 9, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly WebApplication _app;

    private LeagueServer(WebApplication app)
    {
        _app = app;
        Address = new Uri(app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First());
    }

    /// <summary>Where clients find the league.</summary>
    public Uri Address { get; }

    /// <summary>Starts a league. It answers requests when this returns.</summary>
    /// <exception cref="IOException">The address or the folder is in use, or the certificate can't be read.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder, or a file in it, can't be written.</exception>
    public static async Task<LeagueServer> Start(LeagueOptions options)
    {
        if (new Uri(options.Listen).Scheme == Uri.UriSchemeHttps && options.Certificate is null)
            throw new ArgumentException("An https address needs a certificate.", nameof(options));

        // Reading the content takes as long as all the rest of the start, so it runs beside it.
        Task<(LeagueWorld World, StoreContent Store)> content = Task.Run(() => ReadContent(options));
        WebApplication app = Build(options, content);
        try
        {
            // Most areas can be made before the content is read. The others wait for it.
            Task<IArea[]> areas = Task.Run(() => app.Services.GetServices<IArea>().ToArray());
            await Task.WhenAll(content, areas);
            await Prepare(app, await areas);
            app.Urls.Add(options.Port is { } port ? $"{port.Address}" : options.Listen);
            await app.StartAsync();
            var league = new LeagueServer(app);
            options.Log($"The league plays at {league.Address}");
            return league;
        }
        catch (Exception failure)
        {
            await End(app);
            if (Database.IsForbidden(failure))
                throw new UnauthorizedAccessException($"The league may not write into {options.Data}.", failure);
            throw;
        }
    }

    /// <summary>Finishes the requests that have begun, disconnects clients that are waiting, and closes the files.</summary>
    public ValueTask DisposeAsync() => End(_app);

    internal T Service<T>() where T : notnull => _app.Services.GetRequiredService<T>();

    private static async ValueTask End(WebApplication app)
    {
        await app.StopAsync();
        await app.DisposeAsync();
    }

    private static (LeagueWorld World, StoreContent Store) ReadContent(LeagueOptions options)
    {
        LeagueWorld world = LeagueWorld.Read(options.Content);
        return (world, options.Store ?? Assortment.Read(options.Content, world));
    }

    private static WebApplication Build(LeagueOptions options, Task<(LeagueWorld World, StoreContent Store)> content)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        var connections = new Connections(options.ConnectionsPerAddress);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Limits.MinRequestBodyDataRate = _slowestSender;
            kestrel.Limits.MinResponseDataRate = _slowestReader;
            kestrel.Limits.MaxRequestBufferSize = UnreadBytes;
            kestrel.ConfigureEndpointDefaults(endpoint =>
            {
                // In HTTP/2 each connection brings a hundred requests at once, so that limits for connections would hold nobody back.
                endpoint.Protocols = HttpProtocols.Http1;
                // Comes before encryption, which costs most.
                endpoint.Use(connections.Limit);
            });
        }).UseSockets(sockets =>
        {
            sockets.MaxReadBufferSize = UnreadBytes;
            sockets.Backlog = MostUnaccepted;
            if (options.Port is { } port)
                sockets.CreateBoundListenSocket = _ => port.HandOver();
        });
        if (options.Certificate is { } certificate)
            builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.ConfigureHttpsDefaults(https =>
                https.ServerCertificate = ReadCertificate(certificate)));
        builder.Logging.AddProvider(new ServerLog(options.Log));
        AddServices(builder.Services, options);
        builder.Services.AddSingleton(_ => content.Result.World).AddSingleton(_ => content.Result.Store);
        return builder.Build();
    }

    private static X509Certificate2 ReadCertificate(string file)
    {
        try
        {
            return X509CertificateLoader.LoadPkcs12FromFile(file, null);
        }
        catch (CryptographicException trouble)
        {
            // The original message names no file, and doesn't even say when the file is missing.
            throw new IOException($"{file} can't be read as a certificate without a password.", trouble);
        }
    }

    private static void AddServices(IServiceCollection services, LeagueOptions options)
    {
        services.AddRoutingCore();
        // Keeps the server from ending the process on Ctrl+C: the game's process decides that itself.
        services.AddSingleton<IHostLifetime, NoLifetime>();
        services.Configure<HostOptions>(host =>
        {
            host.ShutdownTimeout = _goodbye;
            // When one background service fails, it is logged, and the league goes on.
            host.BackgroundServiceExceptionBehavior = BackgroundServiceExceptionBehavior.Ignore;
        });
        services.AddSingleton(options);
        services.AddSingleton(new Disturbances());
        services.AddSingleton(_ => new Database(options.Data, options.Log));
        services.AddSingleton(new LeagueClock(options.Time));
        services.AddSingleton<Steps>();
        services.AddSingleton<Repetitions>();
        services.AddSingleton<FileGrowth>();
        services.AddSingleton<CallersLog>();
        services.AddSingleton<Refusals>();
        services.AddSingleton<Writes>();
        services.AddSingleton<Dispatcher>();
        Areas.Add(services);
    }

    private static async Task Prepare(WebApplication app, IArea[] areas)
    {
        Database database = app.Services.GetRequiredService<Database>();
        IMigration[] steps = app.Services.GetRequiredService<Steps>().All;
        await database.Prepare([Repetitions.Tables, .. areas.Select(area => area.Tables)], [.. steps.Select(step => (Action<Db>)step.Run)]);
        await database.Write(db =>
        {
            // When a damaged file has lost the clock, league time goes on from the newest statistics instead of the opening.
            app.Services.GetRequiredService<LeagueClock>().Start(db, PlayerStatistics.Newest(db) ?? _opening);
            foreach (IArea area in areas)
                area.Begin(db);
        });

        LeagueOptions options = app.Services.GetRequiredService<LeagueOptions>();
        app.Use(CollapseSlashes);
        app.Use(new Doorkeeper(options).Admit);
        app.UseRouting();
        app.Use(new PacedSockets(options).Pace);
        app.UseWebSockets();
        Dispatcher dispatcher = app.Services.GetRequiredService<Dispatcher>();
        var routes = new Routes(app, dispatcher);
        foreach (IArea area in areas)
            area.Map(routes);
        // The usual fallback leaves out paths that end like a file name.
        app.MapFallback("{*path}", dispatcher.Unknown);
    }

    private static Task CollapseSlashes(HttpContext http, RequestDelegate next)
    {
        string path = http.Request.Path.Value ?? "";
        if (path.Contains("//", StringComparison.Ordinal))
            http.Request.Path = "/" + string.Join('/', path.Split('/', StringSplitOptions.RemoveEmptyEntries));
        return next(http);
    }

    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
