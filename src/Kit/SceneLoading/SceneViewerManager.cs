using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Scenes;
using Zarn.Localisation;
using Zarn.UI.Overlays;

namespace Zarn.SceneLoading;

/// <summary>Leads the player from scene to scene behind the loading screen.</summary>
public sealed class SceneViewerManager : Singleton<SceneViewerManager>
{
    private static readonly TextData[] _lines =
        [Texts.Loading_OpeningTheGates, Texts.Loading_PaintingTheLines, Texts.Loading_WarmingUpTheKickers, Texts.Loading_LightingTheBowl];

    private readonly SceneHost _host = new();
    private readonly StadiumLoadingScreen _loadingScreen = new() { FadeDuration = Engine.Motion.Motions.Screen.Seconds };

    static SceneViewerManager() => Statics.OnReset(() => (OnViewChanged, IsVerticalView) = (null, true));

    public SceneViewerManager()
    {
        Cover cover = new(this);
        foreach (Scenes scene in Enum.GetValues<Scenes>())
            _host.Add($"{scene}", () => Build(scene), scene == Scenes.Logout ? null : cover);
        _host.Opened += name => Guard.Raise(OnSceneOpened, Enum.Parse<Scenes>(name));
        Stage.Current.Root.Children.Add(_host);
        _host.SendToBack();
    }

    /// <summary>Raised when the game centre turns between its upright and its wide layout.</summary>
    public static event Action<bool>? OnViewChanged;

    /// <summary>Whether the game centre is upright.</summary>
    public static bool IsVerticalView { get; private set; } = true;

    /// <summary>Makes the screen of a scene. Whoever starts the game knows them all.</summary>
    public Func<Scenes, Element> Build { get; set; } = static scene => throw new NotSupportedException($"Nobody has said what {scene} looks like.");

    /// <summary>Raised when the player sees a scene and can begin.</summary>
    public event Action<Scenes>? OnSceneOpened;

    /// <summary>Where the player came from.</summary>
    public Scenes PreviousScene => Enum.TryParse(_host.Previous, out Scenes scene) ? scene : Scenes.DeveloperLogin;

    /// <summary>How much of a long way is done, from 0 to 1.</summary>
    public float Progress { set => _loadingScreen.Progress = value; }

    public static void NotifyOnViewChanged(bool isVertical)
    {
        IsVerticalView = isVertical;
        Guard.Raise(OnViewChanged, isVertical);
    }

    /// <summary>Covers everything when the game begins, in place of the loading screen. The first scene comes straight from behind it.</summary>
    public ICover? Logo { get; set; }

    /// <summary>Opens a scene. Ends when it is ready, while the loading screen still fades; fails when it can't be opened.</summary>
    public Task LoadScene(Scenes scene, object? data = null) => _host.Load($"{scene}", data);

    /// <summary>Covers the screen until the next scene is ready.</summary>
    public Task ShowLoadingScreen()
    {
        if (!_loadingScreen.IsActive)
        {
            _loadingScreen.Progress = 0;
            _loadingScreen.Line = _lines[Random.Shared.Next(_lines.Length)];
        }
        return _loadingScreen.FadeIn();
    }

    private sealed class Cover(SceneViewerManager scenes) : ICover
    {
        public Task FadeIn() => scenes.Logo?.FadeIn() ?? scenes.ShowLoadingScreen();

        public Task FadeOut() => Task.WhenAll(scenes.Logo?.FadeOut() ?? Task.CompletedTask, scenes._loadingScreen.FadeOut());
    }
}
