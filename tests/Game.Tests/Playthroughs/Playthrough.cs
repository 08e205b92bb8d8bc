using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.IO.Compression;
using Zarn.App;
using Zarn.App.Menu;
using Zarn.Connectivity;
using Zarn.Engine.Devices;
using Zarn.Engine.Input;
using Zarn.Engine.Windows;
using Zarn.Events;
using Zarn.Ftue.Welcome;
using Zarn.Game.Tests.Events;
using Zarn.League;
using Zarn.League.Community;
using Zarn.League.Hosting;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Storage;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Plays the real game in a real league, both inside the test, from the logo on. It presses buttons and reads texts as a player does. The clock
/// moves with the frames, so an hour takes only as long as its frames.
/// </summary>
/// <remarks>
/// Create and dispose it inside the test's method, and await nothing in between, because the thread belongs to the frames. Only one can exist at a
/// time.
/// </remarks>
/// <example><code>
/// using Playthrough play = Playthrough.Start();
/// play.League.Refuse("createSession", times: 1);
/// play.Press("Accept necessary only");
/// play.Press("Play as guest");
/// play.Reaches&lt;MainMenu&gt;();
/// </code></example>
internal sealed class Playthrough : IDisposable
{
    private static readonly TimeSpan _frame = TimeSpan.FromMilliseconds(20), _stillFrame = TimeSpan.FromMilliseconds(100), _frameWhileAway = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan _glance = TimeSpan.FromMilliseconds(1), _leastStart = TimeSpan.FromMilliseconds(50);

    /// <summary>The menu moves into its place in this time. The clock stands still while the league answers what is asked then.</summary>
    private static readonly TimeSpan _look = TimeSpan.FromSeconds(0.5);

    /// <summary>How long a player would wait, by the game's clock.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    /// <summary>How long the clock may stand still in real time, in case the game hangs. While it moves, a slow machine is only slow.</summary>
    private static readonly TimeSpan _realPatience = TimeSpan.FromSeconds(60);

    private readonly string _folder;
    private readonly bool _staysOnDisk;
    /// <summary>Only texts are read, so most frames needn't be drawn.</summary>
    private readonly MemoryWindow _window = new(108, 192) { DrawsOneIn = 10 };
    private readonly LeagueTraffic _traffic = new();
    private readonly OtherThreads _others = new();
    private readonly LeagueOptions _options;
    private readonly Dictionary<string, bool> _switches;
    private LeagueServer _league;
    private ScreenReader _screen = null!;
    private (Element Target, TimeSpan At)? _pressed;

    private Playthrough(Action<Playthrough>? trouble = null, Dictionary<string, bool>? switches = null, IStudio? studio = null, bool isUpgrade = false, PlatformSettings? platform = null, Pace pace = Pace.Test, string? folder = null)
    {
        Platform = platform;
        _staysOnDisk = folder is not null;
        Folders.Data = _folder = folder ?? Directory.CreateTempSubdirectory("zarn-play-").FullName;
        // The weekly popup and the gift would cover the main menu in all tests.
        _switches = switches ?? [];
        _switches.TryAdd(nameof(FeatureSwitch.FenwoldPopup), false);
        _options = new()
        {
            Data = Path.Combine(_folder, "league"),
            Time = Clock,
            Pace = pace,
            Switches = _switches,
            Studio = studio,
            Log = LeagueLog.Enqueue,
            // A minute passes in seconds here, but the league counts requests per second in real time.
            RequestsPerSecond = 10_000,
        };
        if (isUpgrade)
            TakeOldLeague();
        _league = Task.Run(() => LeagueServer.Start(_options)).GetAwaiter().GetResult();
        trouble?.Invoke(this);
        Preferences.Reset();
        LiteLocalStorageManager.SaveInt(GiftPopupCount.OldCountKey, 1);
        Open();
    }

