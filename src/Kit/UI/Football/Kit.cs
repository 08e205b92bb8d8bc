namespace Zarn.UI.Football;

/// <summary>The colours of a team's jerseys, at home or on the road.</summary>
public sealed record Kit(TeamLook Team, bool OnTheRoad = false)
{
    private const int HelmetPatterns = 5, SleevePatterns = 4;

    /// <summary>The colour of jersey and helmet.</summary>
    public Color Jersey => OnTheRoad ? Team.Away : Team.Home;

    /// <summary>The colour of the number and of other texts on the jersey.</summary>
    public Color Text => OnTheRoad ? Team.AwayText : Team.HomeText;

    /// <summary>The darker of these two colours, which stays recognisable at night. Texts on it have the colour <see cref="Pale"/>.</summary>
    public Color Deep => OnTheRoad ? Text : Jersey;

    /// <summary>The lighter of the two colours.</summary>
    public Color Pale => OnTheRoad ? Jersey : Text;

    /// <summary>The colour of stripes and collar.</summary>
    public Color Stripes => OnTheRoad ? Team.Home : Team.Accent;

    internal int HelmetPattern => Team.Index % HelmetPatterns;

    internal int SleevePattern => Team.Index / 2 % SleevePatterns;
}
