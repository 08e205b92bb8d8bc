using SkiaSharp;
using Zarn.Engine.Pictures;

namespace Zarn.UI.Pictures;

/// <summary>
/// Loads the league's pictures of things that the game otherwise draws: athletes, events, avatars. Each is loaded and decoded only once,
/// however many elements ask for it. Main thread only.
/// </summary>
public static class RemoteSprites
{
    private const int MostKept = 300;

    private static readonly TimeSpan _pauseAfterFailure = TimeSpan.FromSeconds(30);

    private static readonly Task<string?> _noFile = Task.FromResult<string?>(null);

    private static readonly Dictionary<string, string> _files = [];
    private static readonly Dictionary<string, Task<string?>> _fetching = [];
    private static readonly Dictionary<string, Sprite> _loaded = [];
    private static readonly Dictionary<string, Task<Sprite?>> _loading = [];
    private static readonly Dictionary<string, TimeSpan> _failures = [];

    static RemoteSprites() => Statics.OnReset(() =>
    {
        _files.Clear();
        _fetching.Clear();
        _loaded.Clear();
        _loading.Clear();
        _failures.Clear();
        FindFile = FindNothing;
    });

    /// <summary>Loads the file of a picture by its name, and returns its path; null if the league has none.</summary>
    public static Func<string, Task<string?>> FindFile { get; set; } = FindNothing;

    /// <summary>The path of a picture's file if it was loaded already; null otherwise.</summary>
    public static string? FindPath(string name) => _files.GetValueOrDefault(name);

    /// <summary>Loads the file of a picture for drawings that read it themselves, and returns its path; null if there is none.</summary>
    public static Task<string?> FetchFile(string name)
    {
        if (FindPath(name) is { } path)
            return Task.FromResult<string?>(path);
        if (_fetching.TryGetValue(name, out Task<string?>? running))
            return running;
        if (string.IsNullOrWhiteSpace(name) || HasJustFailed(name))
            return _noFile;
        Task<string?> fetching = Fetch(name);
        if (!fetching.IsCompleted)
            _fetching[name] = fetching;
        return fetching;
    }

    /// <summary>A picture that was loaded already; null otherwise.</summary>
    public static Sprite? Find(string name) => _loaded.GetValueOrDefault(name);

    /// <summary>Loads a picture by its name; null if the league has none or can't be reached. A later call then tries again.</summary>
    public static Task<Sprite?> LoadSpriteAsset(string name)
    {
        if (string.IsNullOrWhiteSpace(name))
            return Task.FromResult<Sprite?>(null);
        if (Find(name) is { } sprite)
            return Task.FromResult<Sprite?>(sprite);
        if (_loading.TryGetValue(name, out Task<Sprite?>? running))
            return running;
        if (HasJustFailed(name))
            return Task.FromResult<Sprite?>(null);
        Task<Sprite?> loading = Load(name);
        if (!loading.IsCompleted)
            _loading[name] = loading;
        return loading;
    }

    private static bool HasJustFailed(string name) => _failures.TryGetValue(name, out TimeSpan failed) && Time.Real - failed < _pauseAfterFailure;

    private static async Task<string?> Fetch(string name)
    {
        string? path = await FindFile($"{name}.png");
        _fetching.Remove(name);
        if (path is null)
        {
            _failures[name] = Time.Real;
            return null;
        }
        _files[name] = path;
        using SKCodec? picture = SKCodec.Create(path);
        if (picture is null)
            Logger.WarningAll(LogCategory.Core, "{0} is no picture, so the game's own drawing is shown", name);
        return path;
    }

    private static async Task<Sprite?> Load(string name)
    {
        Sprite? sprite = null;
        try
        {
            if (await FetchFile(name) is { } path)
                sprite = await Task.Run(() => BitmapSprite.Decode(File.ReadAllBytes(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningAll(LogCategory.Core, "Can't read the picture {0}: {1}", name, error.Message);
        }
        _loading.Remove(name);
        if (sprite is null)
            _failures[name] = Time.Real;
        else
        {
            // Elements hold their pictures themselves, so forgetting one only means that the next element has to load it again.
            if (_loaded.Count >= MostKept)
                _loaded.Clear();
            _loaded[name] = sprite;
        }
        return sprite;
    }

    private static Task<string?> FindNothing(string name) => Task.FromResult<string?>(null);
}
