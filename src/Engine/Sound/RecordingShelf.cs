using System.Collections.Concurrent;

namespace Zarn.Engine.Sound;

/// <summary>
/// The recordings of all sounds in a book. They are rendered on a thread of their own, those that have been requested first. Nothing
/// ever waits for a recording.
/// </summary>
/// <param name="first">The sounds that are needed as soon as the program has started.</param>
internal sealed class RecordingShelf(SoundBook book, IEnumerable<string> first)
{
    private readonly ConcurrentDictionary<string, Recording[]> _ready = new();
    private readonly ConcurrentQueue<string> _wanted = new(first);

    /// <summary>All takes of a sound, or a layer of the music; null until they are ready.</summary>
    public Recording[]? Find(string name)
    {
        if (_ready.TryGetValue(name, out Recording[]? takes))
            return takes;
        if (!_wanted.Contains(name))
            _wanted.Enqueue(name);
        return null;
    }

    /// <summary>Renders all recordings that are missing.</summary>
    public void Fill(CancellationToken stop)
    {
        IEnumerable<string> all = book.Sounds.Keys.Concat(book.Music.Layers.Keys);
        while (!stop.IsCancellationRequested && (_wanted.TryDequeue(out string? next) || (next = all.FirstOrDefault(name => !_ready.ContainsKey(name))) is not null))
            if (!_ready.ContainsKey(next))
                _ready[next] = Record(next);
    }

    private Recording[] Record(string name)
    {
        try
        {
            SoundRecipe recipe = book.Sounds.GetValueOrDefault(name) ?? book.Music.Play(book.Music.Layers[name]);
            return [.. recipe.Takes.Select((_, take) => Synthesizer.Render(book, recipe, take))];
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return [];
        }
    }
}
