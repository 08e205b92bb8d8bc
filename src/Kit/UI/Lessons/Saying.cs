namespace Zarn.UI.Lessons;

/// <summary>One text of a <see cref="Guide"/>, with the pieces that it explains.</summary>
/// <param name="Text">The sentence.</param>
/// <param name="Lit">
/// Finds the pieces of the screens that stay bright. They are searched for again and again, because screens replace their parts at any
/// time. A piece that can't be found is left out.
/// </param>
public sealed record Saying(TextData Text, params IReadOnlyList<Func<Element?>> Lit)
{
    /// <summary>A short title above the text.</summary>
    public TextData Title { get; init; }

    /// <summary>Which of the bright pieces can be pressed besides the marked one, if any.</summary>
    public Predicate<Element>? OrPress { get; init; }

    /// <summary>What the player has to do, if the text doesn't say it.</summary>
    public TextData Action { get; init; }
}
