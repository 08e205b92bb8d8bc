/*
 * Serves one read-only route that tells how far a club has filled a weekly chest, worked out by
 * ChestBook from the stored points.
 */
using Zarn.League.Hosting;

namespace Zarn.League.Chests;

/// <summary>Serves the progress of clubs with their chests.</summary>
internal sealed class ChestsArea : IArea
{
    public string Tables => ChestBook.Tables;

    public void Map(Routes routes) => routes.Backend("groupbattlepass").UpToDate.Get("battlepass/seasons/{chestId}/groups/{clanId}", (call, db) =>
    {
        // With 800 points, tiers of 300 and 450 are reached: CurrentTier is 2,
        // CurrentTierProgression 50 and TotalProgression 800.
        ChestProgress progress = ChestBook.Of(db, call.PathId("chestId"), call.PathId("clanId"));
        return new
        {
            SeasonId = call.PathId("chestId"),
            GroupdId = call.PathId("clanId"),
            SpaceId = Wire.Space,
            CurrentTier = progress.Tier,
            CurrentTierProgression = progress.Left,
            TotalProgression = progress.Scores.Values.Sum(),
            Progressions = progress.Scores.ToDictionary(one => one.Key, one => new { Progression = one.Value }),
        };
    });
}
