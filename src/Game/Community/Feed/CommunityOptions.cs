namespace Zarn.Community.Feed;

/// <summary>By what posts can be chosen, and what is chosen. With nothing chosen there are all.</summary>
public sealed class CommunityOptions
{
    private readonly HashSet<Choice> _offered, _chosen;

    /// <param name="offered">What the league knows posts by.</param>
    /// <param name="chosen">What the player wants; what isn't offered any more is left out.</param>
    public CommunityOptions(IEnumerable<Choice> offered, IEnumerable<Choice> chosen)
    {
        _offered = [.. offered];
        _chosen = [.. chosen.Where(_offered.Contains)];
    }

    public enum Type
    {
        Author = 0,
        Tag = 1,
    }

    public IReadOnlySet<Choice> Offered => _offered;

    public IReadOnlySet<Choice> Chosen => _chosen;

    /// <summary>Those that have to do with one author or one subject.</summary>
    public readonly record struct Choice(Type Type, string Value);
}
