using Zarn.League.Clans;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Rivals;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Continues the season where the league stood. In a new league it first adds the rivals and their clubs.</summary>
internal sealed class SeasonOpening(Database database, RivalBook rivals, RivalClans clans, LeagueSeason season, ContestBook contests)
{
    public Task Open() => database.Write(db =>
    {
        rivals.Enroll(db);
        clans.Enroll(db);
        season.Open(db);
        contests.Open(db, season.Week.Year);
    });
}
