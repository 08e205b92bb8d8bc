using System.Globalization;

namespace Zarn.SportsData.Statistics;

/// <summary>A manager's record in events.</summary>
public sealed record ProfileStats
{
    private const string Events = "CompletedEventSum", Rank = "RankMin", Latest = "TotalScoreLatest", Total = "TotalScoreSum", Top = "TotalScoreMax";
    private const string CrunchTime = "CrunchtimeScoreSum", TopCrunchTime = "CrunchtimeScoreMax";
    private const string Bronze = "BronzeTargetSum", Silver = "SilverTargetSum", Gold = "GoldTargetSum";

    /// <summary>The names of the statistics from which it is made.</summary>
    public static IReadOnlyList<string> Names { get; } = [Events, Rank, Latest, Total, Top, CrunchTime, TopCrunchTime, Bronze, Silver, Gold];

    public int CompletedEvents { get; private init; }

    /// <summary>The best place ever; 0 before the first event.</summary>
    public int TopRank { get; private init; }

    public double LatestScore { get; private init; }

    public double TopScore { get; private init; }

    /// <summary>The most points in the last quarter and overtime of a single event.</summary>
    public double TopCrunchtimeScore { get; private init; }

    /// <summary>The average points in the last quarter and overtime.</summary>
    public double AvgCrunchtimeScore { get; private init; }

    /// <summary>The share of these points in all points, in percent.</summary>
    public double CrunchtimeRatio { get; private init; }

    public int CompletedBronzeScoreTarget { get; private init; }

    public int CompletedSilverScoreTarget { get; private init; }

    public int CompletedGoldScoreTarget { get; private init; }

    /// <summary>Makes the record from the platform's statistics. Missing ones count as 0.</summary>
    public static ProfileStats Of(PlayerStats stats)
    {
        double total = Number(Total), crunchTime = Number(CrunchTime);
        int events = (int)Number(Events);
        return new ProfileStats
        {
            CompletedEvents = events,
            TopRank = (int)Number(Rank),
            LatestScore = Number(Latest),
            TopScore = Number(Top),
            TopCrunchtimeScore = Number(TopCrunchTime),
            AvgCrunchtimeScore = events > 0 ? Math.Round(crunchTime / events, 2) : 0,
            CrunchtimeRatio = total > 0 ? Math.Round(crunchTime / total * 100, 2) : 0,
            CompletedBronzeScoreTarget = (int)Number(Bronze),
            CompletedSilverScoreTarget = (int)Number(Silver),
            CompletedGoldScoreTarget = (int)Number(Gold),
        };

        double Number(string name) =>
            double.TryParse(stats.Stats.GetValueOrDefault(name)?.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? value : 0;
    }
}
