/*
 * Checks the manager's level from the league's answer to the ladder on the screen. The tests with
 * OnlinePlay run the online managers against a league whose answers Disturbances can rewrite or
 * refuse; play.Until waits for a state and play.Wait for a task. The others put single elements on
 * a ClientStage or do the sums of BattlepassManagerLevels directly. The first test is one long
 * story, in which each step needs the level, rewards or currencies left by the step before.
 */
using System.Text.RegularExpressions;
using Zarn.Accounts;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Profile;
using Zarn.Results;
using Zarn.Results.Levels;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Results;

/// <summary>The manager's level and rank in the season, in the real league.</summary>
public sealed class LevelTests
{
    [Fact]
    public void A_level_is_seen_by_others_and_brings_its_rewards_once()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IManagerLevelManager levels = play.Online.Get<IManagerLevelManager>();
        SeasonalLeaderboardManager season = play.Online.Get<SeasonalLeaderboardManager>();
        ISecondaryStoreManager store = play.Online.Get<ISecondaryStoreManager>();
        play.Until(() => levels.Progression.Value is { CurrentLevel: 1, HaveTiersToBank: false });
        // Rank 0 stands for having no rank yet; it isn't an error.
        Assert.Equal(0u, play.Wait(season.GetCurrentPlayerRanking()).Result!.Rank);

