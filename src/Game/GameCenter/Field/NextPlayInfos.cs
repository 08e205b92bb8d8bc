using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>What kind of play comes next.</summary>
public enum NextZoneType
{
    /// <summary>Nothing that anybody could tell: before the first play, and after the last.</summary>
    NotAvailable,

    /// <summary>A down from scrimmage.</summary>
    Normal,

    /// <summary>What follows a touchdown, by foot or by hand.</summary>
    ExtraPoint,
    Kickoff,
}

/// <summary>What comes next in a game: who has the ball, where, and what is asked of them.</summary>
public readonly record struct NextPlayInfos
{
    /// <summary>Yards from the goal line within which an attack is hot.</summary>
    public const int RedZoneYards = 20;

    private const int Midfield = EventPlayData.TerrainSize / 2;

    public NextZoneType Type { get; init; }

    /// <summary>Who has the ball, or kicks off.</summary>
    public TeamId TeamNext { get; init; }

    /// <summary>0 when it isn't played from scrimmage.</summary>
    public int NextDown { get; init; }

    /// <summary>To a first down, or to the goal line where that is nearer.</summary>
    public int YardToDo { get; init; }

    /// <summary>Yards from the nearer goal line.</summary>
    public int StartLine { get; init; }

    /// <summary>In whose half the ball lies; none at midfield.</summary>
    public TeamId YardLineZone { get; init; }

    /// <summary>From the ball to the goal line that <see cref="TeamNext"/> attacks.</summary>
    public int YardsToEndZone => YardLineZone == TeamNext ? EventPlayData.TerrainSize - StartLine : StartLine;

    /// <summary>Where the ball lies between 0, the visitors' goal line, and 1, that of the home team.</summary>
    public float PointOnField(TeamId home) =>
        (TeamNext == home ? YardsToEndZone : EventPlayData.TerrainSize - YardsToEndZone) / (float)EventPlayData.TerrainSize;

    /// <summary>A quarter that begins with this kick-off; 0 when it is any other play.</summary>
    public int QuarterToStart { get; init; }

    /// <summary>True when only a touchdown can bring a first down.</summary>
    public bool IsGoalToGo => Type == NextZoneType.Normal && YardToDo >= YardsToEndZone;

    public bool IsRedZone => Type == NextZoneType.Normal && YardsToEndZone <= RedZoneYards;

    /// <summary>"1st &amp; 10", "3rd &amp; goal", "Extra point", "Kick-off".</summary>
    public TextData Title => Type switch
    {
        NextZoneType.Normal when IsGoalToGo => PlayByPlayLocalizationHelper.GetNextDownAndGoal(NextDown),
        NextZoneType.Normal => PlayByPlayLocalizationHelper.GetNextDownAndYards(NextDown, YardToDo),
        NextZoneType.ExtraPoint => Texts.NextPanel_nextExtraPoint,
        NextZoneType.Kickoff => Texts.NextPanel_nextKickoff,
        _ => Texts.NextPanel_NotAvailable,
    };

    /// <summary>What stands beside the title in a list: "at the NYJ 28", "to start the 3rd quarter", or nothing.</summary>
    public TextData Details => Type switch
    {
        NextZoneType.Normal => Texts.Game_AtTheSpot(Spot),
        NextZoneType.Kickoff when QuarterToStart is > 0 and < GameTimeCompute.FirstOverTimeQuarter =>
            Texts.Game_KickoffToStartQuarter(NumberLocalizationHelper.FormatQuarter(QuarterToStart)),
        _ => TextData.Empty,
    };

    /// <summary>"NYJ 28", and "50" at midfield.</summary>
    public TextData Spot => TextData.Literal(StartLine == Midfield ? $"{Midfield}" : $"{YardLineZone} {StartLine}");
}
