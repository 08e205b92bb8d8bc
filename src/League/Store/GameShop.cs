using System.Collections.Frozen;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.World;
using Zarn.League.World.Goods;

namespace Zarn.League.Store;

/// <summary>Packs for the games of this week and the next, which clients read once and then play on for hours.</summary>
internal sealed class GameShop(StoreContent content, LeagueSeason season)
{
    private readonly Lock _turn = new();
    private Shelf _shelf = new(default, [], FrozenDictionary<Guid, Offer>.Empty);

    /// <summary>What is there now. The same object until something changes; nothing before the season is open.</summary>
    public Shelf Now
    {
        get
        {
            SeasonWeek week = season.Week;
            lock (_turn)
            {
                if (content.Packs is { } packs && week != _shelf.Week)
                    _shelf = Stock(packs, week);
                return _shelf;
            }
        }
    }

    private Shelf Stock(PackShop packs, SeasonWeek week)
    {
        ScheduleGame[] schedule = season.Read(now => now.Schedule.ToArray());
        SeasonWeek[] weeks = [.. schedule.Select(SeasonWeek.Of).Distinct()];
        int now = Array.IndexOf(weeks, week);
        Offer[] before = [.. now > 0 ? GamesOf(weeks[now - 1]).SelectMany(packs.ForGame) : []];
        GameOnSale[] games = [.. weeks.Skip(now).Take(2).SelectMany(GamesOf)];
        Offer[] listed = [.. games.Select(InTurn).SelectMany(packs.ForGame).DistinctBy(offer => offer.OfferId)];
        return new Shelf(week, listed, before.Concat(listed).DistinctBy(offer => offer.OfferId).ToFrozenDictionary(offer => offer.OfferId));

        IEnumerable<GameOnSale> GamesOf(SeasonWeek one) => schedule.Where(game => SeasonWeek.Of(game) == one)
            .GroupBy(game => game.DateTimeUTC)
            .SelectMany(kickoff => kickoff.Select(game => new GameOnSale(
                game.GameKey, game.AwayTeam, game.HomeTeam, game.DateTimeUTC, kickoff.Count() == 1 ? one.NameOf(game.DateTimeUTC) : null)));

        // Each week has a "Thursday Night": the next comes to the front when this one begins.
        GameOnSale InTurn(GameOnSale game) => game with
        {
            BannerFrom = games.Where(other => other.Banner == game.Banner && other.Kickoff < game.Kickoff).Max(other => (DateTime?)other.Kickoff),
        };
    }

    /// <param name="Listed">What clients are told.</param>
    /// <param name="Offers">By id, with those of last week that somebody may just be paying for.</param>
    internal sealed record Shelf(SeasonWeek Week, Offer[] Listed, FrozenDictionary<Guid, Offer> Offers);
}
