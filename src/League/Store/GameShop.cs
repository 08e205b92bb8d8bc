using System.Collections.Frozen;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.World;
using Zarn.League.World.Goods;

namespace Zarn.League.Store;

/// <summary>Packs for the games of this week and the next: clients read the offers once and then play on for hours.</summary>
internal sealed class GameShop(StoreContent content, LeagueSeason season)
{
    private readonly Lock _turn = new();
    private Shelf _shelf = new(default, [], FrozenDictionary<Guid, Offer>.Empty);

    /// <summary>The packs on sale now. The same object until the week changes; empty before the season is open.</summary>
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

        // Each week has a "Thursday Night". The next one's banner appears when this one has kicked off.
        GameOnSale InTurn(GameOnSale game) => game with
        {
            BannerFrom = games.Where(other => other.Banner == game.Banner && other.Kickoff < game.Kickoff).Max(other => (DateTime?)other.Kickoff),
        };
    }

    /// <param name="Listed">The offers that clients see.</param>
    /// <param name="Offers">By id, with last week's, which a player may just be paying for.</param>
    internal sealed record Shelf(SeasonWeek Week, Offer[] Listed, FrozenDictionary<Guid, Offer> Offers);
}
