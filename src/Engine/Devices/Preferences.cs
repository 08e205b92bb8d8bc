using System.Text.Json;

namespace Zarn.Engine.Devices;

/// <summary>
/// Small values by key that are kept until the next start. They are on disk within a second, and a crash can't damage them. When the
/// disk is full, they last as long as the program runs.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.json";
    private static readonly TimeSpan _writeAfter = TimeSpan.FromMilliseconds(300);
    private static readonly Lock _gate = new();
    private static readonly Lock _writing = new();
    private static Dictionary<string, string>? _values;
    private static Timer? _timer;
    private static bool _changed;

    /// <summary>A text, or the fallback when there is none.</summary>
    public static string GetText(string key, string fallback = "")
    {
        lock (_gate) return Values.GetValueOrDefault(key, fallback);
    }

    /// <summary>A whole number, or the fallback when there is none.</summary>
    public static int GetInt(string key, int fallback = 0)
    {
        lock (_gate)
            return int.TryParse(Values.GetValueOrDefault(key), System.Globalization.CultureInfo.InvariantCulture, out int value) ? value : fallback;
    }

    /// <summary>Whether the key has a value.</summary>
    public static bool Has(string key)
    {
        lock (_gate) return Values.ContainsKey(key);
    }

    /// <summary>Sets a text.</summary>
    public static void Set(string key, string value)
    {
        lock (_gate)
        {
            if (Values.TryGetValue(key, out string? old) && old == value)
                return;
            Values[key] = value;
            Changed();
        }
    }

    /// <summary>Sets a whole number.</summary>
    public static void Set(string key, int value) => Set(key, value.ToString(System.Globalization.CultureInfo.InvariantCulture));

    /// <summary>Deletes one value.</summary>
    public static void Delete(string key)
    {
        lock (_gate)
            if (Values.Remove(key))
                Changed();
    }

    /// <summary>Deletes all values, or all but a few. It is written as one change, so a crash can't leave only a part of them.</summary>
    /// <param name="isKept">Whether a value stays, by key and value.</param>
    public static void DeleteAllBut(Func<string, string, bool>? isKept = null)
    {
        lock (_gate)
        {
            foreach ((string key, string value) in Values)
                if (isKept?.Invoke(key, value) != true)
                    Values.Remove(key);
            Changed();
        }
    }

    /// <summary>Writes changes to disk now. Returns false when that fails.</summary>
    public static bool Flush()
    {
        lock (_writing)
        {
            byte[] bytes;
            lock (_gate)
            {
                if (!_changed)
                    return true;
                bytes = JsonSerializer.SerializeToUtf8Bytes(Values);
                _changed = false;
            }
            if (Folders.Replace(Path.Combine(Folders.Data, FileName), bytes))
                return true;
            lock (_gate) _changed = true;
            return false;
        }
    }

    /// <summary>Writes changes to disk, and reads the file again at the next use.</summary>
    public static void Reset()
    {
        Flush();
        lock (_gate) (_values, _changed) = (null, false);
    }

    private static Dictionary<string, string> Values => _values ??= Read();

    private static void Changed()
    {
        _changed = true;
        _timer ??= new Timer(static _ => Flush());
        _timer.Change(_writeAfter, Timeout.InfiniteTimeSpan);
    }

    private static Dictionary<string, string> Read()
    {
        string path = Path.Combine(Folders.Data, FileName);
        try
        {
            if (File.Exists(path) && JsonSerializer.Deserialize<Dictionary<string, string?>>(File.ReadAllBytes(path)) is { } kept)
                return new(kept.Where(static one => one.Value is not null)!);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            EngineLog.Warning($"The preferences can't be read, so the game starts without them: {error.Message}");
        }
        return [];
    }
}
