namespace Zarn.League.World.Goods;

/// <summary>Makes the offers that sell packs, in the same strengths for the league, a team, a position or a game.</summary>
internal sealed class PackShop(StoreFile file, CardPlaces places, ItemNames items)
{
    private const string Coins = "coins", Diamonds = "diamonds";
    private const string Mandatory = "fetch_mandatory", Delayed = "fetch_delayed";

    private readonly PackFiller _filler = new(file.Odds);

    /// <summary>
    /// The tokens that events and bundles give instead of packs. The client exchanges them at once. The token of a game's pack fits
    /// every game; the client remembers which game it was bought for.
    /// </summary>
    public static IEnumerable<ItemLine> Tokens(StoreFile file) => file.Packs.SelectMany(grade => new ItemLine[]
    {
        new(LeaguePack(grade), ItemType.Token, ["Token", "Claimable", "LeaguePack", grade.Metal]),
        new(GamePack(grade), ItemType.Token, ["Token", "Claimable", "Event", grade.Metal]),
    });

    /// <summary>The packs that are on sale all the time.</summary>
    public IEnumerable<Offer> Always(IEnumerable<Team> teams) => file.Packs.SelectMany(grade =>
    {
        Filling league = Fill(grade, "league", places.League);
        return (Offer[])
        [
            Exchange(LeaguePack(grade), league, "LeaguePack"),
            .. Sell(league, "LeaguePack"),
            .. teams.SelectMany(team => Sell(Fill(grade, "team", places.Team(team.Code)), team.Code)),
            .. file.Odds.Positions.Keys.SelectMany(position => Sell(Fill(grade, "position", places.At(position)), PositionTag(position))),
        ];
    });

    /// <summary>Packs with athletes of both teams, single and in boxes, on sale until the game begins.</summary>
    public IEnumerable<Offer> ForGame(GameOnSale game)
    {
        string[] teams = [game.Away, game.Home];
        Guid group = NamedId.Of($"bundle {game.GameKey}");
        foreach (PackGrade grade in file.Packs)
        {
            Filling pack = Fill(grade, "event", places.Team(game.Away), places.Team(game.Home));
            yield return Exchange(GamePack(grade), pack, teams) with { VisibleEndDate = game.Kickoff };
            foreach (Offer offer in Sell(pack, ["Bundle", .. teams]))
                yield return OfGame(offer, "game", group);
            if (game.Banner is null)
                continue;
            foreach (Offer offer in Sell(pack, ["Featured", "LimitedTime", .. teams]))
                yield return OfGame(offer with { NameId = $"pack.{game.Banner}", VisibleStartDate = game.BannerFrom }, game.Banner.ToLowerInvariant(), NamedId.Of($"banner {game.GameKey}"));
        }
        foreach (BoxLine box in file.Boxes)
        {
            // Boxes for play money are offered through their product, so the shop needn't list them itself.
            bool forMoney = !box.Price.ContainsKey(Diamonds);
            yield return OfGame(new()
            {
                OfferId = NamedId.Of($"offer {box.Name}"),
                NameId = $"box.{box.Name}",
                Type = "Bundle",
                Revision = box.Revision,
                Tags = [.. forMoney ? new[] { Mandatory } : [Delayed, "Shop", "Bundle"], "EventBundle", .. teams],
                Items = [.. items.Amounts(box.Price), .. items.Amounts(box.Packs)],
                Face = new() { UI = new OfferLook(SortingIndex: box.Place) },
            }, "game", group);
        }

        // A purchase that began before kick-off can still be finished for an hour.
        Offer OfGame(Offer offer, string kind, Guid bundle) => offer with
        {
            OfferId = NamedId.Of($"{offer.OfferId} {bundle}"),
            VisibleEndDate = game.Kickoff,
            ApplicableEndDate = game.Kickoff.AddHours(1),
            Face = offer.Face with { BundleType = kind, GroupBundleID = bundle },
        };
    }

