namespace Zarn.SportsData.Plays;

/// <summary>The plays without those that a field is still drawing, for everything that stands beside that field.</summary>
/// <param name="plays">All plays.</param>
/// <param name="inTheAir">Those that are being drawn.</param>
public sealed class ToldPlays(IPlayProvider plays, PlaysInTheAir inTheAir) : IPlayProvider
{
    public event Action<EventPlayData>? OnNewPlayByPlay
    {
        add
        {
            plays.OnNewPlayByPlay += value;
            inTheAir.Changed += value;
        }
        remove
        {
            plays.OnNewPlayByPlay -= value;
            inTheAir.Changed -= value;
        }
    }

    public EventPlayData? GetLastPlayForGame(GameId gameId) => GetAllGamePlay(gameId) is [.., var last] ? last : null;

    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => inTheAir.LeaveOut(plays.GetAllGamePlay(gameId));

    public IDisposable SubscribeEvent(Guid eventId) => plays.SubscribeEvent(eventId);
}
