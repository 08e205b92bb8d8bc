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

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Plays the real game in a real league, both inside the test, from the logo on: presses what the player presses and reads what the
/// player reads. The clock moves with the frames, so an hour takes no longer than its frames do.
/// </summary>
/// <remarks>
/// Begin and end it inside the test's method, and await nothing in between: the thread belongs to the frames. One at a time;
/// <see cref="Dispose"/> leaves nothing behind.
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
    private static readonly TimeSpan _frame = TimeSpan.FromMilliseconds(20), _stillFrame = TimeSpan.FromMilliseconds(100);

    private static readonly TimeSpan _glance = TimeSpan.FromMilliseconds(1), _leastStart = TimeSpan.FromMilliseconds(50);

    /// <summary>What a player would put up with, by the game's clock.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    /// <summary>The same by the clock on the wall, for a game that hangs.</summary>
    private static readonly TimeSpan _realPatience = TimeSpan.FromSeconds(60);

    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-play-").FullName;
    private readonly MemoryWindow _window = new(108, 192);
    private readonly LeagueTraffic _traffic = new();
    private readonly OtherThreads _others = new();
    private readonly LeagueOptions _options;
    private readonly Dictionary<string, bool> _switches;
    private LeagueServer _league;
    private ScreenReader _screen = null!;

    private Playthrough(Action<Playthrough>? trouble = null, Dictionary<string, bool>? switches = null, IStudio? studio = null, bool isUpgrade = false, PlatformSettings? platform = null)
    {
        Platform = platform;
        Folders.Data = Path.Combine(_folder, "client");
        // A week's popup would lie over the main menu whoever plays, and so would the gift below.
        _switches = switches ?? [];
        _switches.TryAdd(nameof(FeatureSwitch.FenwoldPopup), false);
        _options = new()
        {
            Data = Path.Combine(_folder, "league"),
            Time = Clock,
            Pace = isUpgrade ? Pace.Lively : Pace.Test,
            Switches = _switches,
            Studio = studio,
            // Here a minute passes in seconds, but the league counts what it is asked by the real time.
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

    /// <summary>All that knows the player who is here.</summary>
    public static GameplayUniverse Universe => GameManager.Instance!.Universe;

    /// <summary>Leads where the game's buttons lead, and has what its screens are given.</summary>
    public static MenuWays Ways => new(GameManager.Instance!);

    /// <summary>Where other machines find the league.</summary>
    public Uri Address => _league.Address;

    /// <summary>Where the player is from the next start on, and how the game is known there, when it isn't as the game's own settings say.</summary>
    public PlatformSettings? Platform { private get; set; }

    /// <summary>How the league gets ready for each of the game's next tries to find it. For others it plays already.</summary>
    public Queue<Task> LeagueStarts { get; } = [];

    /// <summary>What the game has logged.</summary>
    public RecordingLogger Log { get; private set; } = null!;

    /// <summary>Lets the league's answers go wrong, by a part of their address. For late ones there is <see cref="Delay"/>.</summary>
    public Disturbances League => _league.Disturbances;

    /// <summary>Starts the game for the first time on this machine.</summary>
    /// <param name="trouble">What is wrong with the league from the beginning.</param>
    /// <param name="switches">Feature switches that differ from the league's own.</param>
    /// <param name="studio">Draws for the community's feed, which has no pictures without it.</param>
    /// <param name="platform">Where the player is, when it isn't where the game's own settings say.</param>
    public static Playthrough Start(Action<Playthrough>? trouble = null, Dictionary<string, bool>? switches = null, IStudio? studio = null, PlatformSettings? platform = null) =>
        new(trouble, switches, studio, platform: platform);

    /// <summary>
    /// Starts with a league of an earlier version: on a Sunday in week 1, while an event of the player called "Veteran" is on and others are
    /// announced.
    /// </summary>
    public static Playthrough Upgrade() => new(isUpgrade: true);

    /// <summary>Ends the program and starts it again on the same machine.</summary>
    public void StartAgain()
    {
        Stage.Dispose();
        // The league still does what the game has asked for last. A real program takes longer to start.
        do
            Thread.Sleep(_leastStart);
        while (_others.Work);
        Open();
    }

    /// <summary>Stops the league and starts it again at the same address, with all that it had.</summary>
    public void RestartLeague()
    {
        string address = $"{_league.Address}";
        Task.Run(() => _league.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        _league = Task.Run(() => LeagueServer.Start(_options with { Listen = address })).GetAwaiter().GetResult();
    }

    /// <summary>How often the league was asked so far.</summary>
    public int Requests => _traffic.Requests;

    /// <summary>Lets the league answer so much later, by the game's clock.</summary>
    public void Delay(string route, TimeSpan by)
    {
        _traffic.Ignore(route);
        League.Delay(route, by);
    }

    /// <summary>Lets everything that the league says come over one thin line, by the game's clock.</summary>
    public void Slow(int bytesPerSecond)
    {
        _traffic.Ignore("");
        League.Slow("", bytesPerSecond);
    }

    /// <summary>Lets answers be "lost", "unreadable", "late" or "refused". All but the last have been done.</summary>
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

    /// <summary>Lays a file into the league's folder, which games fetch when they start.</summary>
    public void LayIntoLeague(string name, byte[] content)
    {
        string folder = Path.Combine(_options.Data, "assets");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name), content);
    }

    /// <summary>Does what only the league's makers can: <c>play.InLeague(league => league.Close(true))</c></summary>
    public void InLeague(Func<LeagueServer, Task> work) => Wait(Task.Run(() => work(_league)));

    /// <summary>An event of one game with a ranking that the player isn't in yet, for which free agents are enough.</summary>
    /// <param name="ahead">How long it is to be until its kick-off at least.</param>
    /// <param name="type">How hard it is.</param>
    public ZarnEvent NextEvent(TimeSpan ahead = default, ZarnEventType type = ZarnEventType.Rookie)
    {
        ZarnEvent? next = null;
        Until(() => (next = OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.FirstOrDefault(IsOpen)) is not null, "there is no such event");
        return next!;

        bool IsOpen(ZarnEvent one) =>
            one is { Games.Count: 1, EventStatus: EventStatus.Upcoming, Lineup: null } && one.Type == type && one.IsEventRegistrationAvailable()
            && TimeUtils.GetRemainingTime(one.GetNextGameSchedule()!.GameTimeUTC) > ahead;
    }

    /// <summary>Lets the player win an event, without watching its game unless he turns to it before the end.</summary>
    public void Win(ZarnEvent zarnEvent, Action? beforeEnd = null) => StarGame.Win(_league, zarnEvent, Wait, Stage.Step, beforeEnd);

    /// <summary>Lets frames pass until something is done.</summary>
    public void Wait(Task work)
    {
        Until(() => work.IsCompleted, "nobody does it");
        work.GetAwaiter().GetResult();
    }

    /// <summary>The same for a question, and what the answer was.</summary>
    public T Wait<T>(Task<T> question)
    {
        Wait((Task)question);
        return question.GetAwaiter().GetResult();
    }

    /// <summary>From the logo to the main menu, as a new player who agrees to nothing more than needed and has seen the first gifts.</summary>
    public void ComeIn()
    {
        Press("Accept necessary only");
        PlayAsGuest();
    }

    /// <summary>The same from where the game welcomes the player.</summary>
    public void PlayAsGuest()
    {
        Press("Play as guest");
        ChooseTeam();
        Reaches<MainMenu>();
        // Who has won something for the first time would be asked to keep it.
        LiteLocalStorageManager.SaveString("LinkPanelLastSeenDate", Time.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
    }

    /// <summary>Takes one of the two teams that play first, and the first pack.</summary>
    public void ChooseTeam()
    {
        PickTeam();
        LeaveFirstPack();
    }

    /// <summary>Looks at the first pack no longer than one must, unless it comes later.</summary>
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

    /// <summary>The same until the league is asked for the pack.</summary>
    public void PickTeam()
    {
        Press(Reaches<GameOfCards>());
        Press("Pick one for me");
        TeamConfirmation confirmation = Reaches<TeamConfirmation>();
        Until(() => confirmation.FindAll<Button>().Any(one => one.IsNextThing && Stage.Input.Reaches(one)), "the club can’t be chosen");
        Press(confirmation.FindAll<Button>().First(static one => one.IsNextThing));
    }

    /// <summary>Leaves every reward that is shown or waits, as fast as one can.</summary>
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

    /// <summary>Turns the starter pack away, with which the second run begins once there are no rewards to see.</summary>
    public void LeaveStarterPack()
    {
        Until(static () => MainMenu.Instance is not null, "nobody comes in");
        LeaveRewards();
        Reaches<PackDetailsPanel>();
        Press(Key.Escape);
    }

    /// <summary>Presses what says this, as soon as it can be pressed.</summary>
    public void Press(string text)
    {
        Until(() => _screen.Control(text) is not null, $"“{text}” can't be pressed");
        Press(_screen.Control(text)!);
    }

    /// <summary>Presses the middle of something that says nothing by itself, for so many frames.</summary>
    public void Press(Element target, int frames = 1)
    {
        Stage.LayOut();
        System.Numerics.Vector2 at = Stage.ToPixels(target.CanvasArea.Centre);
        Stage.Input.PointerPressed(at.X, at.Y);
        for (; frames > 0; frames--)
            Step();
        Stage.Input.PointerReleased(at.X, at.Y);
        Step();
    }

    /// <summary>Presses a key.</summary>
    public void Press(Key key)
    {
        Stage.Input.KeyDown(key, KeyModifiers.None);
        Step();
    }

    /// <summary>Waits until the player can read a text that contains this.</summary>
    public void Sees(string text) => Until(() => CanRead(text), $"nobody can read “{text}”");

    /// <summary>Whether the player can read a text that contains this.</summary>
    public bool CanRead(string text) => _screen.Texts.Any(label => label.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>Whether a screen is open with nothing over it.</summary>
    public bool IsOpen<T>() where T : Element => Open<T>() is not null;

    /// <summary>Waits until a screen is open with nothing over it.</summary>
    public T Reaches<T>() where T : Element
    {
        Until(() => Open<T>() is not null, $"{typeof(T).Name} doesn't open");
        return Open<T>()!;
    }

    /// <summary>Gives the window another shape. It is drawn small, since nobody looks at it: a tenth of what players have is enough.</summary>
    public void Resize(int width, int height)
    {
        _window.Resize(width, height);
        Step();
    }

    /// <summary>Draws only one of so many pictures, for whoever plays long and reads no more than texts.</summary>
    public void DrawOneIn(int pictures) => _window.DrawsOneIn = pictures;

    /// <summary>Minimises or restores the window.</summary>
    public void Minimise(bool isMinimised)
    {
        _window.IsMinimised = isMinimised;
        Step();
    }

    /// <summary>The league's operator switches something off or on while the game runs.</summary>
    public void Switch(FeatureSwitch what, bool isOn)
    {
        _switches[$"{what}"] = isOn;
        InLeague(static league => league.Notify(OnlineSDK.Instance.ProfileId, "parameters", "SpaceParametersGroupUpdated", SpaceParameterGroupName.FeatureSwitches));
    }

    /// <summary>Switches the network off or on, or makes it weak.</summary>
    public static void SetNetwork(SimulatedNetwork network) => SystemUniverse.Instance.ConnectivityManager.Simulation = network;

    /// <summary>Lets time pass.</summary>
    public void Run(TimeSpan time)
    {
        for (TimeSpan end = Time.Real + time; Time.Real < end;)
            Step();
    }

    /// <summary>Lets time pass in which the player only looks, with as few frames as a still window has.</summary>
    public void Rest(TimeSpan time)
    {
        for (TimeSpan end = Time.Real + time; Time.Real < end;)
            Step(_stillFrame);
    }

    /// <summary>Lets frames pass until something holds.</summary>
    public void Until(Func<bool> holds, string complaint)
    {
        TimeSpan end = Time.Real + _patience;
        long start = Stopwatch.GetTimestamp();
        // What the test itself has changed since the last frame isn't in its place yet.
        Stage.LayOut();
        while (!holds())
        {
            if (Time.Real > end || Stopwatch.GetElapsedTime(start) > _realPatience)
                Assert.Fail($"After {(Time.Real - end + _patience).TotalSeconds:0} s {complaint}. {Describe()}");
            Step();
        }
    }

    /// <summary>Where the game stands, for the message of a test that fails.</summary>
    public string Describe() => $"On the screen: {string.Join(" | ", _screen.Texts.Select(label => label.Text))}\n{Log.Tail()}";

    /// <summary>
    /// One frame. While the league or another thread works, the clock stands still: on a busy machine that takes as long as it takes,
    /// and the game would otherwise see a slow league.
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
        TestFolder.Delete(_folder);
    }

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
        // Nobody reads what is as small as that.
        Stage = new Stage(_window, Clock) { LegiblePixels = 0 };
        _screen = new ScreenReader(Stage);
        SystemGameConfiguration.Elsewhere = Platform;
        Stage.Root.Children.Add(new BootFlowLoader(() => Task.FromResult(new FoundLeague(_league.Address, LeagueStarts.TryDequeue(out Task? start) ? start : Task.CompletedTask))));
    }

    private T? Open<T>() where T : Element => Stage.Root.FindAll<T>().FirstOrDefault(_screen.IsOpen);
}
