/*
 * Pictures the manager level page at chosen amounts of XP: 12 is still level 1, 100,000 is past
 * the start of level 20, the last, and Fails leaves no progression.
 */
using Zarn.Accounts;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;

namespace Zarn.Results.Levels;

internal sealed class LevelPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("levels", static () => Page(new LevelsOfSeason())) { AlsoLight = true },
        new("levels-wide", static () => Page(new LevelsOfSeason())) { Size = new(1440, 1920) },
        new("levels-first", static () => Page(new LevelsOfSeason { Experience = 12 })),
        new("levels-last", static () => Page(new LevelsOfSeason { Experience = 100_000 })),
        new("levels-failed", static () => Page(new LevelsOfSeason { Fails = true })),
    ];

    /// <summary>
    /// The first byte of the item id is the currency, as LevelsOfSeason writes it. Without
    /// progression the profile gets level 0.
    /// </summary>
    private static ManagerLevelPage Page(LevelsOfSeason levels) => new(levels, new Live<ProfileData?>(new ProfileData { ManagerLevel = levels.Progression.Value?.CurrentLevel ?? 0 }), static rewards => [.. rewards.Select(static reward =>
        new CurrencyPrize((CurrencyType)reward.ItemId.ToByteArray()[0], reward.Quantity))]);
}
