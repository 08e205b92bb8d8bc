namespace Zarn.Online.Http;

/// <summary>How a request identifies itself to the league.</summary>
public enum RequestAccess
{
    /// <summary>Not at all, for files and for addresses outside the league.</summary>
    Open,

    /// <summary>As the game, before a player has signed in.</summary>
    Application,

    /// <summary>As the signed-in player.</summary>
    Player,
}
