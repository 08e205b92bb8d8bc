namespace Zarn.UI.Football;

/// <summary>What a team's athletes wear at home or on the road.</summary>
public sealed record Kit(TeamLook Team, bool OnTheRoad = false)
{
    private const int HelmetPatterns = 5, SleevePatterns = 4;

    /// <summary>Jersey and helmet.</summary>
    public Color Jersey => OnTheRoad ? Team.Away : Team.Home;

    /// <summary>The number, and whatever is written on the jersey's colour.</summary>
    public Color Text => OnTheRoad ? Team.AwayText : Team.HomeText;

    /// <summary>The darker of these two, which keeps its colour in the night. What is written on it is <see cref="Pale"/>.</summary>
    public Color Deep => OnTheRoad ? Text : Jersey;

    /// <summary>The lighter one.</summary>
    public Color Pale => OnTheRoad ? Jersey : Text;

    /// <summary>Stripes and collar.</summary>
    public Color Stripes => OnTheRoad ? Team.Home : Team.Accent;

    internal int HelmetPattern => Team.Index % HelmetPatterns;

    internal int SleevePattern => Team.Index / 2 % SleevePatterns;
}
