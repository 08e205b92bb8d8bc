/*
 * Serves the manager levels to clients as a single season pass. Progress is worked out on each
 * request from the experience item in the inventory, while ManagerLevels keeps the last banked
 * level in its table. Banking finds the levels that are due, gives their rewards, then has
 * ManagerLevels record them and notify the client.
 */
using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.Store;

namespace Zarn.League.Levels;

/// <summary>The manager levels, which clients read in the form of a season pass that never ends.</summary>
internal sealed class LevelsArea(ManagerLevels levels, Inventory inventory) : IArea
{
    private static readonly DateTime _start = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly DateTime _end = new(2100, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public string Tables => ManagerLevels.Tables;

    public void Map(Routes routes)
    {
        routes.Services.Ask("battlepass/searchSeasons", (_, _) => new { Seasons = new[] { Season() } });
        routes.Services.Ask("battlepass/requestSeasonProgression", Progression);
        routes.Services.Post("battlepass/bankUpperRangeTier", Bank);
    }

    private object Progression(Call call, Db db)
    {
        Check(call.Body<SeasonAsked>().SeasonId);
        // The client gets both the total and the part left over in the current level. If levels 1
        // and 2 needed 100 and 200, a total of 150 would be level 2 with 50 left.
        int experience = inventory.Held(db, call.ProfileId, levels.Experience);
        (int banked, DateTime? at) = ManagerLevels.Banked(db, call.ProfileId);
        return new
        {
            SeasonId = ManagerLevels.Season,
            CurrentSeasonRepetition = 0,
            Progression = experience,
            TierProgression = levels.At(experience).Left,
            PremiumTrackUnlocked = false,
            LastTierFreeBanked = banked,
            LastTierPremiumBanked = 0,
            LastTierRepetition = 0,
            LastTierFreeBankedAt = at,
            LastModifiedAt = at,
        };
    }

    private object Bank(Call call, Db db)
    {
        TiersToBank wanted = call.Body<TiersToBank>();
        Check(wanted.SeasonId);
        int reached = levels.At(inventory.Held(db, call.ProfileId, levels.Experience)).Level;
        int banked = ManagerLevels.Banked(db, call.ProfileId).Level;
        // With level 5 reached, 2 banked and tier 4 wanted, levels 3 and 4 are due. The order must
        // stay ascending, because ManagerLevels.Bank stores the last one as the new mark. Asking
        // again then finds nothing due, so no reward is paid twice.
        int[] due = [.. Enumerable.Range(1, reached).Where(level => level > banked && level <= wanted.Tier)];
        inventory.Give(db, call.ProfileId, levels.Rewards(due));
        levels.Bank(db, call.ProfileId, due);
        return new { BankedTiers = due };
    }

    /// <summary>
    /// Both requests that name a season pass through here before they read or change anything.
    /// </summary>
    private static void Check(Guid season)
    {
        if (season != ManagerLevels.Season)
            throw Refusal.Unknown("season");
    }

    /// <summary>
    /// Needs at least one level, since the general interval is taken from the first. Each tier also
    /// carries its own interval, as levels can differ in length.
    /// </summary>
    private object Season() => new
    {
        SeasonId = ManagerLevels.Season,
        BattlePassSeasonItemId = levels.Experience,
        ProgressionItemId = levels.Experience,
        ApplicabilityStartsAt = _start,
        ApplicabilityEndsAt = _end,
        VisibilityStartsAt = _start,
        SeasonDisplayName = "Manager level",
        SeasonDisplayDescription = "",
        ProgressionItemDisplayName = "XP",
        TiersCount = levels.All.Count,
        TiersInterval = levels.All[0].Experience,
        MaximumSeasonRepetitions = 0,
        Images = Array.Empty<string>(),
        PrimaryStoreLinks = Array.Empty<string>(),
        Tags = new[] { "ManagerLevel" },
        Object = new { },
        BankingMode = 0,
        Tiers = levels.All.Select(level => new
        {
            FreeReward = level.Rewards.Select(reward => new
            {
                DisplayName = "",
                DisplayDescription = "",
                Image = "",
                ThumbnailImage = "",
                Rarity = "Common",
                reward.ItemId,
                reward.Quantity,
                Object = new { },
            }),
            PremiumReward = Array.Empty<object>(),
            Object = new { },
            CustomTierInterval = level.Experience,
            MaximumTierRepetitions = 0,
        }),
    };

    private sealed record SeasonAsked(Guid SeasonId);

    private sealed record TiersToBank(int Tier, Guid SeasonId);
}
