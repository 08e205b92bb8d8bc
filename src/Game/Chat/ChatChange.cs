namespace Zarn.Chat;

/// <summary>What has just happened to consecutive lines of the history.</summary>
/// <param name="Kind">Whether they were added, removed or changed.</param>
/// <param name="Index">The index of the first of them; for removed lines, the one it had.</param>
/// <param name="Count">How many there are.</param>
public readonly record struct ChatChange(ChatChangeKind Kind, int Index, int Count);

public enum ChatChangeKind
{
    /// <summary>The lines are new.</summary>
    Added,

    /// <summary>The lines are gone.</summary>
    Removed,

    /// <summary>The lines look different.</summary>
    Changed,
}
