using Zarn.Online;
using Zarn.UI.Notices;
using Zarn.UI.Pictures;

namespace Zarn.App;

/// <summary>
/// The root of the running game. It outlives every scene, makes the services, and leads the player from the logo to the main menu and
/// back again.
/// </summary>
public sealed partial class GameManager : UISingleton<GameManager>, IRestart, IEachFrame, IFixedStep
{
    private readonly FoundLeague _league;
    private GameplayUniverse? _universe;

    /// <param name="league">The league that the game plays in.</param>
    public GameManager(FoundLeague league)
    {
        _league = league;
        _flow = CreateFlow();
    }

    /// <summary>Raised with the new state before the game enters it.</summary>
    public event Action<EGameState>? OnGameStateChanged;

    /// <summary>The league that the game plays in.</summary>
    public static Uri LeagueAddress => Instance?._league.Address ?? throw new InvalidOperationException("There is no game yet.");

    /// <summary>Ends when the league can be played in.</summary>
    internal Task LeagueReady => _league.Ready;

    /// <summary>Tells the player when the connection is lost and when it is back.</summary>
    public ConnectionNotices ConnectionNotices =>
        field ??= new ConnectionNotices(SystemUniverse.Instance.ConnectivityManager.Connection);

    public EGameState CurrentState => _flow.Current;

    /// <summary>
    /// All that knows the player who plays or is about to sign in. Between two starts there is none: reading it then throws a cancellation, which
    /// ends whatever still runs for the previous player.
    /// </summary>
    internal GameplayUniverse Universe
    {
        get => _universe ?? throw new OperationCanceledException("Nobody plays.");
        set => _universe = value;
    }

    public void EachFrame()
    {
        WatchDogMarker.BeginFrame();
        _boot?.Update();
        OnlineSDK.Instance.Update(untouched: Time.Real - Stage.Current.Input.LastActivity);
    }

    public void FixedStep() => OnlineSDK.Instance.FixedUpdate();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this)
            return;
        SystemUniverse.Create();
        DebugSettings.Init();
        Logger.Instance.Settings = new LogSettings(SystemUniverse.Instance.Configuration.LogLevels);
        OnlineSDK.Create();
        RemoteSprites.FindFile = name => SystemUniverse.Instance.AssetFiles.Get(name, Stage.Current.Quitting);
    }

    protected override void OnStarted() => _flow.SwitchTo(EGameState.Boot);

    protected override void OnQuitting()
    {
        SystemUniverse.Instance.AssetDownload.Quit();
        if (CurrentState != EGameState.Shutdown)
            _flow.SwitchTo(EGameState.Shutdown);
    }
}