    /// <summary>
    /// The cards that a line of a first-time pack can draw. When only the best athletes are wanted, whole tiers are taken: tags can't
    /// name single athletes.
    /// </summary>
    public PossibleItem[] Kinds(CardsLine line, string? team)
    {
        string[] tags = team is null ? line.Tags : [.. line.Tags, team];
        if (line.Best is not { } wanted)
            return [new(1, 1, 1, tags)];
        KindTable counts = At(team).Counts(top3: false);
        Position position = Enum.Parse<Position>(line.Tags[0]);
        List<PossibleItem> kinds = [];
        for (int tier = 1; wanted > 0 && tier <= KindTable.Tiers; tier++)
        {
            int there = (int)counts[ItemType.Common, position, tier];
            if (there > 0)
                kinds.Add(new(1, 1, there, [.. tags, $"Tier{tier}"]));
            wanted -= there;
        }
        return [.. kinds];
    }

    /// <summary>The odds that a first-time pack shows: a row for each card that is better than common; null when there is none.</summary>
    public Odds? Promise(CardsLine[] cards, string? team)
    {
        CardOdds[] better = [.. cards.SelectMany(line => Enumerable.Repeat(Row(line), line.Count)).OfType<CardOdds>()];
        return better.Length == 0 ? null : new Odds(better, []);

        CardOdds? Row(CardsLine line)
        {
            if (Array.Find(line.Tags, tag => tag is ItemType.Premium or ItemType.Legendary) is not { } rarity)
                return null;
            Position? position = Enum.TryParse(line.Tags[0], out Position named) ? named : null;
            KindTable counts = At(team).Counts(top3: false);
            return PackFiller.Row(counts, rarity.ToLowerInvariant(), position, rarity);
        }
    }

    private CardPlace At(string? team) => team is null ? places.League : places.Team(team);

    private static string LeaguePack(PackGrade grade) => $"{grade.Name} league pack";

    private static string GamePack(PackGrade grade) => $"{grade.Name} event pack";

    private Filling Fill(PackGrade grade, string kind, params CardPlace[] from)
    {
        (Draw[] draws, Odds odds) = _filler.Fill(grade, from);
        return new(grade, $"{grade.Name} {kind} pack", string.Join(' ', from.SelectMany(place => place.Tags)), draws, odds);
    }

    /// <summary>
    /// The pack's offers, one for coins and one for diamonds. The client shows offers with the same pack id as one pack with two
    /// prices.
    /// </summary>
    private IEnumerable<Offer> Sell(Filling pack, params string[] tags) =>
        new[] { new ItemAmount(items[Coins], -pack.Grade.Coins), new(items[Diamonds], -pack.Grade.Diamonds) }.Select(price =>
            Make(pack, price, [Delayed, "Shop", .. tags]) with
            {
                Face = new() { PackId = NamedId.Of($"pack {pack.Name} {pack.Place}"), Probabilities = pack.Odds },
            });

    private Offer Exchange(string token, Filling pack, params string[] tags) => Make(pack, new(items[token], -1), [Mandatory, .. tags]);

    private static Offer Make(Filling pack, ItemAmount price, string[] tags) => new()
    {
        OfferId = NamedId.Of($"offer {pack.Name} {pack.Place} {price.ItemId}"),
        NameId = $"pack.{pack.Name}",
        Type = "CardPack",
        Revision = pack.Grade.Revision,
        Tags = [.. tags, pack.Grade.Metal, "PackOffers"],
        Items = [price],
        Draws = pack.Draws,
        Face = new() { Probabilities = pack.Odds },
    };

    private static string PositionTag(Position position) => position switch
    {
        Position.QB => "Position_qb",
        Position.RB => "Position_rb",
        Position.WR => "Position_wr",
        Position.TE => "Position_te",
        _ => "Position_k",
    };

    private sealed record Filling(PackGrade Grade, string Name, string Place, Draw[] Draws, Odds Odds);
}
