using Zarn.Engine.Scenes;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.SceneLoading;

/// <summary>Switches between the scenes, whose screens move up in front of the stadium.</summary>
public sealed class SceneViewerManager : Singleton<SceneViewerManager>
{
    private static readonly TextData[] _lines =
        [Texts.Loading_OpeningTheGates, Texts.Loading_PaintingTheLines, Texts.Loading_WarmingUpTheKickers, Texts.Loading_LightingTheBowl];

    private readonly SceneHost _host = new();
    private readonly HomeStadium _stadium = new();
    private readonly ScreenLift _lift;

    static SceneViewerManager() => Statics.OnReset(static () => (OnViewChanged, IsVerticalView) = (null, true));

    public SceneViewerManager()
    {
        _lift = new ScreenLift(_host, _stadium);
        foreach (Scenes scene in Enum.GetValues<Scenes>())
            _host.Add($"{scene}", () => Make(scene), scene == Scenes.Logout ? null : _lift);
        _host.Opened += name => Guard.Raise(OnSceneOpened, Enum.Parse<Scenes>(name));
        Stage.Current.Root.Children.Insert(0, _lift);
        Stage.Current.Root.Children.Insert(0, _stadium);
    }

    /// <summary>Raised with false when a game's field fills the page, and with true when it goes.</summary>
    public static event Action<bool>? OnViewChanged;

    /// <summary>Whether no field fills the page.</summary>
    public static bool IsVerticalView { get; private set; } = true;

    /// <summary>Makes the screen of a scene. The game's start sets it.</summary>
    public Func<Scenes, Element> Build { get; set; } = static scene => throw new NotSupportedException($"Nobody has said what {scene} looks like.");

    /// <summary>Raised when a scene is visible and can be used.</summary>
    public event Action<Scenes>? OnSceneOpened;

    /// <summary>The scene before this one.</summary>
    public Scenes PreviousScene => Enum.TryParse(_host.Previous, out Scenes scene) ? scene : Scenes.DeveloperLogin;

    /// <summary>Completes when the screen stands still, in its place or out of sight.</summary>
    public Task Arrival => _lift.Arrival();

    /// <summary>The progress of loading, from 0 to 1.</summary>
    public float Progress { get => _stadium.Progress; set => _stadium.Progress = value; }

    /// <summary>Tells whether a field fills the page. Only its own page calls this.</summary>
    public static void NotifyOnViewChanged(bool isVertical)
    {
        IsVerticalView = isVertical;
        Guard.Raise(OnViewChanged, isVertical);
    }

    /// <summary>Called when the window has just opened: turns on the lights until a scene is ready.</summary>
    public void Begin()
    {
        _stadium.ComesWhenReady = true;
        _stadium.TurnOn();
        Explain();
    }

    /// <summary>Opens a scene. Completes when it is ready, while it still moves up; fails if it can't be opened.</summary>
    public Task LoadScene(Scenes scene, object? data = null) => _host.Load($"{scene}", data);

    /// <summary>Moves the screen down until the next scene is ready.</summary>
    public Task ShowLoadingScreen()
    {
        bool wasDown = _lift.IsDown;
        Task down = _lift.FadeIn();
        if (!wasDown)
            Explain();
        return down;
    }

    private void Explain() => _stadium.Explain(_lines[Random.Shared.Next(_lines.Length)]);

    private Element Make(Scenes scene)
    {
        Toast.CloseWays();
        _lift.ShowsStadium = scene is Scenes.Login or Scenes.FtueWelcome or Scenes.Ftue or Scenes.TrackingConsent or Scenes.Logout;
        _lift.HasColumn = scene is Scenes.Login or Scenes.FtueWelcome or Scenes.TrackingConsent or Scenes.Events or Scenes.Ftue;
        _stadium.HasTunnel = scene == Scenes.FtueWelcome;
        return Build(scene);
    }
}