        StarGame.Win(play.League, Team.NextEvent(play, ZarnEventType.Rookie, static one => one.Games.Count == 1), work => play.Wait(work), play.Pass);
        play.Until(() => levels.Progression.Value is { CurrentLevel: > 1, HaveTiersToBank: true });
        // Others see the level in the profile, which may follow the level manager's own value a
        // little later.
        play.Until(() => play.Online.Get<ProfileManager>().Profile.Value?.ManagerLevel == levels.Progression.Value!.CurrentLevel);
        Assert.True(play.Wait(season.GetCurrentPlayerRanking()).Result is { Rank: > 0, TotalScore: > 0 });
        // At the start of a season nobody has any points. Who asks again before that answer gets a newer one.
        play.League.Disturbances.Rewrite("requestLeaderboardProfiles", static answer => Regex.Replace(answer, @"""Standings"":\[.*?\]", @"""Standings"":[]"), times: 1);
        // Both are asked without waiting in between. Only one answer is emptied, so the second
        // call gets real standings only if it doesn't share the first one's request.
        Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> before = season.GetCurrentPlayerRanking(), now = season.GetCurrentPlayerRanking();
        Assert.True(play.Wait(before).Result is { Rank: 0, TotalScore: 0 });
        Assert.True(play.Wait(now).Result is { Rank: > 0, TotalScore: > 0 });

        PlayerCurrencies had = store.PlayerCurrencies.Value;
        // Only the first level: the others still wait.
        Assert.True(play.Wait(levels.BankTiers(1)).IsSuccess);
        Assert.True(play.Wait(levels.GetSeasonProgression()).Result!.HaveTiersToBank);
        // After a refusal the next try gets the rewards.
        play.League.Disturbances.Refuse("bankUpperRangeTier", times: 1, status: 409);
        Assert.Equal(FeatureCode.ManagerLevel, play.Wait(levels.BankTiers()).Error?.Feature);
        // Without a count the refusals go on until Calm. BankTiers still returns meanwhile, and
        // its End is a second task that brings the rewards once the league accepts.
        play.League.Disturbances.Refuse("bankUpperRangeTier");
        OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>> banked = play.Wait(levels.BankTiers());
        play.League.Disturbances.Calm();
        IReadOnlyList<SecondaryStoreItem> rewards = play.Wait(banked.End!).Result!;
        Assert.NotEmpty(rewards);
        // Nothing is left to bank, which gives an empty list and not an error.
        Assert.Empty(play.Wait(levels.BankTiers()).Result!);
        play.Until(() => levels.Progression.Value is { HaveTiersToBank: false });

        PlayerCurrencies after = store.PlayerCurrencies.Value;
        Assert.NotEqual(had, after);
        // The currencies had already changed without this request. Asking the league now must give
        // the same amounts, so rewards were neither counted twice nor forgotten.
        Assert.True(play.Wait(store.RequestInventoryAsync()).IsSuccess);
        Assert.Equal(after, store.PlayerCurrencies.Value);

        // This request is still under way at the shutdown. It has to end all the same, and without
        // a warning in the log.
        Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> last = season.GetCurrentPlayerRanking();
        play.Online.Shutdown();
        play.Wait(last);
        Assert.DoesNotContain(play.Log.Entries, static entry => entry is { Level: LogLevel.Warning, Category: LogCategory.SeasonalLeaderboard });
    }

    [Fact]
    public void The_ladder_follows_the_player_to_another_level()
    {
        using ClientStage client = new();
        LevelsOfSeason levels = new() { Experience = 0 };
        ManagerProgressionLadder ladder = new(levels, static _ => []);
        client.Stage.Root.Children.Add(ladder);
        client.Run(1);
        Assert.Equal(0, Reached());
        // Earning exactly what is missing must be enough to reach the next level.
        levels.Earn(levels.Progression.Value!.RemainingXPToReachNextLevel);
        Assert.Equal(1, Reached());

        // A level that was reached has a tick in place of its number.
        int Reached()
        {
            client.Run(0.1);
            return ladder.FindAll<Icon>().Count();
        }
    }

    [Fact]
    public void A_rank_that_comes_when_its_page_has_closed_is_left_alone()
    {
        using ClientStage client = new();
        // The test decides when the answer comes: after the page has asked for it and has been
        // destroyed.
        TaskCompletionSource<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> answer = new();
        SeasonalStanding standing = new(ProfileExamples.Make() with { RequestRanking = _ => answer.Task });
        client.Stage.Root.Children.Add(standing);
        client.Run(0.1);
        standing.Destroy();
        answer.SetResult(new SeasonalLeaderboardPlayerRanking(1204, 3480, 9, 12345));
        client.Run(0.1);
        Assert.DoesNotContain(client.Log.Entries, static entry => entry.Level >= LogLevel.Error);
    }

    [Theory]
    [InlineData("""{"Seasons":[]}""")]
    [InlineData("""{"Seasons":[{"SeasonId":"5d1a0c52-6f7e-4f0b-9d3c-2b8e4f6a7c10","Tiers":[]}]}""")]
    public void Without_a_season_nobody_has_a_level(string answer)
    {
        using OnlinePlay play = new();
        // Set before ComeIn, so that the first answer is already rewritten. A season without
        // levels has to fail just like no season at all.
        play.League.Disturbances.Rewrite("searchSeasons", _ => answer);
        play.ComeIn();
        IManagerLevelManager levels = play.Online.Get<IManagerLevelManager>();

        Assert.True(play.Wait(levels.GetSeasonProgression()).Failed);
        Assert.True(play.Wait(levels.BankTiers()).Failed);
        Assert.Null(levels.Progression.Value);
    }

    /// <summary>There are three levels. The second needs half as much as the others; an interval of 0 is ignored.</summary>
    [Theory]
    [InlineData(0, 1, 100, 100)]
    [InlineData(99, 1, 100, 1)]
    [InlineData(149, 2, 150, 1)]
    [InlineData(150, 3, 0, 0)]
    [InlineData(9000, 3, 0, 0)]
    public void Experience_adds_up_to_levels(uint experience, uint level, uint next, uint missing)
    {
        // The first level takes the common interval of 100 and the second its own 50, so level 2
        // starts at 100 and level 3 at 150. The next goal is counted from zero: with 149 it is
        // 150, and 1 is missing. On the last level both numbers are 0, however much experience is
        // added.
        BattlepassManagerLevels levels = new(new SeasonInfo { TiersInterval = 100, Tiers = [new(), new() { CustomTierInterval = 50 }, new() { CustomTierInterval = 0 }] });
        ManagerProgression progression = new(levels, experience, HaveTiersToBank: false);
        Assert.Equal((level, next, missing), (progression.CurrentLevel, progression.TotalXPNeededNextLevel, progression.RemainingXPToReachNextLevel));
    }
}
