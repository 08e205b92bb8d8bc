namespace Zarn.Online.Http;

/// <summary>As whom a request speaks to the league.</summary>
public enum RequestAccess
{
    /// <summary>As nobody, for files and anything outside the league.</summary>
    Open,

    /// <summary>As the game, before anybody has signed in.</summary>
    Application,

    /// <summary>As the signed-in player.</summary>
    Player,
}
