using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>
/// What a typed text was before each change, so that changes can be undone and redone. Keys that were pressed one after the other count
/// as one change up to the next word.
/// </summary>
internal sealed class TextHistory
{
    private readonly Stack<TextState> _earlier = [], _later = [];
    private (TextState After, bool Adds, bool InWord) _lastKey;

    /// <summary>Notes that a part of the text was replaced by another one. Either may be empty.</summary>
    public void Add(TextState before, string removed, string added, TextState after)
    {
        bool adds = added.Length > 0, replaces = adds && removed.Length > 0;
        string changed = adds ? added : removed;
        bool isKey = StringInfo.GetNextTextElementLength(changed) == changed.Length, inWord = char.IsLetterOrDigit(changed[0]);
        bool goesOn = isKey && !replaces && _lastKey.After == before && _lastKey.Adds == adds;
        if (!goesOn || (inWord && !_lastKey.InWord))
            _earlier.Push(before);
        _later.Clear();
        _lastKey = isKey ? (after, adds, inWord) : default;
    }

    /// <summary>The text before the last change; null when there was none.</summary>
    public TextState? Undo(TextState now) => Step(_earlier, _later, now);

    /// <summary>The text before the last undo; null when there was none, or the text was changed since.</summary>
    public TextState? Redo(TextState now) => Step(_later, _earlier, now);

    public void Clear()
    {
        _earlier.Clear();
        _later.Clear();
        _lastKey = default;
    }

    private TextState? Step(Stack<TextState> from, Stack<TextState> to, TextState now)
    {
        if (!from.TryPop(out TextState state))
            return null;
        to.Push(now);
        _lastKey = default;
        return state;
    }
}

/// <summary>A text and the place of the caret in it.</summary>
internal readonly record struct TextState(string Text, int Caret);
