namespace Zarn.Engine.Scenes;

/// <summary>
/// Holds the current scene. One scene replaces another behind a cover. The old one is destroyed before the new one is built, so that
/// both can have the same singleton as root. Elements that must survive a change of scenes are put beside the host.
/// </summary>
public sealed class SceneHost : Element
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);

    private readonly Dictionary<string, (Func<Element> Build, ICover? Cover)> _scenes = [];
    private Task _latest = Task.CompletedTask;

    /// <summary>An empty host, as large as the stage.</summary>
    public SceneHost() => Place = Place.Fill();

    /// <summary>Raised with the scene's name when a scene has been destroyed.</summary>
    public event Action<string>? Ended;

    /// <summary>Raised with the scene's name when a scene is shown and takes input, while its cover still fades.</summary>
    public event Action<string>? Opened;

    /// <summary>The name of the current scene; empty while scenes change and before the first one.</summary>
    public string Current { get; private set; } = "";

    /// <summary>The name of the scene before the current one.</summary>
    public string Previous { get; private set; } = "";

    /// <summary>Registers a scene under a name. Without a cover it replaces the scene before it within one frame.</summary>
    public void Add(string name, Func<Element> build, ICover? cover = null) => _scenes.Add(name, (build, cover));

    /// <summary>
    /// Opens a scene, after all that were requested earlier. Ends when the scene is ready, while its cover still fades. Fails when the
    /// scene can't be built or doesn't get ready in time; then the stage is empty, and the cover goes away too.
    /// </summary>
    public Task Load(string name, object? data = null)
    {
        (Func<Element> build, ICover? cover) = _scenes[name];
        return _latest = Load(_latest, name, build, cover, data);
    }

    private async Task Load(Task before, string name, Func<Element> build, ICover? cover, object? data)
    {
        // If the scene before failed, the code that requested it has been told.
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (cover is not null)
            await cover.FadeIn();
        try
        {
            Clear();
            await Open(name, build, data);
        }
        catch
        {
            Clear();
            throw;
        }
        finally
        {
            Background.Observe(Uncover(name, cover));
        }
    }

    private async Task Open(string name, Func<Element> build, object? data)
    {
        Element root = build();
        Current = name;
        Children.Add(root);
        if (root is not ISceneRoot scene)
            return;
        scene.Receive(data);
        TimeSpan deadline = Time.Real + _patience;
        while (!scene.IsReady)
        {
            await Wait.Frame.Or(Gone);
            if (!root.Exists)
                throw new InvalidOperationException($"The scene {name} ended before it was ready.");
            if (Time.Real > deadline)
                throw new TimeoutException($"The scene {name} didn't get ready.");
        }
    }

    private async Task Uncover(string name, ICover? cover)
    {
        Task uncovering = cover?.FadeOut() ?? Task.CompletedTask;
        await Wait.EndOfFrame;
        if (Current == name)
            Guard.Raise(Opened, name);
        await uncovering;
    }

    private void Clear()
    {
        Children.Clear();
        if (Current.Length == 0)
            return;
        (Previous, Current) = (Current, "");
        Guard.Raise(Ended, Previous);
    }
}