    public ManualTime Clock { get; } = new(new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero));

    public Stage Stage { get; private set; } = null!;

    /// <summary>The managers of the player who is signed in.</summary>
    public static GameplayUniverse Universe => GameManager.Instance!.Universe;

    /// <summary>Opens pages as the game's buttons do, with the services that they need.</summary>
    public static MenuWays Ways => new(GameManager.Instance!);

    /// <summary>The address of the league for other clients.</summary>
    public Uri Address => _league.Address;

    /// <summary>The player's country and the game's ids there, from the next start on, if they differ from the game's settings.</summary>
    public PlatformSettings? Platform { private get; set; }

    /// <summary>The next starts of the game wait for these tasks, as for a league that is still starting. Others find it running.</summary>
    public Queue<Task> LeagueStarts { get; } = [];

    /// <summary>The game's log.</summary>
    public RecordingLogger Log { get; private set; } = null!;

    /// <summary>What the league says about refused requests and about itself.</summary>
    public ConcurrentQueue<string> LeagueLog { get; } = [];

    /// <summary>Makes requests fail by a part of their address. For late answers use <see cref="Delay"/>.</summary>
    public Disturbances League => _league.Disturbances;

    /// <summary>Starts the game for the first time on this machine.</summary>
    /// <param name="trouble">Disturbs the league before the game starts.</param>
    /// <param name="switches">Feature switches that differ from the league's own.</param>
    /// <param name="studio">Draws the pictures of the community's feed. Without it there are none.</param>
    /// <param name="platform">The player's country and the game's ids there, if they differ from the game's settings.</param>
    /// <param name="pace">The speed of the league's season.</param>
    public static Playthrough Start(
        Action<Playthrough>? trouble = null, Dictionary<string, bool>? switches = null, IStudio? studio = null, PlatformSettings? platform = null, Pace pace = Pace.Test) =>
        new(trouble, switches, studio, platform: platform, pace: pace);

    /// <summary>Starts the game at a player's pace, and leaves what is kept in this folder, which must be empty, for the real program.</summary>
    public static Playthrough StartIn(string folder) => new(pace: Pace.Lively, folder: folder);

    /// <summary>
    /// Starts with the data of an earlier version of the league: a Sunday in week 1, with a player called "Veteran" who has a line-up in a
    /// running event, and with events that are only announced.
    /// </summary>
    public static Playthrough Upgrade() => new(isUpgrade: true, pace: Pace.Lively);

    /// <summary>Ends the program and starts it again on the same machine.</summary>
    public void StartAgain()
    {
        Stage.Dispose();
        // Lets the league finish the game's last requests, as it would while a real program starts.
        do
            Thread.Sleep(_leastStart);
        while (_others.Work);
        Open();
    }

    /// <summary>Stops the league and starts it again at the same address, with all its data.</summary>
    public void RestartLeague()
    {
        string address = $"{_league.Address}";
        Task.Run(() => _league.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        _league = Task.Run(() => LeagueServer.Start(_options with { Listen = address })).GetAwaiter().GetResult();
    }

    /// <summary>The number of requests so far.</summary>
    public int Requests => _traffic.Requests;

    /// <summary>Delays answers by this time of the game's clock.</summary>
    public void Delay(string route, TimeSpan by)
    {
        _traffic.Ignore(route);
        League.Delay(route, by);
    }

    /// <summary>Has the league catch up with what it has missed, for this time of the game's clock.</summary>
    public void CatchUp(TimeSpan time)
    {
        _traffic.Ignore("");
        Background.Observe(Task.Run(() => _league.CatchUp(Task.Delay(time, Clock))));
    }

    /// <summary>Limits the speed of all answers, by the game's clock.</summary>
    public void Slow(int bytesPerSecond)
    {
        _traffic.Ignore("");
        League.Slow("", bytesPerSecond);
    }

    /// <summary>Lets the league answer all requests as usual again.</summary>
    public void Calm()
    {
        League.Calm();
        _traffic.HeedAll();
    }

    /// <summary>Makes answers "lost", "unreadable", "late" or "refused". Except for the last, the league carries the requests out.</summary>
    public void Spoil(string route, string trouble)
    {
        switch (trouble)
        {
            case "lost": League.CutOff(route); break;
            case "unreadable": League.Garble(route); break;
            case "late": Delay(route, TimeSpan.FromSeconds(3)); break;
            default: League.Refuse(route, status: 409); break;
        }
    }

    /// <summary>Puts a file into the league's folder, from which games load it when they start.</summary>
    public void LayIntoLeague(string name, byte[] content)
    {
        string folder = Path.Combine(_options.Data, "assets");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name), content);
    }

    /// <summary>Does something directly in the league, as its operator: <c>play.InLeague(league => league.Close(true))</c></summary>
    public void InLeague(Func<LeagueServer, Task> work) => Wait(Task.Run(() => work(_league)));

    /// <summary>An event with a single game, without a line-up of the player yet, for which free agents are enough.</summary>
    /// <param name="ahead">The least time until its kick-off.</param>
    /// <param name="type">Its difficulty.</param>
    public ZarnEvent NextEvent(TimeSpan ahead = default, ZarnEventType type = ZarnEventType.Rookie)
    {
        ZarnEvent? next = null;
        Until(() => (next = OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.FirstOrDefault(IsOpen)) is not null, "there is no such event");
        return next!;

        bool IsOpen(ZarnEvent one) =>
            one is { Games.Count: 1, EventStatus: EventStatus.Upcoming, Lineup: null } && one.Type == type && one.IsEventRegistrationAvailable()
            && TimeUtils.GetRemainingTime(one.GetNextGameSchedule()!.GameTimeUTC) > ahead;
    }

    /// <summary>
    /// Lets the player win an event, and perhaps another difficulty of its contest, without opening its game. <paramref name="beforeEnd"/> may do
    /// that.
    /// </summary>
    public void Win(ZarnEvent zarnEvent, Action? beforeEnd = null, ZarnEvent? twin = null) => StarGame.Win(_league, zarnEvent, Wait, Watch, beforeEnd, twin);

    /// <summary>Lets minutes of a game pass at once. The player is there all the time, and presses something now and then.</summary>
    public void Watch(TimeSpan time)
    {
        Stage.Input.KeyDown(Key.Other, KeyModifiers.None);
        Stage.Step(time);
    }

    /// <summary>Lets frames pass until a task is done.</summary>
    public void Wait(Task work)
    {
        Until(() => work.IsCompleted, "nobody does it");
        work.GetAwaiter().GetResult();
    }

    /// <summary>Lets frames pass until a task is done, and returns its result.</summary>
    public T Wait<T>(Task<T> question)
    {
        Wait((Task)question);
        return question.GetAwaiter().GetResult();
    }

    /// <summary>Goes from the logo to the main menu, as a new guest who accepts only the necessary, and leaves the first rewards.</summary>
    public void ComeIn()
    {
        Press("Accept necessary only");
        PlayAsGuest();
    }

    /// <summary>Goes from the login screen to the main menu in the same way.</summary>
    public void PlayAsGuest()
    {
        Press("Play as guest");
        ChooseTeam();
        LookAtMenu();
        // Otherwise the player would be asked to connect an account after the first win.
        LiteLocalStorageManager.SaveString("LinkPanelLastSeenDate", Time.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
    }

    /// <summary>Waits for the main menu, and until what begins after it, such as the clubs and the adverts, is there too.</summary>
    public void LookAtMenu()
    {
        Reaches<MainMenu>();
        Run(_look);
    }

    /// <summary>Chooses one of the two teams that play first, and leaves the first pack.</summary>
    public void ChooseTeam()
    {
        PickTeam();
        LeaveFirstPack();
    }

    /// <summary>Leaves the first pack as soon as possible, unless it comes later.</summary>
    public void LeaveFirstPack()
    {
        RewardSequencerManager rewards = Universe.Store.Rewards;
        Until(() => rewards.CurrentReward is not null || IsOpen<MainMenu>(), "there is no pack");
        while (rewards.CurrentReward is not null)
        {
            Stage.Root.FindAll<RewardPage>().LastOrDefault()?.Close();
            Run(TimeSpan.FromSeconds(0.1));
        }
    }

    /// <summary>Chooses a team, up to the request for its pack.</summary>
    public void PickTeam()
    {
        Press(Reaches<GameOfCards>());
        Press("Pick one for me");
        TeamConfirmation confirmation = Reaches<TeamConfirmation>();
        Until(() => confirmation.FindAll<Button>().Any(one => one.IsNextThing && Stage.Input.Reaches(one)), "the club can’t be chosen");
        Press(confirmation.FindAll<Button>().First(static one => one.IsNextThing));
    }

    /// <summary>Leaves all rewards, shown or waiting, as fast as possible.</summary>
    public void LeaveRewards()
    {
        RewardSequencerManager rewards = Universe.Store.Rewards;
        Until(() => rewards.DisplayReward is not null, "rewards aren't shown");
        while (rewards.CurrentReward is not null)
        {
            Press(Key.Escape);
            Run(TimeSpan.FromSeconds(0.1));
        }
    }

    /// <summary>Declines the starter pack. It is offered at the start of the second run, after the rewards.</summary>
    public void LeaveStarterPack()
    {
        Until(static () => MainMenu.Instance is not null, "nobody comes in");
        // Packs that were left closed come when the league has answered, which may be after the menu.
        while (!IsOpen<PackDetailsPanel>())
        {
            LeaveRewards();
            Until(() => Universe.Store.Rewards.CurrentReward is not null || IsOpen<PackDetailsPanel>(), "no starter pack is offered");
        }
        Press(Key.Escape);
    }

    /// <summary>Presses the button with this text, as soon as that is possible.</summary>
    public void Press(string text)
    {
        Until(() => _screen.Control(text) is not null, $"“{text}” can't be pressed");
        Press(_screen.Control(text)!);
    }

    /// <summary>
    /// Presses the middle of an element, and holds it for this number of frames. Twice in a row is a double press; another element at the same spot
    /// is pressed a moment later, as a player would see it first.
    /// </summary>
    public void Press(Element target, int frames = 1)
    {
        WaitToBeHeard();
        Stage.LayOut();
        if (_pressed is var (last, pressed) && last != target && System.Numerics.Vector2.Distance(target.CanvasArea.Centre, Stage.Input.Pointer) < InputState.DoublePressReach)
            Run(pressed + InputState.DoublePressTime - Time.Real);
        System.Numerics.Vector2 at = Stage.ToPixels(target.CanvasArea.Centre);
        Stage.Input.PointerPressed(at.X, at.Y);
        for (; frames > 0; frames--)
            Step();
        Stage.Input.PointerReleased(at.X, at.Y);
        Step();
        _pressed = (target, Time.Real);
    }

    public void Press(Key key)
    {
        WaitToBeHeard();
        Stage.Input.KeyDown(key, KeyModifiers.None);
        Step();
    }

    /// <summary>Waits until a text that contains this is readable.</summary>
    public void Sees(string text) => Until(() => CanRead(text), $"nobody can read “{text}”");

    /// <summary>Whether a text that contains this is readable.</summary>
    public bool CanRead(string text) => _screen.Texts.Any(label => label.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>Whether a screen is open and nothing covers it.</summary>
    public bool IsOpen<T>() where T : Element => Open<T>() is not null;

    /// <summary>Waits until a screen is open and nothing covers it.</summary>
    public T Reaches<T>() where T : Element
    {
        Until(() => Open<T>() is not null, $"{typeof(T).Name} doesn't open");
        return Open<T>()!;
    }

    /// <summary>Changes the size of the window. It is drawn at a tenth of a player's resolution, because nobody looks at it.</summary>
    public void Resize(int width, int height)
    {
        _window.Resize(width, height);
        Step();
    }

    /// <summary>Minimises or restores the window.</summary>
    public void Minimise(bool isMinimised)
    {
        _window.IsMinimised = isMinimised;
        Step();
    }

    /// <summary>Switches a feature on or off while the game runs, as the league's operator.</summary>
    public void Switch(FeatureSwitch what, bool isOn)
    {
        _switches[$"{what}"] = isOn;
        InLeague(static league => league.Notify(OnlineSDK.Instance.ProfileId, "parameters", "SpaceParametersGroupUpdated", SpaceParameterGroupName.FeatureSwitches));
    }

    /// <summary>Makes the network normal, weak or unavailable.</summary>
    public static void SetNetwork(SimulatedNetwork network) => SystemUniverse.Instance.ConnectivityManager.Simulation = network;

    /// <summary>Lets time pass.</summary>
    public void Run(TimeSpan time)
    {
        for (TimeSpan end = Time.Real + time; Time.Real < end;)
            Step();
    }

    /// <summary>Lets time pass while the player only looks, with as few frames as a still window has.</summary>
    public void Rest(TimeSpan time)
    {
        for (TimeSpan end = Time.Real + time; Time.Real < end;)
            Step(_stillFrame);
    }

    /// <summary>Lets hours pass in which nobody is at the game, in as few frames as possible.</summary>
    public void StayAway(TimeSpan time)
    {
        for (TimeSpan end = Time.Real + time; Time.Real < end;)
            Step(_frameWhileAway);
    }

    /// <summary>Lets frames pass until a condition is met.</summary>
    public void Until(Func<bool> holds, string complaint)
    {
        TimeSpan now = Time.Real, end = now + _patience;
        long moved = Stopwatch.GetTimestamp();
        // The test may have changed elements since the last frame.
        Stage.LayOut();
        while (!holds())
        {
            if (Time.Real > now)
                (now, moved) = (Time.Real, Stopwatch.GetTimestamp());
            if (now > end || Stopwatch.GetElapsedTime(moved) > _realPatience)
                Assert.Fail($"After {(now - end + _patience).TotalSeconds:0} s {complaint}. {Describe()}");
            Step();
        }
    }

    /// <summary>The texts on the screen and the end of the log, for the message of a failed test.</summary>
    public string Describe() => $"On the screen: {string.Join(" | ", _screen.Texts.Select(label => label.Text))}\n{Log.Tail()}";

    /// <summary>
    /// Runs one frame. The clock stands still while the league or another thread works. That takes longer on a busy machine, and the game
    /// would otherwise take it for a slow league.
    /// </summary>
    public void Step() => Step(_frame);

    private void Step(TimeSpan frame)
    {
        bool waits = _traffic.IsBusy || _others.Work;
        Stage.Step(waits ? TimeSpan.Zero : frame);
        if (waits)
            Thread.Sleep(_glance);
    }

    public void Dispose()
    {
        Stage.Dispose();
        _window.Dispose();
        Task.Run(() => _league.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        _traffic.Dispose();
        Preferences.Reset();
        Statics.Reset();
        if (!_staysOnDisk)
            TestFolder.Delete(_folder);
    }

    /// <summary>What has opened by itself hears nothing for a moment, in which a player would read.</summary>
    private void WaitToBeHeard() => Until(() => Stage.Root.Find<FirstLook>() is null, "nothing hears a press");

    private void TakeOldLeague()
    {
        DateTime closed = new(2026, 3, 1, 13, 3, 0, DateTimeKind.Utc);
        Clock.Advance(closed - Clock.GetUtcNow().UtcDateTime);
        Directory.CreateDirectory(_options.Data);
        using FileStream packed = File.OpenRead(Path.Combine(AppContext.BaseDirectory, "Past", "league.db.gz"));
        using GZipStream unpacked = new(packed, CompressionMode.Decompress);
        using FileStream file = File.Create(Path.Combine(_options.Data, "league.db"));
        unpacked.CopyTo(file);
    }

    private void Open()
    {
        Preferences.Reset();
        Log = RecordingLogger.Start();
        // The window is drawn so small that texts are unreadable, so they aren't drawn at all.
        Stage = new Stage(_window, Clock) { LegiblePixels = 0 };
        _screen = new ScreenReader(Stage);
        SystemGameConfiguration.Elsewhere = Platform;
        Stage.Root.Children.Add(new BootFlowLoader(() => Task.FromResult(new FoundLeague(_league.Address, LeagueStarts.TryDequeue(out Task? start) ? start : Task.CompletedTask))));
    }

    private T? Open<T>() where T : Element => Stage.Root.FindAll<T>().FirstOrDefault(_screen.IsOpen);
}
