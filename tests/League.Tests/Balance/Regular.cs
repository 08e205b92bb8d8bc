/*
 * Takes one account through a fixed cycle: Welcome once, then Enter, Watch again and again while
 * the caller moves the clock, and Collect when IsOver turns true. Enter sets the contest and
 * resets the quarter that the later steps rely on, so it has to come first. It chooses an event by
 * weighing the expected points of the best line-up against the rewards, all counted in coins. The
 * cards held are read from the server when needed, not remembered, and room is made before a pack
 * is opened or bought.
 */
using System.Text.Json.Nodes;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Levels;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// A simulated player who always enters the next event, with the best line-up there is, and spends all winnings on Dynasty packs.
/// Everything that the player does goes over the wire; only what any player could look up is read from the league itself.
/// </summary>
internal sealed class Regular(TestLeague league, Player player, bool isCoached)
{
    private const int CoinsOfDiamond = 25, CardsOfPack = 8;
    /// <summary>
    /// Standard deviation, in points, of a line-up's result around its expected value.
    /// </summary>
    private const double Spread = 13;

    /// <summary>
    /// What a pack with this tag counts for when events are compared, in coins. It plays no part in
    /// buying.
    /// </summary>
    private static readonly Dictionary<string, int> _packs = new() { ["Bronze"] = 600, ["Silver"] = 1_500, ["Gold"] = 6_000 };

    private readonly Catalog _catalog = league.Server.Service<Catalog>();
    private readonly Prizes _prizes = league.Server.Service<Prizes>();
    /// <summary>
    /// Indexed by the number of targets reached less one, so there is room for three targets.
    /// </summary>
    private readonly int[] _medals = new int[3];
    private readonly List<double> _places = [];
    private Contest? _entered;
    /// <summary>
    /// The last quarter in which a coach call was accepted, or zero before the first.
    /// </summary>
    private int _quarter;

    public bool IsCoached => isCoached;

    /// <summary>Dynasty packs since the last <see cref="Tell"/>.</summary>
    public int Bought { get; private set; }

    public string Tell()
    {
        // Places are shares of the field: 0.1 and 0.3 average 0.2, which reads as better than 80
        // %. Without events the default of 1 gives 0 %.
        string told = $"{_places.Count} events, {string.Join('-', _medals)} bronze, silver and gold, better than {1 - _places.DefaultIfEmpty(1).Average():P0}, {Bought} Dynasty packs bought";
        Array.Clear(_medals);
        _places.Clear();
        Bought = 0;
        return told;
    }

    public async Task Welcome(string team)
    {
        await Take(_catalog.Content.Offers.First(offer => offer.Face.FTUEOfferType == "WelcomePack" && offer.Has(team)));
        foreach (Offer lesson in _catalog.Content.Offers.Where(offer => offer.Face.TrainingCampEventId <= 5))
            await Take(lesson);
        await Take(_catalog.Content.Offers.First(offer => offer.NameId.StartsWith("gift.", StringComparison.Ordinal)));
    }

    /// <summary>Enters the event of the next kick-off that promises the most coins.</summary>
    /// <returns>The event's kick-off.</returns>
    public async Task<DateTime> Enter()
    {
        await player.SignIn();
        DateTime now = league.Server.Now;
        WeekForecast Forecast(Contest contest) => league.Server.Service<Database>().Read(db => league.Server.Service<Forecasts>().Of(db, contest.Week))!;
        // Two copies of a card are the most that get considered: a quantity of 5 gives two
        // entries, a quantity of 1 gives one.
        CatalogItem[] cards = [.. (await Held()).Where(held => held.Item.Card is not null).SelectMany(held => Enumerable.Repeat(held.Item, Math.Min(2, held.Quantity)))];
        // Needs at least one contest ahead with exactly one game. Outside ranked mode the player's
        // own cards are left out, so only free agents compete for places, and contests for which
        // no line-up is found drop out.
        var best = league.Server.Service<ContestBook>().Unfinished.Where(contest => contest.Kickoff > now && contest.Games.Length == 1)
            .GroupBy(contest => contest.Kickoff).MinBy(group => group.Key)!
            .Select(contest => (Contest: contest, Five: Scout.Pick(contest, [.. Candidates(contest, Forecast(contest), contest.Mode == Contest.Ranked ? cards : [])])))
            .Where(one => one.Five is not null)
            .MaxBy(one => Worth(one.Contest, one.Five!.Sum(card => card.Value)));
        // The contest is remembered only once the server has accepted the line-up; a refusal stops
        // the simulation.
        _entered = (await player.Register(JsonNode.Parse($$"""{"Id":"{{best.Contest.Id}}"}""")!, [.. best.Five!.Select(card => card.CardId)])).Status == 200
            ? best.Contest
            : throw new InvalidOperationException($"{best.Contest.DebugName} refuses a line-up");
        _quarter = 0;
        return _entered.Kickoff;
    }

