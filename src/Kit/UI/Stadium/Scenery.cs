using System.Collections.Concurrent;
using Zarn.Engine.Devices;
using Zarn.Engine.Pictures;

namespace Zarn.UI.Stadium;

/// <summary>A large painted picture of the stadium. A wide window shows more of it on both sides.</summary>
public sealed class Scenery : Image
{
    private const float WidestCanvas = 1440;

    private static readonly ConcurrentDictionary<string, Task<BitmapSprite?>> _kept = new();

    private readonly bool _isKept;

    static Scenery() => Statics.OnReset(static () => _kept.Clear());

    /// <summary>Shows a picture by its name in the content folder.</summary>
    public Scenery(string name)
    {
        _isKept = _kept.TryGetValue(name, out Task<BitmapSprite?>? kept);
        if (!_isKept)
            Sprite = Read(name);
        else if (kept!.IsCompleted)
            Sprite = kept.Result;
        else
            Forget(Await(kept));
        Place = Place.TopCentre(0, WidestCanvas);
    }

    /// <summary>Loads a picture in the background and keeps it for the whole run, because it is needed often.</summary>
    public static void Keep(string name) => _kept.GetOrAdd(name, static name => Task.Run(() => Read(name)));

    protected override void OnDestroyed()
    {
        if (!_isKept)
            Sprite?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>Shows the picture when it is loaded, so that the window needn't wait for it to open.</summary>
    private async Task Await(Task<BitmapSprite?> kept) => Sprite = await kept;

    private static BitmapSprite? Read(string name)
    {
        try
        {
            // All names are compared here, because systems treat the letter case of a pattern differently.
            string[] files = Directory.GetFiles(Path.Combine(Folders.Content, "scenes"));
            string file = Array.Find(files, file => Path.GetFileNameWithoutExtension(file) == name) ?? throw new FileNotFoundException($"There is no {name}.");
            return BitmapSprite.Decode(File.ReadAllBytes(file));
        }
        catch (IOException error)
        {
            Logger.WarningLocal(LogCategory.Core, "The scene {0} is missing: {1}", name, error.Message);
            return null;
        }
    }
}
