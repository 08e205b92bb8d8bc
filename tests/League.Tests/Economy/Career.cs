using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Levels;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Economy;

/// <summary>
/// Simulates a player's season as far as cards and money are concerned: events pay the league's own prizes, and the player opens packs,
/// recycles cards that there is no room for and raises the best ones. Only the scores of the line-ups are random.
/// </summary>
internal sealed class Career(LeagueServer league, Db db, Guid profile, Habit habit, Dice dice)
{
    private const double DaysOfSeason = 154;
    private const double KickoffsOfSeason = 130;

    /// <summary>
    /// The scores needed for bronze, silver and gold, in standard deviations above the average: half of all managers reach bronze, one
    /// in five silver, one in twenty gold.
    /// </summary>
    private static readonly double[] _targets = [0, 0.84, 1.64];

    private readonly Catalog _catalog = league.Service<Catalog>();
    private readonly Inventory _inventory = league.Service<Inventory>();
    private readonly OfferDesk _desk = league.Service<OfferDesk>();
    private readonly Prizes _prizes = league.Service<Prizes>();
    private readonly ManagerLevels _levels = league.Service<ManagerLevels>();
    private readonly LeagueWorld _world = league.Service<LeagueWorld>();

    /// <summary>
    /// How many sessions fit into a season. League time passes normally between sessions, and jumps from kick-off to kick-off during
    /// them.
    /// </summary>
    public int Sessions { get; } = (int)(DaysOfSeason / (habit.Pause + (habit.Events * DaysOfSeason / KickoffsOfSeason)));

    public int Packs { get; private set; }
    public int Level => _levels.At(Held(_levels.Experience)).Level;
    public int Coins => Held(_catalog.Currency(CurrencyTag.Soft));
    public int Diamonds => Held(_catalog.Currency(CurrencyTag.Hard));

    /// <summary>The cards in the collection, with an entry for each copy.</summary>
    public List<CatalogItem> Collection =>
        [.. _inventory.All(db, profile).SelectMany(held => _catalog.Item(held.ItemId) is { Card: not null } item ? Enumerable.Repeat(item, held.Quantity) : [])];

    public List<Card> Cards => Collection.ConvertAll(item => item.Card!);

    /// <param name="sessions">By default as many as fit into a season.</param>
    public Career Play(int? sessions = null)
    {
        string favourite = dice.Pick(_world.Teams).Code;
        Take(offer => offer.Face.FTUEOfferType == "WelcomePack" && offer.Has(favourite));
        foreach (int camp in Enumerable.Range(1, 5))
            Take(offer => offer.Face.TrainingCampEventId == camp);
        Take(offer => offer.NameId == "gift.Dynasty event pack");
        for (int session = 0; session < (sessions ?? Sessions); session++)
        {
            // The free coins of the day, without their offer: it goes by the league's clock, which stands still here.
            Receive([new(_catalog.Currency(CurrencyTag.Soft), 100)]);
            for (int i = 0; i < habit.Events; i++)
                Enter();
            Recycle();
            Improve();
            while (Coins >= Price("pack.Classic league pack"))
                Buy(Coins >= Price("pack.Classic Plus league pack") ? "pack.Classic Plus league pack" : "pack.Classic league pack");
            Recycle();
        }
        return this;
    }

    private void Enter()
    {
        string[] teams = [dice.Pick(_world.Teams).Code, dice.Pick(_world.Teams).Code];
        List<Card> fitting = Cards.FindAll(card => teams.Contains(card.Team));
        bool premium = fitting.Exists(card => card.CardType == ItemType.Premium), legendary = fitting.Exists(card => card.CardType == ItemType.Legendary);
        Difficulty type = premium && legendary && habit.Skill > 0 ? Difficulty.AllStar
            : premium ? Difficulty.Pro
            : fitting.Count > 1 ? Difficulty.Rookie
            : Difficulty.Exhibition;
        double luck = habit.Skill + Normal();
        int reached = _targets.Count(needed => luck >= needed);
        if (reached > 0)
            Receive(_prizes.ForTargets(type)[reached - 1]);
        Receive(_prizes.ForRank(type, 1 + (int)(Managers(type) * ShareAbove(luck))));
        int before = Level;
        _inventory.Change(db, profile, _levels.Experience, DifficultyPlan.Of(type).Experience);
        Receive(_levels.Rewards(Enumerable.Range(before + 1, Level - before)));
    }

    /// <summary>How many managers enter an event on average.</summary>
    private static int Managers(Difficulty type) => type switch { Difficulty.Rookie => 810, Difficulty.AllStar => 340, _ => 700 };

    private double Normal() => Math.Sqrt(-2 * Math.Log(1 - dice.Roll())) * Math.Cos(2 * Math.PI * dice.Roll());

    /// <summary>The share of a normal distribution that lies above a value, exact enough for a ranking.</summary>
    private static double ShareAbove(double value) => 1 / (1 + Math.Exp(1.702 * value));

    private void Receive(IEnumerable<ItemAmount> items)
    {
        foreach (Holding holding in _inventory.Give(db, profile, items))
            Open(holding);
    }

    /// <summary>Exchanges tokens for their contents at once, as the client does.</summary>
    private void Open(Holding holding)
    {
        if (_catalog.Item(holding.ItemId)!.Has("Claimable"))
            for (int i = holding.Quantity; i > 0; i--)
                Take(offer => offer.Items.Contains(new(holding.ItemId, -1)));
    }

    private void Buy(string name) => Take(offer => offer.NameId == name && offer.Has("Shop"));

    private int Price(string name) => -_catalog.Content.Offers.First(offer => offer.NameId == name && offer.Has("Shop")).Items[0].Quantity;

    private void Take(Func<Offer, bool> which)
    {
        Offer offer = _catalog.Offers.First(which);
        if (offer.Has("PackOffers"))
            Packs++;
        foreach (Holding holding in _desk.Carry(db, profile, offer).Where(holding => holding.Quantity > holding.QuantityBefore))
            Open(holding);
    }

    /// <summary>
    /// Makes room: recycles the cards that help least, but keeps the best card of each star, because stars can't be fielded as free
    /// agents.
    /// </summary>
    private void Recycle()
    {
        List<CatalogItem> spare = Collection;
        int tooMany = spare.Count - Held(_catalog.Currency(CurrencyTag.CardSlots));
        foreach (CatalogItem star in spare.Where(item => item.Has("Star")).GroupBy(item => item.Card!.ZarnId, (_, cards) => cards.MaxBy(Boost)!).ToArray())
            spare.Remove(star);
        foreach (CatalogItem item in spare.OrderBy(Boost).Take(Math.Max(0, tooMany)))
            _desk.Carry(db, profile, _catalog.Offer(item.Card!.DustId!.Value)!);

        static double Boost(CatalogItem item) => item.Card!.Abilities[0].Value;
    }

    private void Improve()
    {
        int dust = Held(_catalog.Currency(CurrencyTag.Dust));
        if (Cards.Where(card => card.LevelUpId is not null).MaxBy(card => card.Abilities[0].Value) is { } best
            && _catalog.Offer(best.LevelUpId!.Value)!.Items is var exchange && dust >= -exchange[2].Quantity && Coins >= -exchange[3].Quantity)
            _desk.Carry(db, profile, _catalog.Offer(best.LevelUpId.Value)!);
    }

    private int Held(Guid item) => _inventory.Held(db, profile, item);
}
