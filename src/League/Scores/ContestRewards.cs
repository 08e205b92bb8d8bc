using Zarn.League.Claims;
using Zarn.League.Events;
using Zarn.League.Levels;
using Zarn.League.Storage;
using Zarn.League.Store;

namespace Zarn.League.Scores;

/// <summary>Rewards the players of an event: experience at once, everything else as claims.</summary>
internal sealed class ContestRewards(Prizes prizes, ClaimBook claims, ClaimCalls calls, Inventory inventory, ManagerLevels levels)
{
    /// <summary>Both claims are made together, because the client waits until all that are due are there.</summary>
    public void Give(Db db, Contest contest, LeaderboardEntry result, ScoreTarget? reached)
    {
        Guid player = result.PlayerId;
        inventory.Change(db, player, levels.Experience, DifficultyPlan.Of(contest.Type).Experience);
        var metadata = new
        {
            EventId = contest.Id,
            contest.Type,
            contest.Rarity,
            TargetThresholds = EventContent.Targets(contest),
            ScoreData = result.Told,
            Week = contest.Week.Number,
            SeasonType = contest.Week.Type,
        };
        bool any = false;
        if (reached is not null)
            any |= claims.Make(db, player, $"{contest.Id}:target", "ScoreTarget", metadata, reached.Rewards);
        if (prizes.ForRank(contest, result.Position) is { Length: > 0 } won)
            any |= claims.Make(db, player, $"{contest.Id}:ranking", "Events", metadata, won);
        if (any)
            calls.Call(db, player);
    }
}
