using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.UI.Moments;

namespace Zarn.GameCenter.Field;

/// <summary>
/// Follows a game while another page covers it, and lets the stadium beside that page tell of the great moments. It lives on the stadium.
/// </summary>
internal sealed class CoveredGame : Behaviour
{
    private PlaysOnField? _before;

    /// <param name="eventId">An event that contains the game.</param>
    /// <param name="game">The game.</param>
    /// <param name="plays">Its plays.</param>
    /// <param name="isGreat">Whether a play would be celebrated if the game were visible.</param>
    public CoveredGame(Guid eventId, GameplaySchedule game, IPlayProvider plays, Predicate<InfosLastPlay> isGreat) => Follow(new WatchedGame(eventId, game, plays), now =>
    {
        bool isNew = now.IsNewAfter(_before);
        _before = now;
        if (isNew && isGreat(now.Last))
            CardMoment.LightUpStadium();
    });
}
