using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>A text with a caret and a selection, and the changes that keys make to them.</summary>
internal sealed class EditableText
{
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

    /// <summary>Sets another text, with the caret at its end.</summary>
    public void Set(string text)
    {
        Text = text;
        MoveTo(text.Length);
    }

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
    public bool Insert(string text)
    {
        string fitting = Fit(Clean(text));
        if (fitting.Length == 0 && !HasSelection)
            return false;
        int start = SelectionStart;
        Text = string.Concat(Text.AsSpan(0, start), fitting, Text.AsSpan(SelectionEnd));
        MoveTo(start + fitting.Length);
        return true;
    }

    /// <summary>Deletes the selection or, without one, the text between the caret and a place.</summary>
    /// <returns>Whether the text has changed.</returns>
    public bool DeleteTo(int index)
    {
        if (!HasSelection)
            MoveTo(index, select: true);
        return HasSelection && Insert("");
    }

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
        while (index > 0 && !char.IsLetterOrDigit(Text[index - 1]))
            index--;
        return WordStart(index);
    }

    public int NextWord(int index)
    {
        index = WordEnd(index);
        while (index < Text.Length && !char.IsLetterOrDigit(Text[index]))
            index++;
        return index;
    }

    public int WordStart(int index)
    {
        while (index > 0 && char.IsLetterOrDigit(Text[index - 1]))
            index--;
        return index;
    }

    public int WordEnd(int index)
    {
        while (index < Text.Length && char.IsLetterOrDigit(Text[index]))
            index++;
        return index;
    }

    // Removes characters that can't be typed, because pasted text may hold them.
    private string Clean(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\u001F') && !text.Contains('\u007F', StringComparison.Ordinal))
            return text;
        text = text.Replace("\r\n", "\n", StringComparison.Ordinal).Replace('\r', '\n').Replace('\t', ' ');
        if (!HasLines)
            text = text.Replace('\n', ' ');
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
