namespace Zarn.League.Football.Seasons;

/// <summary>A piece of league news. It is saved in this form.</summary>
public sealed record NewsItem
{
    public required int NewsId { get; init; }
    public required string Title { get; init; }
    public required string Content { get; init; }
    public required DateTime Updated { get; init; }

    /// <summary>A team's code, or empty.</summary>
    public required string Team { get; init; }

    /// <summary>The athlete it is about; empty when it is about a team.</summary>
    public Guid ZarnId { get; init; }
    public string Source { get; init; } = "Zarn League";
    public string Url { get; init; } = "";
    public string OriginalSource { get; init; } = "";
    public string OriginalSourceUrl { get; init; } = "";
}
