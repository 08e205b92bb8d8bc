/*
 * Looks up glyph runs in two generations under one lock, and puts a run found in the previous one
 * into the current one again, so that only runs left unused drop out when the generations change.
 */
namespace Zarn.Engine.Text;

/// <summary>Caches the glyphs of texts. Those that haven't been used for two generations are removed.</summary>
internal sealed class RunCache
{
    private const int GenerationSize = 1024;

    private readonly Lock _gate = new();
    private Dictionary<string, GlyphRun> _current = [];
    private Dictionary<string, GlyphRun> _previous = [];

    public GlyphRun? Find(ReadOnlySpan<char> text)
    {
        lock (_gate)
        {
            if (_current.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out GlyphRun? run))
                return run;
            if (_previous.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out string? key, out run))
                Keep(key, run);
            return run;
        }
    }

    public void Add(ReadOnlySpan<char> text, GlyphRun run)
    {
        lock (_gate)
            Keep(text.ToString(), run);
    }

    private void Keep(string text, GlyphRun run)
    {
        // The full generation becomes the previous one and the one before it is dropped, so at
        // most 2048 entries are held.
        if (_current.Count >= GenerationSize)
            (_current, _previous) = ([], _current);
        _current[text] = run;
    }
}
