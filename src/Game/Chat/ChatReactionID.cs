using System.Text;

namespace Zarn.Chat;

/// <summary>One of the 80 faces with which one can react to a message.</summary>
/// <param name="Value">Its index, from 0.</param>
public readonly record struct ChatReactionID(int Value)
{
    private const int First = 0x1F600, Count = 80;

    public static IReadOnlyList<ChatReactionID> All { get; } = [.. Enumerable.Range(0, Count).Select(static value => new ChatReactionID(value))];

    /// <summary>Whether there is a face with this index.</summary>
    public bool IsKnown => Value is >= 0 and < Count;

    /// <summary>The emoji as text.</summary>
    public string Emoji => new Rune(First + Value).ToString();

    /// <summary>Its name in reports, such as "U1F60A".</summary>
    public override string ToString() => $"U{First + Value:X}";
}
