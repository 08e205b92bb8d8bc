using Zarn.Accounts;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.Store.Rewards;

namespace Zarn.Clans.Chests;

/// <summary>Finds the club that rewards of a chest come from, and the members to thank for them.</summary>
internal static class ChestGivers
{
    private const int MostMembers = 3;

    /// <summary>
    /// Asks for the profiles of the best members, and returns what is known when it is called. The player's rewards don't wait for them: usually
    /// they are known already, as the club's page has shown them.
    /// </summary>
    /// <returns>Finds null if the rewards are from a club to which the player no longer belongs.</returns>
    public static Func<ChestGiver?> Ask(ClanServices services, IReadOnlyList<PlayerClaim> claims)
    {
        ClaimClanChestMetadata[] chests = [.. claims.Select(static claim => claim.Obj?.GetMetadata()).OfType<ClaimClanChestMetadata>()];
        if (services.Clans.Clan.Value.Clan is not { } clan || !Array.Exists(chests, chest => chest.GroupId == clan.Id))
            return static () => null;
        // The points are those of this week's chest, and the reward may be from an older one.
        Guid? shown = services.Clans.ClanChestProgression.Value?.SeasonId;
        Guid[] best = Array.Exists(chests, chest => chest.SeasonId == shown)
            ? [.. services.Clans.SortMembersByScore().Where(static member => member.ChestScore > 0).Take(MostMembers).Select(static member => member.ProfileId)]
            : [];
        Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> asking = services.FindManagers(best, CancellationToken.None);
        Background.Observe(asking);
        return () =>
        {
            Dictionary<Guid, ProfileData> found = (asking.IsCompletedSuccessfully ? asking.Result.Result : null) ?? [];
            return new ChestGiver(clan.GetPennant(), clan.Name, [.. best.Where(found.ContainsKey).Select(id => (PlayerAvatar.Of(found[id]), found[id].Name))]);
        };
    }
}
