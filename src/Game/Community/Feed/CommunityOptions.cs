namespace Zarn.Community.Feed;

/// <summary>Which posts the player wants: in which language, and by what they are chosen. With nothing chosen there are all.</summary>
public sealed record CommunityOptions
{
    private static readonly IReadOnlySet<Choice> _nothing = new HashSet<Choice>();

    public enum Type
    {
        Author = 0,
        Tag = 1,
    }

    public string Language { get; init; } = "";

    /// <summary>What the league knows posts by.</summary>
    public IReadOnlySet<Choice> Offered { get; init; } = _nothing;

    public IReadOnlySet<Choice> Chosen { get; init; } = _nothing;

    /// <summary>Whether posts that were told for the one continue those of the other.</summary>
    public bool AskForTheSame(CommunityOptions other) => Language == other.Language && Chosen.SetEquals(other.Chosen);

    /// <summary>Posts of one author or about one subject.</summary>
    public readonly record struct Choice(Type Type, string Value);
}
