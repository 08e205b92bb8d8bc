namespace Zarn.League.Hosting;

/// <summary>Is told by the clients whether their players are at their games.</summary>
internal interface IAttendance
{
    /// <param name="player">The player's profile.</param>
    /// <param name="idle">For how many seconds he hasn't touched his game; null when his client doesn't say.</param>
    void Tell(Guid player, int? idle);
}
