namespace Zarn.Chat;

/// <summary>What has just happened to some lines of the history, one below the other.</summary>
/// <param name="Kind">What it was.</param>
/// <param name="Index">The first of them: where it stands now, or stood before it went.</param>
/// <param name="Count">How many there are.</param>
public readonly record struct ChatChange(ChatChangeKind Kind, int Index, int Count);

public enum ChatChangeKind
{
    /// <summary>They are new.</summary>
    Added,

    /// <summary>They are gone.</summary>
    Removed,

    /// <summary>Something of them is different.</summary>
    Changed,
}
