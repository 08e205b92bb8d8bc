using Zarn.League.Community;
using Zarn.League.Games;
using Zarn.League.Purchases;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Prepares a week's events and posts, and goes on to the next week.</summary>
internal sealed class WeekTurn(
    Database database, LeagueSeason season, WeekPlans plans, MissedKickoffs missed, Editor editor, EventRankings rankings, LeagueOptions options)
{
    public async Task Prepare()
    {
        await Dispensable.Try("Planning events", plans.Make, options.Log);
        await Dispensable.Try("Writing about the season", () => editor.Write(weekOver: false), options.Log);
    }

    /// <summary>Goes on to the next week. This week's events must have ended, with all rivals ranked.</summary>
    public async Task GoOn()
    {
        await Dispensable.Try("Writing about the week", () => editor.Write(weekOver: true), options.Log);
        await database.Write(db =>
        {
            if (EndsNow(db, season.Week))
            {
                Purse.PayOut(db);
                missed.MakeUpFor(db, season.Week);
            }
            season.GoOn(db);
        });
        rankings.Forget();
    }

    /// <summary>Whether the week hasn't ended before. A league that restarts before the next week's first game ends it once more.</summary>
    private static bool EndsNow(Db db, SeasonWeek week) => db.Run($"""
        insert into settings (name, value) values ('purses.week', {$"{week}"})
        on conflict do update set value = excluded.value where value <> excluded.value
        """) > 0;
}
