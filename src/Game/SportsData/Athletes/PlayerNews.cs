namespace Zarn.SportsData.Athletes;

/// <summary>A piece of news about an athlete or the league.</summary>
public sealed record PlayerNews
{
    public int NewsId { get; init; }

    /// <summary>The publisher.</summary>
    public string Source { get; init; } = "";

    public DateTime Updated { get; init; }

    public string Title { get; init; } = "";

    public string Content { get; init; } = "";

    public string Url { get; init; } = "";

    /// <summary>The team's code; empty for news of the whole league.</summary>
    public string Team { get; init; } = "";

    /// <summary>The athlete's id.</summary>
    public Guid ZarnId { get; init; }

    /// <summary>The publisher that had it first.</summary>
    public string OriginalSource { get; init; } = "";

    public string OriginalSourceUrl { get; init; } = "";
}

/// <summary>News, the newest first.</summary>
public sealed record PlayerNewsList
{
    public List<PlayerNews> News { get; init; } = [];
}
