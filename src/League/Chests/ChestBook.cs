using System.Text.Json;
using Zarn.League.Claims;
using Zarn.League.Clans;
using Zarn.League.Entities;
using Zarn.League.Events;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Chests;

/// <summary>
/// The clubs' weekly chests. Members' points from events fill them, and each tier that is reached rewards everybody who is a member at
/// that moment. Points stay with the club in which they were earned.
/// </summary>
internal sealed class ChestBook(LeagueSeason season, Prizes prizes, ClaimBook claims, ClaimCalls calls) : IEntitySource, IContestWatcher, IMemberScores
{
    public const string Tables = """
        create table if not exists chest_points (
            chest text not null, clan text not null references clans on delete cascade, profile text not null, points real not null,
            primary key (clan, chest, profile)) without rowid;
        create table if not exists chest_tiers (
            chest text not null, clan text not null references clans on delete cascade, reached integer not null,
            primary key (clan, chest)) without rowid;
        """;

    /// <summary>The points that each tier needs beyond the one before.</summary>
    private static readonly int[] _tiers = [300, 450, 550, 600, 700];

    /// <summary>Monday's last game, and the week's last events with it, end on Tuesday.</summary>
    private static readonly TimeSpan _untilLastGameIsOver = TimeSpan.FromHours(6);

    /// <summary>The chests of this week and the next.</summary>
    public IEnumerable<Entity> Entities
    {
        get
        {
            SeasonWeek now = season.Week;
            return season.Read(all => all.Schedule.DistinctBy(SeasonWeek.Of).SkipWhile(game => SeasonWeek.Of(game) != now).Take(2).Select(Told).ToArray());
        }
    }

    public Dictionary<Guid, double> Scores(Db db, Guid clan) => Scores(db, IdOf(season.Week), clan);

    public static ChestProgress Of(Db db, Guid chest, Guid clan)
    {
        Dictionary<Guid, double> scores = Scores(db, chest, clan);
        double left = scores.Values.Sum();
        int tier = 0;
        while (tier < _tiers.Length && left >= _tiers[tier])
            left -= _tiers[tier++];
        return new ChestProgress(tier, left, scores);
    }

    public void Ended(Db db, Contest contest, Ranking ranking, bool missed) => Add(db, contest.Week, ranking.All.Select(deck => (deck.PlayerId, deck.Score)));

    /// <summary>Adds managers' points to the chests of their clubs.</summary>
    public void Add(Db db, SeasonWeek week, IEnumerable<(Guid Profile, decimal Score)> scores)
    {
        Guid chest = IdOf(week);
        string list = JsonSerializer.Serialize(scores.Where(one => one.Score > 0).Select(one => new { one.Profile, one.Score }));
        db.Run($"""
            insert into chest_points (chest, clan, profile, points)
            select {chest}, clan, profile, value ->> 'Score' from json_each({list}) join clan_members on profile = value ->> 'Profile' where true
            on conflict do update set points = points + excluded.points
            """);
        // Also in clubs that have only rivals: their tiers are marked as reached, so that a player who joins later isn't paid for them.
        foreach (Guid clan in db.All($"select distinct clan from chest_points where chest = {chest}", row => row.Id(0)))
            Reward(db, chest, clan);
    }

    /// <summary>
    /// Brings the rivals' points in a week's chests up to their usual ones, but only in clubs for which a player has won some himself:
    /// being away fills no chest.
    /// </summary>
    public void FillUp(Db db, SeasonWeek week, Func<Rival, double> usual)
    {
        Guid chest = IdOf(week);
        Guid[] clans = [.. db.All($"select clan, profile from chest_points where chest = {chest}", row => (Clan: row.Id(0), Profile: row.Id(1)))
            .Where(one => Rival.Of(one.Profile) is null).Select(one => one.Clan).Distinct()];
        if (clans.Length == 0)
            return;
        Add(db, week,
            from clan in clans
            let scores = Scores(db, chest, clan)
            from member in ClanBook.Members(db, clan)
            let rival = Rival.Of(member.ProfileId)
            where rival is not null
            select (member.ProfileId, (decimal)(usual(rival) - scores.GetValueOrDefault(member.ProfileId))));
    }

    private void Reward(Db db, Guid chest, Guid clan)
    {
        int before = (int)db.Count($"select reached from chest_tiers where chest = {chest} and clan = {clan}");
        int reached = Of(db, chest, clan).Tier;
        if (reached <= before)
            return;
        db.Run($"insert or replace into chest_tiers (chest, clan, reached) values ({chest}, {clan}, {reached})");
        ItemAmount[][] rewards = prizes.ForChest;
        foreach (Guid member in ClanBook.Members(db, clan).Select(member => member.ProfileId).Where(member => Rival.Of(member) is null))
        {
            bool any = false;
            for (int tier = before + 1; tier <= reached; tier++)
                any |= claims.Make(db, member, $"{chest}:tier:{tier}", "GroupBattlepass", new { Tier = tier, SeasonId = chest, GroupId = clan }, rewards[tier - 1]);
            if (any)
                calls.Call(db, member);
        }
    }

    private static Dictionary<Guid, double> Scores(Db db, Guid chest, Guid clan) => db
        .All($"select profile, points from chest_points where chest = {chest} and clan = {clan}", row => (Profile: row.Id(0), Points: row.Number(1)))
        .ToDictionary(one => one.Profile, one => one.Points);

    private static Guid IdOf(SeasonWeek week) => NamedId.Of($"chest {week}");

    private Entity Told(ScheduleGame game)
    {
        SeasonWeek week = SeasonWeek.Of(game);
        (DateTime start, DateTime end) = (game.WeekStartDate, game.WeekEndDate.AddDays(1) + _untilLastGameIsOver);
        ItemAmount[][] rewards = prizes.ForChest;
        return new Entity(IdOf(week), $"chest {week}", "zarn.battlepass", [], new
        {
            ApplicabilityStartsAt = start,
            ApplicabilityEndsAt = end,
            VisibilityStartsAt = start,
            VisibilityEndsAt = end,
            BankingEndsAt = end,
            TierInterval = _tiers[0],
            Tiers = _tiers.Select((points, index) => new { Order = index + 1, CustomTierInterval = points, Rewards = rewards[index] }),
        })
        {
            Revision = 2,
            LastModified = start,
        };
    }
}

/// <param name="Tier">How many tiers have been reached.</param>
/// <param name="Left">Points towards the next tier.</param>
internal sealed record ChestProgress(int Tier, double Left, Dictionary<Guid, double> Scores);
