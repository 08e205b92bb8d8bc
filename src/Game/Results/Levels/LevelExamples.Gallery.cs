/*
 * Plays the league's part for the manager levels, with a fixed ladder and a player whose
 * experience the caller chooses. Progression makes the player's state on first reading, and the
 * other members build on it or on the ladder.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.Results.Levels;

/// <summary>Twenty levels without a league, and a player on one of them.</summary>
internal sealed class LevelsOfSeason : IManagerLevelManager
{
    /// <summary>
    /// Each tier has its own interval, so the 200 is not used: level 1 starts at 0 XP, level 2 at
    /// 115, level 3 at 245.
    /// </summary>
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

    /// <summary>
    /// 2800 XP is level 14, reached at 2665; level 15 needs 2975.
    /// </summary>
    public uint Experience { get; init; } = 2800;

    public bool Fails { get; init; }

    public ILive<ManagerProgression?> Progression
    {
        get
        {
            // Made here because Experience and Fails are set only after the field initialisers
            // have run. With Fails it stays null, and GetSeasonProgression answers with an error.
            if (_progression.Value is null && !Fails)
                _progression.Value = new ManagerProgression(_levels, Experience, HaveTiersToBank: true);
            return _progression;
        }
    }

    /// <summary>Gives the player more experience.</summary>
    public void Earn(uint experience) => _progression.Value = Progression.Value! with { ScoreTotal = Progression.Value.ScoreTotal + experience };

    public Task<OnlineAsyncResult<ManagerProgression>> GetSeasonProgression(CancellationToken cancellationToken = default) => Task.FromResult(
        Progression.Value is { } known ? OnlineAsyncResult.Success(known) : ServiceError.CreateZarnError(FeatureCode.ManagerLevel, FeatureManagerLevelCode.FetchSeasonProgression));

    public Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers(uint tier = 0) => Task.FromResult(OnlineAsyncResult.Success(_levels.ManagerLevels[^1].LevelRewards));

    /// <summary>
    /// The currency number becomes the first part of the id, where LevelPictures reads it back.
    /// </summary>
    private static SeasonReward Reward(int currency, int quantity) => new() { ItemId = new Guid(currency, 0, 0, new byte[8]), Quantity = quantity };
}
