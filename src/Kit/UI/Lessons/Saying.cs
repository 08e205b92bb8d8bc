namespace Zarn.UI.Lessons;

/// <summary>What a <see cref="Guide"/> says at one moment, and what it speaks of.</summary>
/// <param name="Text">The sentence.</param>
/// <param name="Lit">
/// The pieces of the screens that stay bright. Screens make parts of themselves anew at any moment, so each is looked for again and
/// again; one that isn't there just now is nothing.
/// </param>
public sealed record Saying(TextData Text, params IReadOnlyList<Func<Element?>> Lit)
{
    /// <summary>A few words over it.</summary>
    public TextData Title { get; init; }

    /// <summary>Whether each of the bright pieces can be pressed, and not only the one that is marked.</summary>
    public bool AnyWillDo { get; init; }

    /// <summary>What the player is to do, where that needs saying.</summary>
    public TextData Action { get; init; }
}
