namespace Zarn.League.Football.Seasons;

/// <summary>A piece of league news. Kept as it stands here.</summary>
public sealed record NewsItem
{
    public required int NewsId { get; init; }
    public required string Title { get; init; }
    public required string Content { get; init; }
    public required DateTime Updated { get; init; }

    /// <summary>Team code, or empty.</summary>
    public required string Team { get; init; }

    /// <summary>Whom it is about; empty when it is about a team.</summary>
    public Guid ZarnId { get; init; }
    public string Source { get; init; } = "Zarn League";
    public string Url { get; init; } = "";
    public string OriginalSource { get; init; } = "";
    public string OriginalSourceUrl { get; init; } = "";
}
