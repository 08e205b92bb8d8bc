namespace Zarn.Engine.Scenes;

/// <summary>
/// Holds the scene that the player is in. One takes the place of another behind a cover; the old one is gone before the new
/// one is built, so that the roots of both may be the same singleton. What must survive lies beside the host.
/// </summary>
public sealed class SceneHost : Element
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);

    private readonly Dictionary<string, (Func<Element> Build, ICover? Cover)> _scenes = [];
    private Task _latest = Task.CompletedTask;

    /// <summary>As large as the stage, without a scene.</summary>
    public SceneHost() => Place = Place.Fill();

    /// <summary>Raised with its name when a scene is gone.</summary>
    public event Action<string>? Ended;

    /// <summary>Raised with its name when the player sees a scene and can begin, while its cover still fades.</summary>
    public event Action<string>? Opened;

    /// <summary>The scene on the stage; empty between two and before the first.</summary>
    public string Current { get; private set; } = "";

    /// <summary>The one before it.</summary>
    public string Previous { get; private set; } = "";

    /// <summary>Names a scene. Without a cover it replaces the one before in a single frame.</summary>
    public void Add(string name, Func<Element> build, ICover? cover = null) => _scenes.Add(name, (build, cover));

    /// <summary>
    /// Opens a scene, after those that were asked for before. Ends when it is ready, while its cover still fades. Fails when it
    /// can't be built or doesn't get ready; then the stage is empty, and the cover goes all the same.
    /// </summary>
    public Task Load(string name, object? data = null)
    {
        (Func<Element> build, ICover? cover) = _scenes[name];
        return _latest = Load(_latest, name, build, cover, data);
    }

    private async Task Load(Task before, string name, Func<Element> build, ICover? cover, object? data)
    {
        // How the one before went is the business of whoever asked for it.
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
