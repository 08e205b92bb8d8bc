using System.Collections.Concurrent;
using System.Diagnostics;
using Zarn.App;
using Zarn.Connectivity;
using Zarn.Engine.Devices;
using Zarn.Engine.Windows;
using Zarn.League;
using Zarn.League.World;
using Zarn.Online;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Platform;
using Zarn.Storage;

namespace Zarn.Game.Tests.Online;

/// <summary>The client's online part with a league of its own. The test runs the frames and moves the clock.</summary>
/// <remarks>Create and dispose it inside the test's method: in between the thread belongs to the frames, and other awaits don't go on.</remarks>
internal sealed class OnlinePlay : IDisposable
{
    public static readonly TimeSpan Frame = TimeSpan.FromMilliseconds(16);

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    private readonly Stage _stage;
    private readonly LeagueOptions? _options;
    private readonly string? _folder;
    private LeagueServer? _league;
    private Uri _address;

    /// <param name="store">The catalog and the offers, if they aren't the league's own.</param>
    /// <param name="pace">The speed of the league's season.</param>
    public OnlinePlay(StoreContent? store = null, Pace pace = Pace.Test)
    {
        _folder = Directory.CreateTempSubdirectory("zarn-online-").FullName;
        (Log, _stage, Online) = Open(Path.Combine(_folder, "client"));
        // The tests write faster than any real player.
        const int chatMessagesPerSecond = 10_000;
        _options = new LeagueOptions
        {
            Data = Path.Combine(_folder, "league"),
            Time = Clock,
            Pace = pace,
            Log = LeagueLog.Enqueue,
            Switches = Switches,
            Store = store,
            ChatMessagesPerSecond = chatMessagesPerSecond,
        };
        _league = Wait(LeagueServer.Start(_options));
        _address = _league.Address;
        Begin();
    }

    /// <summary>Connects to a league that exists independently, from a device that keeps its folder.</summary>
    public OnlinePlay(Uri league, string device)
    {
        (Log, _stage, Online) = Open(device);
        _address = league;
        Begin();
    }

    public Stage Stage => _stage;

    public ManualTime Clock { get; } = new(new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero));

    public MemoryWindow Window { get; } = new(108, 192);

    public NetworkConnection Connection { get; } = new();

    public LeagueServer League => _league!;

    /// <summary>The league's folder. The league serves the files that its operator puts there.</summary>
    public string LeagueFolder => _options!.Data;

    public RecordingLogger Log { get; }

    public ConcurrentQueue<string> LeagueLog { get; } = [];

    /// <summary>The feature switches, as set by the league's operator.</summary>
    public Dictionary<string, bool> Switches { get; } = [];

    public OnlineSDK Online { get; }

    public GameplayUniverse Universe { get; private set; } = null!;

    /// <summary>Signs out, and goes back to the state before signing in.</summary>
    public void Restart()
    {
        Wait(Online.Logout(keepAccount: false));
        Online.Shutdown();
        Begin();
    }

    /// <summary>Stops the league and starts it again at the same address, with all its data.</summary>
    public void RestartLeague()
    {
        Wait(League.DisposeAsync().AsTask());
        _league = Wait(LeagueServer.Start(_options! with { Listen = $"{_address}" }));
    }

    /// <summary>Ends the game, moves the league to another address, and starts the game again.</summary>
    public void MoveLeague()
    {
        Online.Shutdown();
        Wait(League.DisposeAsync().AsTask());
        _league = Wait(LeagueServer.Start(_options!));
        _address = _league.Address;
        Begin();
    }

    /// <summary>Runs the start up to the sign-in.</summary>
    public void Begin()
    {
        Universe = new GameplayUniverse(Online, new OnlineSettings(_address, Connection, new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" })), new PlatformSettings { Region = "US" });
        Online.Initialize();
        Wait(Online.PostInitialize());
        Wait(Universe.Platform.Agreement.Initialize());
    }

    /// <summary>Signs in, and goes on to the main menu.</summary>
    public void ComeIn(Guid? device = null)
    {
        SignIn(device);
        OpenMenu();
    }

    /// <summary>Goes on from the sign-in to the main menu.</summary>
    public void OpenMenu()
    {
        Wait(Universe.StartGameplay());
        Until(() => Online.State == EOnlineSDKState.Ready);
        Wait(Online.MenuOpened(CancellationToken.None));
    }

    /// <summary>Signs in, by default as a new guest.</summary>
    public Session SignIn(Guid? device = null)
    {
        OnlineQueuedAsyncResult<Session> opened = Wait(Online.RegisterAsyncRequest(
            Online.Services.Facade.CreateSession(new PlayerCredentials(device ?? Guid.NewGuid()))));
        Assert.True(opened.IsSuccess, $"{opened.Error}");
        Online.PostLogin();
        return opened.Result;
    }

    /// <summary>Minimises or restores the game.</summary>
    public static void Minimise(bool isMinimised) =>
        Presence.Change(isMinimised ? PlatformState.Background : PlatformState.Foreground);

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            _stage.Step(Frame);
    }

    /// <summary>Lets time pass in a single frame.</summary>
    public void Pass(TimeSpan time) => _stage.Step(time);

    /// <summary>Lets frames pass until a condition is met. The league answers in real time, so each frame takes some.</summary>
    public void Until(Func<bool> holds)
    {
        long start = Stopwatch.GetTimestamp();
        while (!holds())
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < _patience, $"It never came to that:\n{string.Join('\n', Log.Entries.TakeLast(30))}");
            Step();
            Thread.Sleep(1);
        }
    }

    public T Wait<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    public void Wait(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        Online.Shutdown();
        if (_league is not null)
            Wait(_league.DisposeAsync().AsTask());
        _stage.Dispose();
        Preferences.Reset();
        Statics.Reset();
        if (_folder is not null)
            TestFolder.Delete(_folder);
    }

    private (RecordingLogger Log, Stage Stage, OnlineSDK Online) Open(string device)
    {
        RecordingLogger log = RecordingLogger.Start();
        Folders.Data = device;
        Stage stage = new(Window, Clock);
        OnlineSDK.Create();
        Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
        return (log, stage, OnlineSDK.Instance);
    }
}
