using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>A text with a caret and a selection, and the changes that keys make to them.</summary>
internal sealed class EditableText
{
    // Null for a text of which nothing is kept.
    private TextHistory? _history = new();
    private int _anchor;

    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>0 for no limit.</summary>
    public int MaxLength { get; set; }

    public bool HasLines { get; set; }

    public int SelectionStart => Math.Min(_anchor, Caret);

    public int SelectionEnd => Math.Max(_anchor, Caret);

    public bool HasSelection => _anchor != Caret;

    public string Selection => Text[SelectionStart..SelectionEnd];

    private TextState State => new(Text, Caret);

    /// <summary>Sets another text, with the caret at its end. The player can't undo that, nor what was typed before.</summary>
    public void Set(string text)
    {
        _history?.Clear();
        if (text != Text)
            GoTo(new TextState(text, text.Length));
    }

    /// <summary>Keeps no earlier text from now on, so that nothing can be undone.</summary>
    public void EndHistory() => _history = null;

    /// <returns>Whether there was a change to undo.</returns>
    public bool Undo() => GoTo(_history?.Undo(State));

    /// <returns>Whether there was a change to redo.</returns>
    public bool Redo() => GoTo(_history?.Redo(State));

    /// <summary>Moves the caret before a character. With <paramref name="select"/>, the selection is extended to there.</summary>
    public void MoveTo(int index, bool select = false)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!select)
            _anchor = Caret;
    }

    public void Select(int start, int end)
    {
        _anchor = Math.Clamp(start, 0, Text.Length);
        Caret = Math.Clamp(end, 0, Text.Length);
    }

    /// <summary>Replaces the selection by a text, or as much of it as fits.</summary>
    /// <returns>Whether the text has changed.</returns>
    public bool Insert(string text) => Replace(SelectionStart, SelectionEnd, Fit(Clean(text)));

    /// <summary>Deletes the selection or, without one, the text between the caret and a place.</summary>
    /// <returns>Whether the text has changed.</returns>
    public bool DeleteTo(int index) =>
        HasSelection ? Replace(SelectionStart, SelectionEnd, "") : Replace(Math.Min(index, Caret), Math.Max(index, Caret), "");

    public int PreviousCharacter(int index)
    {
        int previous = 0;
        for (int at = 0; at < index; at = NextCharacter(at))
            previous = at;
        return previous;
    }

    public int NextCharacter(int index) =>
        index >= Text.Length ? Text.Length : index + StringInfo.GetNextTextElementLength(Text.AsSpan(index));

    public int PreviousWord(int index)
    {
        while (index > 0 && !IsInWord(index - 1))
            index--;
        return WordStart(index);
    }

    public int NextWord(int index)
    {
        index = WordEnd(index);
        while (index < Text.Length && !IsInWord(index))
            index++;
        return index;
    }

    public int WordStart(int index)
    {
        while (index > 0 && IsInWord(index - 1))
            index--;
        return index;
    }

    public int WordEnd(int index)
    {
        while (index < Text.Length && IsInWord(index))
            index++;
        return index;
    }

    // An accent may be a character of its own, after its letter, as in the names of files on some systems.
    private bool IsInWord(int index)
    {
        while (index > 0 && char.GetUnicodeCategory(Text[index]) == UnicodeCategory.NonSpacingMark)
            index--;
        return char.IsLetterOrDigit(Text[index]);
    }

    private bool Replace(int start, int end, string text)
    {
        if (start == end && text.Length == 0)
            return false;
        TextState before = State;
        string removed = Text[start..end];
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(end));
        MoveTo(start + text.Length);
        _history?.Add(before, removed, text, State);
        return true;
    }

    private bool GoTo(TextState? state)
    {
        if (state is not { } other)
            return false;
        Text = other.Text;
        MoveTo(other.Caret);
        return true;
    }

    // Removes characters that can't be typed, because pasted text may hold them.
    private string Clean(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\u001F') && !text.Contains('\u007F', StringComparison.Ordinal))
            return text;
        text = text.Replace("\r\n", "\n", StringComparison.Ordinal).Replace('\r', '\n').Replace('\t', ' ');
        // A copied line often ends with its break, which would become a space that nobody sees in a password.
        if (!HasLines)
            text = text.Trim('\n').Replace('\n', ' ');
        return string.Concat(text.Where(c => c == '\n' || !char.IsControl(c)));
    }

    private string Fit(string text)
    {
        if (MaxLength == 0)
            return text;
        int room = Math.Max(0, MaxLength - Text.Length + SelectionEnd - SelectionStart);
        if (text.Length <= room)
            return text;
        int end = 0;
        while (end + StringInfo.GetNextTextElementLength(text.AsSpan(end)) is var next && next <= room)
            end = next;
        return text[..end];
    }
}
