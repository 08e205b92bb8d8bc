namespace Zarn.League.Football;

/// <summary>One of the two teams of a game.</summary>
public enum Side
{
    Away,
    Home,
}

internal static class Sides
{
    public static Side Other(this Side side) => side == Side.Home ? Side.Away : Side.Home;
}
