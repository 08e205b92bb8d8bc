using Zarn.League.Community;
using Zarn.League.Games;
using Zarn.League.Purchases;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>What a week brings besides its games: events to enter, something to read, and the week after it.</summary>
internal sealed class WeekTurn(Database database, LeagueSeason season, WeekPlans plans, Editor editor, EventRankings rankings, LeagueOptions options)
{
    public async Task Prepare()
    {
        await Dispensable.Try("Planning events", plans.Make, options.Log);
        await Dispensable.Try("Writing about the season", () => editor.Write(weekOver: false), options.Log);
    }

    /// <summary>Turns to the next week, when this one's results are known.</summary>
    public async Task GoOn()
    {
        await Dispensable.Try("Writing about the week", () => editor.Write(weekOver: true), options.Log);
        await database.Write(db =>
        {
            Purse.PayOut(db, season.Week);
            season.GoOn(db);
        });
        rankings.Forget();
    }
}
