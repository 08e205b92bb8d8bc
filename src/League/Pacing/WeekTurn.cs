using Zarn.League.Community;
using Zarn.League.Games;
using Zarn.League.Purchases;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Prepares a week's events and posts, and goes on to the next week.</summary>
internal sealed class WeekTurn(Database database, LeagueSeason season, WeekPlans plans, Editor editor, EventRankings rankings, LeagueOptions options)
{
    public async Task Prepare()
    {
        await Dispensable.Try("Planning events", plans.Make, options.Log);
        await Dispensable.Try("Writing about the season", () => editor.Write(weekOver: false), options.Log);
    }

    /// <summary>Goes on to the next week. This week's events must have ended.</summary>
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
