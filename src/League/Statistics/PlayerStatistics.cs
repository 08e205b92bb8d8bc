using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Statistics;

/// <summary>The statistics of each player, by the names in <see cref="Statistic"/>.</summary>
internal sealed class PlayerStatistics(LeagueClock clock) : INewcomer
{
    public const string Tables = """
        create table if not exists statistics (
            profile text not null references profiles on delete cascade, name text not null,
            value real not null, changed integer not null, primary key (profile, name)) without rowid;
        """;

    /// <summary>Gives a new player a play time, because a client reports its own only when there is one.</summary>
    public void Welcome(Db db, Guid profile) => Set(db, profile, Statistic.PlayTime, 0);

    public void Add(Db db, Guid profile, string name, double amount = 1) => db.Run($"""
        insert into statistics (profile, name, value, changed) values ({profile}, {name}, {amount}, {clock.Now})
        on conflict do update set value = value + excluded.value, changed = excluded.changed
        """);

    public void Set(Db db, Guid profile, string name, double value) => db.Run($"""
        insert or replace into statistics (profile, name, value, changed) values ({profile}, {name}, {value}, {clock.Now})
        """);

    /// <summary>Sets a number if it is higher than before.</summary>
    public void Highest(Db db, Guid profile, string name, double value) => db.Run($"""
        insert into statistics (profile, name, value, changed) values ({profile}, {name}, {value}, {clock.Now})
        on conflict do update set value = excluded.value, changed = excluded.changed where excluded.value > value
        """);

    /// <summary>Sets a number if it is lower than before.</summary>
    public void Lowest(Db db, Guid profile, string name, double value) => db.Run($"""
        insert into statistics (profile, name, value, changed) values ({profile}, {name}, {value}, {clock.Now})
        on conflict do update set value = excluded.value, changed = excluded.changed where excluded.value < value
        """);

    /// <summary>When a statistic last changed; null in a new league.</summary>
    public static DateTime? Newest(Db db) => db.First($"select max(changed) from statistics", row => row.TimeOrNull(0));

    public static List<(string Name, double Value, DateTime Changed)> Of(Db db, Guid profile) => db.All(
        $"select name, value, changed from statistics where profile = {profile}", row => (row.Text(0), row.Number(1), row.Time(2)));
}

/// <summary>The names of the statistics that clients ask for. Letter case matters.</summary>
internal static class Statistic
{
    public const string PlayTime = "PlaytimeAbsolute";
    public const string AdsEver = "nbAdsLtd";
    public const string AdsInSession = "nbAdsSession";
    public const string Purchases = "nbStorePurchasesLtd";
    public const string Swaps = "NbSwapPlayerLtd";
    public const string CoachBoosters = "NbApplyCoachBoosterLtd";
    public const string Modifiers = "NbApplyModifierLtd";
    public const string Registrations = "NbLineupRegisteredLtd";
    public const string ManagerLevel = "LastManagerLevel";
    public const string ManagerExperience = "LastManagerXP";
    public const string CompletedEvents = "CompletedEventSum";
    public const string BestRank = "RankMin";
    public const string LatestScore = "TotalScoreLatest";
    public const string ScoreSum = "TotalScoreSum";
    public const string BestScore = "TotalScoreMax";
    public const string CrunchtimeSum = "CrunchtimeScoreSum";
    public const string BestCrunchtime = "CrunchtimeScoreMax";
    public const string BronzeTargets = "BronzeTargetSum";
    public const string SilverTargets = "SilverTargetSum";
    public const string GoldTargets = "GoldTargetSum";
}