    /// <summary>Calls the coach once the last five minutes of a quarter have begun.</summary>
    public async Task Watch()
    {
        const int lastMinutes = 300;
        string game = _entered!.Games[0].Id;
        // Only an accepted call moves the quarter on, so a refused one is tried again at the next
        // Watch. With 290 seconds left in quarter 2 and the last call in quarter 1, it calls, then
        // stays quiet until quarter 3. Overtime is left out.
        if (isCoached && league.Server.Service<LeagueSeason>().Run(game)?.Newest(league.Server.Now) is { SecondsLeft: <= lastMinutes, Quarter: <= GameState.LastQuarter } play && play.Quarter > _quarter
            && (await player.Backend("events", $"events/{_entered.Id}/games/{game}/coachbooster", new { })).Status == 200)
            _quarter = play.Quarter;
    }

    public bool IsOver => league.Server.Service<ContestBook>().Find(_entered!.Id)!.Over;

    /// <summary>Takes the event's rewards and turns them into cards.</summary>
    public async Task Collect()
    {
        JsonNode result = (await player.Backend("leaderboard", $"events/{_entered!.Id}/positions/profiles/me", version: 2)).Json;
        // Counts the thresholds at or below the score: with 100, 120 and 140, a score of 125
        // reaches two, which adds to the second medal.
        int reached = _entered.TargetThresholds.Count(target => target.Threshold <= (double)result["Score"]!);
        if (reached > 0)
            _medals[reached - 1]++;
        // The cast to double keeps the division from being a whole-number one: place 30 of 600 is
        // 0.05, not 0.
        _places.Add((int)result["Position"]! / (double)(int)result["ProfileCount"]!);
        _ = (await player.Backend("events", "events/lineups/redeem", new { })).Json;
        // The list is fetched after redeeming, so that claims which arise from it are included.
        foreach (JsonNode? claim in (await player.Get($"gateway/v1/profiles/{player.ProfileId}/claims?spaceId={Player.Space}&state=pending")).Json["Claims"]!.AsArray())
            _ = (await player.Send(HttpMethod.Put, $"gateway/v1/profiles/{player.ProfileId}/claims/{claim!["ClaimId"]}", new { state = "accepted" })).Json;
        _ = (await player.Call("battlepass/bankUpperRangeTier", new { Tier = 100, SeasonId = ManagerLevels.Season, player.ProfileId, SpaceId = Player.Space })).Json;
        await player.Take(_catalog.Content.Offers.First(offer => offer.Has("Daily") && offer.Has("Soft_currency")));
        // Packs from the rewards are opened before the coins are spent.
        await Open();
        foreach (string currency in (string[])[CurrencyTag.Soft, CurrencyTag.Hard])
        {
            Offer pack = _catalog.Content.Offers.First(offer => offer.Has("Shop") && offer.Has("LeaguePack") && offer.Has("Gold") && offer.Items[0].ItemId == _catalog.Currency(currency));
            // The first item of an offer is its price, with a negative quantity, so adding it
            // lowers the balance. With 13,000 held and a quantity of -6,000 it buys at 13,000 and
            // at 7,000, and stops at 1,000.
            for (int left = await player.Held(pack.Items[0].ItemId); left >= -pack.Items[0].Quantity; left += pack.Items[0].Quantity)
            {
                await MakeRoom();
                _ = (await player.Take(pack)).Json;
                Bought++;
            }
        }
    }

