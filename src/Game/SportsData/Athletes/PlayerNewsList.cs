namespace Zarn.SportsData.Athletes;

/// <summary>News, the newest first.</summary>
public sealed record PlayerNewsList
{
    public List<PlayerNews> News { get; init; } = [];
}
