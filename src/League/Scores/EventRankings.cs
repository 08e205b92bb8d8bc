using System.Collections.Concurrent;
using Zarn.League.Accounts;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Scores;

/// <summary>Works out the rankings of events, with players and rivals in one list.</summary>
internal sealed class EventRankings(
    LeagueSeason season, Forecasts forecasts, RivalField rivals, DeckCounter decks, BoosterShelf boosters, LeagueClock clock) : IOtherLineups
{
    public const string Tables = """
        create table if not exists event_rankings (event text primary key, year integer not null, content blob not null) without rowid;
        """;

    /// <summary>The newest ranking of each event, with the number of plays that it counts.</summary>
    private readonly ConcurrentDictionary<Guid, Newest> _newest = new();

    public Ranking At(Db db, Contest contest, DateTime moment)
    {
        GameRun[] games = Games(contest);
        int plays = games.Sum(game => game.Told(moment));
        // Not kept yet: players still register before kick-off.
        if (plays == 0)
            return Make(db, contest, games, moment);
        Newest newest = _newest.GetOrAdd(contest.Id, _ => new Newest());
        // After a play all clients ask at once. The first makes the ranking, the others wait for it.
        lock (newest)
        {
            if (newest.Ranking is null || newest.Plays != plays)
                (newest.Plays, newest.Ranking) = (plays, Make(db, contest, games, moment));
            return newest.Ranking;
        }
    }

    public Lineup? LineupOf(Db db, Contest contest, Guid profile) =>
        Rival.Of(profile) is { } rival && Array.Find(Teams(db, contest), team => team.Manager == rival) is { } team
            ? Scores(Games(contest), clock.Now).LineupOf(team, contest)
            : null;

    /// <summary>Saves a final ranking, because a later version may have other rivals and cards.</summary>
    public static void Keep(Db db, Contest contest, Ranking ranking)
    {
        db.Run($"""
            insert or replace into event_rankings (event, year, content)
            values ({contest.Id}, {contest.Week.Year}, {Kept.Pack(ranking.All.Select(KeptDeck.Of))})
            """);
        db.Run($"delete from event_rankings where year < {contest.Week.Year - 1}");
    }

    /// <summary>Forgets the rankings in memory.</summary>
    public void Forget() => _newest.Clear();

    private Ranking Make(Db db, Contest contest, GameRun[] games, DateTime moment)
    {
        if (contest.Over && games.All(game => game.Ends <= moment) && Final(db, contest) is { } final)
            return final;
        RivalScores scores = Scores(games, moment);
        return new Ranking(
        [
            .. Teams(db, contest).Select(team => new RankedDeck(team.Manager.ProfileId, team.Id, scores.Of(team))),
            .. LineupBook.Of(db, contest.Id).Select(lineup =>
                new RankedDeck(lineup.ProfileId, lineup.Id, decks.Count(contest, lineup, moment, position: 0).TotalScore)),
        ]);
    }

    private static Ranking? Final(Db db, Contest contest) =>
        db.First($"select content from event_rankings where event = {contest.Id}", row => Kept.Unpack<KeptDeck[]>(row.Bytes(0))) is { } decks
            // Players who have deleted their account are left out.
            ? new Ranking(decks.Where(deck => deck.Rival is not null || Profiles.Exists(db, deck.Player)).Select(deck => deck.In(contest)))
            : null;

    private GameRun[] Games(Contest contest) => [.. contest.Games.Select(game => season.Run(game.Id)).OfType<GameRun>()];

    private RivalScores Scores(GameRun[] games, DateTime moment) => new(games, moment, boosters.Coach);

    private RivalTeam[] Teams(Db db, Contest contest) =>
        forecasts.Of(db, contest.Week) is { } forecast ? rivals.Of(contest, forecast) : [];

    /// <param name="Rival">A rival's number, from which his ids follow; null for players.</param>
    private sealed record KeptDeck(decimal Score, int? Rival = null, Guid Player = default, Guid Deck = default)
    {
        public static KeptDeck Of(RankedDeck deck) => Rivals.Rival.Of(deck.PlayerId) is { } rival
            ? new(deck.Score, rival.Number)
            : new(deck.Score, null, deck.PlayerId, deck.DeckId);

        public RankedDeck In(Contest contest) => Rival is { } number
            ? new(Rivals.Rival.All[number].ProfileId, RivalTeam.IdOf(contest.Id, Rivals.Rival.All[number]), Score)
            : new(Player, Deck, Score);
    }

    private sealed class Newest
    {
        public int Plays { get; set; }
        public Ranking? Ranking { get; set; }
    }
}

