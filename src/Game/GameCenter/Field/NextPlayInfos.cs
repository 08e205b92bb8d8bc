using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>What kind of play comes next.</summary>
public enum NextZoneType
{
    /// <summary>Unknown: before the first play, and after the last.</summary>
    NotAvailable,

    /// <summary>A down from scrimmage.</summary>
    Normal,

    /// <summary>The try after a touchdown, by a kick or for two points.</summary>
    ExtraPoint,
    Kickoff,
}

/// <summary>The next play of a game: which team has the ball, where, and what it needs.</summary>
public readonly record struct NextPlayInfos
{
    /// <summary>The red zone: within this many yards of the goal line.</summary>
    public const int RedZoneYards = 20;

    private const int Midfield = EventPlayData.TerrainSize / 2;

    public NextZoneType Type { get; init; }

    /// <summary>The team that has the ball, or kicks off.</summary>
    public TeamId TeamNext { get; init; }

    /// <summary>The down; 0 when the play isn't from scrimmage.</summary>
    public int NextDown { get; init; }

    /// <summary>Yards to a first down, or to the goal line if that is nearer.</summary>
    public int YardToDo { get; init; }

    /// <summary>Yards from the nearer goal line.</summary>
    public int StartLine { get; init; }

    /// <summary>The team in whose half the ball lies; None at midfield.</summary>
    public TeamId YardLineZone { get; init; }

    /// <summary>Yards from the ball to the goal line that <see cref="TeamNext"/> attacks.</summary>
    public int YardsToEndZone => YardLineZone == TeamNext ? EventPlayData.TerrainSize - StartLine : StartLine;

    /// <summary>Where the ball lies, from 0, the visitors' goal line, to 1, the home team's.</summary>
    public float PointOnField(TeamId home) =>
        (TeamNext == home ? YardsToEndZone : EventPlayData.TerrainSize - YardsToEndZone) / (float)EventPlayData.TerrainSize;

    /// <summary>The quarter that begins with this kick-off; 0 for all other plays.</summary>
    public int QuarterToStart { get; init; }

    /// <summary>Whether the first down would lie beyond the goal line, so that only a touchdown helps.</summary>
    public bool IsGoalToGo => Type == NextZoneType.Normal && YardToDo >= YardsToEndZone;

    public bool IsRedZone => Type == NextZoneType.Normal && YardsToEndZone <= RedZoneYards;

    /// <summary>The play in short, such as "1st &amp; 10", "3rd &amp; goal", "Extra point" or "Kick-off".</summary>
    public TextData Title => Type switch
    {
        NextZoneType.Normal when IsGoalToGo => PlayByPlayLocalizationHelper.GetNextDownAndGoal(NextDown),
        NextZoneType.Normal => PlayByPlayLocalizationHelper.GetNextDownAndYards(NextDown, YardToDo),
        NextZoneType.ExtraPoint => Texts.NextPanel_nextExtraPoint,
        NextZoneType.Kickoff => Texts.NextPanel_nextKickoff,
        _ => Texts.NextPanel_NotAvailable,
    };

    /// <summary>The text beside the title in a list: "at the NYJ 28", "to start the 3rd quarter", or nothing.</summary>
    public TextData Details => Type switch
    {
        NextZoneType.Normal => Texts.Game_AtTheSpot(Spot),
        NextZoneType.Kickoff when QuarterToStart is > 0 and < GameTimeCompute.FirstOverTimeQuarter =>
            Texts.Game_KickoffToStartQuarter(NumberLocalizationHelper.FormatQuarter(QuarterToStart)),
        _ => TextData.Empty,
    };

    /// <summary>The yard line, such as "NYJ 28", or "50" at midfield.</summary>
    public TextData Spot => TextData.Literal(StartLine == Midfield ? $"{Midfield}" : $"{YardLineZone} {StartLine}");
}
