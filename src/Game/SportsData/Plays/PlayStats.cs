namespace Zarn.SportsData.Plays;

/// <summary>One line of the feed's statistics: what an athlete did in the play and for how many yards.</summary>
public sealed class PlayStats
{
    public StatType Type { get; set; }

    /// <summary>The athlete's team.</summary>
    public TeamId Team { get; set; }

    /// <summary>The athlete's id; all zeros when the line is about the whole team.</summary>
    public Guid AthleteId { get; set; }
    public string? UniformNumber { get; set; }
    public string? PlayerName { get; set; }
    public int Yards { get; set; }
}