/// <summary>An event's ranking, the best line-up first.</summary>
internal sealed class Ranking
{
    private readonly Dictionary<Guid, RankedDeck> _byProfile;

    public Ranking(IEnumerable<RankedDeck> decks)
    {
        RankedDeck[] all = [.. decks.OrderByDescending(deck => deck.Score).ThenBy(deck => deck.PlayerId)];
        for (int index = 0; index < all.Length; index++)
        {
            int position = index > 0 && all[index].Score == all[index - 1].Score ? all[index - 1].Position : index + 1;
            all[index] = all[index] with { Index = index, Position = position };
        }
        All = all;
        _byProfile = all.ToDictionary(deck => deck.PlayerId);
    }

    public IReadOnlyList<RankedDeck> All { get; }

    public RankedDeck? Of(Guid profile) => _byProfile.GetValueOrDefault(profile);
}

/// <summary>A line-up in a ranking.</summary>
/// <param name="Position">From 1; equal scores share one.</param>
/// <param name="Index">The row in the list, from 0.</param>
internal sealed record RankedDeck(Guid PlayerId, Guid DeckId, decimal Score, int Position = 0, int Index = 0);

/// <summary>Athletes' points in some games, from which any card's points can be worked out.</summary>
internal sealed class AthletePoints
{
    private readonly Dictionary<Guid, decimal> _fantasy = [];
    private readonly Dictionary<(Guid Athlete, string Ability), decimal> _fitting = [];

    public static AthletePoints Of(IEnumerable<GameRun> games, DateTime moment)
    {
        var points = new AthletePoints();
        foreach (GameRun game in games)
            points.Add(game, game.Told(moment));
        return points;
    }

    /// <summary>The same, but only for plays during an effect.</summary>
    public static AthletePoints Of(GameRun game, int told, EffectSpan span)
    {
        var points = new AthletePoints();
        points.Add(game, told, span);
        return points;
    }

    /// <summary>The athletes by their own points, the best first.</summary>
    public IEnumerable<(Guid Athlete, decimal Points)> Best => _fantasy.OrderByDescending(one => one.Value).Select(one => (one.Key, one.Value));

    /// <summary>The points of a card that was on the field all the time, without any boosters.</summary>
    public decimal Of(Card card)
    {
        decimal sum = _fantasy.GetValueOrDefault(card.ZarnId);
        foreach (Ability ability in card.Abilities)
            sum += _fitting.GetValueOrDefault((card.ZarnId, ability.Name)) * (decimal)ability.Value;
        return sum;
    }

    private void Add(GameRun game, int told, EffectSpan? only = null)
    {
        for (int number = only?.First ?? 0; number < told; number++)
        {
            if (game.IsCorrected(number, told) || only?.Covers(number, game.Plays[number].Play) == false)
                continue;
            foreach (ScoredAction action in game.Plays[number].Scored)
                Add(action);
        }
    }

    private void Add(ScoredAction action)
    {
        decimal fantasy = action.Quantity * (decimal)action.Rule.Factor;
        _fantasy[action.AthleteId] = _fantasy.GetValueOrDefault(action.AthleteId) + fantasy;
        if (action.Rule.Ability is { } ability)
            _fitting[(action.AthleteId, ability)] = _fitting.GetValueOrDefault((action.AthleteId, ability)) + fantasy;
    }
}