    /// <summary>The player's place in the year's ranking, as the profile shows it.</summary>
    public async Task<string> Year()
    {
        JsonNode page = (await player.Call("leaderboard/requestLeaderboardProfiles", new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId } })).Json;
        // Anything but exactly one standing, an empty list included, reads as nowhere.
        return page["Standings"]!.AsArray() is [{ } own] ? $"{own["Rank"]} of {page["Cardinality"]}" : "nowhere";
    }

    /// <summary>The news and offers that popups show the player.</summary>
    public async Task<string> News() => string.Join("; ", (await player.Send(HttpMethod.Get, $"v1/spaces/{Player.Space}/title/zarn/popup/me?language=en", null)).Json.AsArray()
        .Where(popup => (string)popup!["Type"]! == "NewsAndOfferPopup").Select(popup => $"{popup!["Data"]!["Title"]!["RawText"]}: {popup["Data"]!["Body"]!["RawText"]}"));

    /// <summary>
    /// Offers own cards and free agents alike, and drops those without a salary in this contest. An
    /// athlete missing from the forecast gets zero points. Abilities that sum to 0.2 turn 20 points
    /// into 22.
    /// </summary>
    private IEnumerable<Scout.Candidate> Candidates(Contest contest, WeekForecast forecast, CatalogItem[] own) =>
        from item in own.Concat(_catalog.WithTags(["FreeAgent"]))
        where contest.SalaryOf(item.Card!) is not null
        // A booster adds to about half of an athlete's points.
        let points = forecast.Points.GetValueOrDefault(item.Card!.ZarnId) * (1 + (item.Card.Abilities.Sum(ability => ability.Value) / 2))
        select new Scout.Candidate(item.ItemId, item.Card!, contest.SalaryOf(item.Card!)!.Value, points);

    /// <summary>The coins that a line-up can be expected to win.</summary>
    private double Worth(Contest contest, double expected)
    {
        const double coach = 1.11;
        const int managers = 600;
        // Chance reads this variable, so it has to be scaled before the first call below.
        expected *= isCoached ? coach : 1;
        // Undoes the planner's factor to get the points that targets are measured against: a
        // threshold of 90 at a target of 0.9 gives 100.
        double usual = contest.TargetThresholds[0].Threshold / DifficultyPlan.Of(contest.Type).Targets[0];
        // The chance of beating the usual score becomes a place: one half gives 1 + 300 = 301.
        double worth = Value(_prizes.ForRank(contest, 1 + (int)(managers * (1 - Chance(usual)))));
        double before = 0;
        foreach (ScoreTarget target in contest.TargetThresholds)
        {
            // A higher target's rewards count as replacing the lower one's, so only the difference
            // is added. Rewards worth 100 and 250 with chances of 0.8 and 0.5 add 80 + 75 = 155.
            worth += Chance(target.Threshold) * (Value(target.Rewards) - before);
            before = Value(target.Rewards);
        }
        return worth;

        // A logistic curve close to the normal distribution, for which 1.702 is the usual scale.
        // It gives 0.5 at the expected points and about 0.15 at 13 points above.
        double Chance(double points) => 1 / (1 + Math.Exp(1.702 * (points - expected) / Spread));
    }

    /// <summary>
    /// Items that are neither currency nor a listed pack count zero, because the lookup then yields
    /// an empty pair.
    /// </summary>
    private double Value(ItemAmount[] items) => items.Sum(item => item.Quantity * (_catalog.Item(item.ItemId)! is var one && one.Has(CurrencyTag.Soft) ? 1
        : one.Has(CurrencyTag.Hard) ? CoinsOfDiamond : _packs.FirstOrDefault(pack => one.Has(pack.Key)).Value));

    private async Task Take(Offer offer)
    {
        _ = (await player.Take(offer)).Json;
        await Open();
    }

    /// <summary>Opens every pack that the player holds.</summary>
    private async Task Open()
    {
        // Holdings are read anew each round, as opening a pack changes them. With nothing
        // claimable left the default tuple has a null item, which ends the loop.
        while ((await Held()).FirstOrDefault(held => held.Item.Has("Claimable")) is { Item: { } token })
        {
            await MakeRoom();
            DateTime now = league.Server.Now;
            // Finds the offer that costs exactly one of this token. The negated comparison also
            // lets offers without an end date through.
            _ = (await player.Take(_catalog.Offers.First(offer => offer.Items.Contains(new(token.ItemId, -1)) && !(offer.VisibleEndDate <= now)))).Json;
        }
    }

    /// <summary>
    /// Recycles the cards that help least, but keeps the best card of each star, because stars can't be fielded as free agents.
    /// </summary>
    private async Task MakeRoom()
    {
        (CatalogItem Item, int Quantity)[] held = await Held();
        List<CatalogItem> cards = [.. held.Where(one => one.Item.Card is not null).SelectMany(one => Enumerable.Repeat(one.Item, one.Quantity))];
        // With 95 cards and 100 slots, 95 + 8 - 100 = 3 must go. A negative result means that
        // there is room already.
        int tooMany = cards.Count + CardsOfPack - held.FirstOrDefault(one => one.Item.Has(CurrencyTag.CardSlots)).Quantity;
        // Removing a star from this list protects it. Only one copy is removed, so duplicates can
        // still be recycled.
        foreach (CatalogItem star in cards.Where(item => item.Has("Star")).GroupBy(item => item.Card!.ZarnId, (_, same) => same.MaxBy(Boost)!).ToArray())
            cards.Remove(star);
        // Weakest first. If the unprotected cards are too few, all of them go and the stars still
        // stay.
        foreach (CatalogItem item in cards.OrderBy(Boost).Take(Math.Max(0, tooMany)))
            _ = (await player.Take(_catalog.Offer(item.Card!.DustId!.Value)!)).Json;

        static double Boost(CatalogItem item) => item.Card!.Abilities[0].Value;
    }

    private async Task<(CatalogItem Item, int Quantity)[]> Held() =>
    [
        .. (await player.Call("playerInventory/requestInventoryAll", new { player.ProfileId })).Json["Items"]!.AsArray()
            .Select(item => (Item: _catalog.Item((Guid)item!["ItemId"]!)!, Quantity: (int)item["Quantity"]!)).Where(held => held.Quantity > 0),
    ];
}
