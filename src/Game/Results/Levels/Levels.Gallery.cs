using Zarn.Accounts;
using Zarn.Engine;
using Zarn.Gallery;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Store;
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

    private static ManagerLevelPage Page(LevelsOfSeason levels) => new(levels, new Live<ProfileData?>(new ProfileData { ManagerLevel = levels.Progression.Value?.CurrentLevel ?? 0 }), static rewards => [.. rewards.Select(static reward =>
        new CurrencyPrize((CurrencyType)reward.ItemId.ToByteArray()[0], reward.Quantity))]);
}

/// <summary>Twenty levels without a league, and a player somewhere among them.</summary>
internal sealed class LevelsOfSeason : IManagerLevelManager
{
    private static readonly BattlepassManagerLevels _levels = new(new SeasonInfo
    {
        TiersInterval = 200,
        Tiers = [.. Enumerable.Range(1, 20).Select(static level => new SeasonTier
        {
            CustomTierInterval = (uint)(100 + 15 * level),
            FreeReward = [Reward(level % 3, 100 * level), .. level % 2 == 0 ? [Reward(3, 10)] : Array.Empty<SeasonReward>()],
        })],
    });

    private readonly Live<ManagerProgression?> _progression = new(null);

    public uint Experience { get; init; } = 2800;

    public bool Fails { get; init; }

    public ILive<ManagerProgression?> Progression
    {
        get
        {
            if (_progression.Value is null && !Fails)
                _progression.Value = new ManagerProgression(_levels, Experience, HaveTiersToBank: true);
            return _progression;
        }
    }

    public Task<OnlineAsyncResult<ManagerProgression>> GetSeasonProgression(CancellationToken cancellationToken = default) => Task.FromResult(
        Progression.Value is { } known ? OnlineAsyncResult.Success(known) : ServiceError.CreateZarnError(FeatureCode.ManagerLevel, FeatureManagerLevelCode.FetchSeasonProgression));

    public Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers() => Task.FromResult(OnlineAsyncResult.Success(_levels.ManagerLevels[^1].LevelRewards));

    private static SeasonReward Reward(int currency, int quantity) => new() { ItemId = new Guid(currency, 0, 0, new byte[8]), Quantity = quantity };
}
