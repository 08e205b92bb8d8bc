namespace Zarn.Community.Feed;

/// <summary>Which posts the player wants: their language, authors and subjects. With nothing chosen, all posts are shown.</summary>
public sealed record CommunityOptions
{
    private static readonly IReadOnlySet<Choice> _nothing = new HashSet<Choice>();

    public enum Type
    {
        Author = 0,
        Tag = 1,
    }

    public string Language { get; init; } = "";

    /// <summary>The authors and subjects that the league offers to choose from.</summary>
    public IReadOnlySet<Choice> Offered { get; init; } = _nothing;

    public IReadOnlySet<Choice> Chosen { get; init; } = _nothing;

    /// <summary>Whether both ask for the same posts, so that pages of one continue those of the other.</summary>
    public bool AskForTheSame(CommunityOptions other) => Language == other.Language && Chosen.SetEquals(other.Chosen);

    /// <summary>An author or a subject by which posts can be chosen.</summary>
    public readonly record struct Choice(Type Type, string Value);
}
