using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.League.World.Cards;

namespace Zarn.League.World.Goods;

/// <summary>Turns the short lines of `content/store.json` and `content/cards.json` into all that the league's store holds.</summary>
public sealed class Assortment
{
    public const string CardsFile = "cards.json";

    private const string Coins = "coins", Diamonds = "diamonds", Dust = "dust";
    private const string StoreFileName = "store.json";
    private const string Mandatory = "fetch_mandatory", Delayed = "fetch_delayed";

    private static readonly JsonSerializerOptions _format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    private readonly StoreFile _file;
    private readonly PackFiller _packs;
    private readonly List<CatalogItem> _items = [];
    private readonly List<Offer> _offers = [];
    private readonly List<Product> _products = [];
    private readonly Dictionary<string, Guid> _named = [];
    private readonly CardPlaces _places;

    private Assortment(string contentFolder, LeagueWorld world)
    {
        _file = Read<StoreFile>(contentFolder, StoreFileName);
        _packs = new PackFiller(_file.Odds);
        foreach (ItemLine line in _file.Items)
            Add(line);
        foreach (ModifierLine line in _file.Modifiers)
            _items.AddRange(Modifiers(line));
        foreach (PackGrade grade in _file.Packs)
            Add(new ItemLine(LeaguePack(grade), ItemType.Token, ["Token", "Claimable", "LeaguePack", grade.Metal]));

        var printer = new CardPrinter(world, CraftingTables.Read(contentFolder), _file.Boosters, Id(Dust), Id(Coins));
        foreach (AthleteCards cards in Read<AthleteCards[]>(contentFolder, CardsFile))
            printer.Print(cards);
        _items.AddRange(printer.Items);
        _places = printer.Places;

        foreach (OfferLine line in _file.Offers)
            _offers.AddRange(line.ForEachClub ? world.Clubs.Select(club => Make(line, club.Code)) : [Make(line)]);
        foreach (ProductLine line in _file.Products)
            Sell(line);
        foreach (PackGrade grade in _file.Packs)
            SellPacks(grade, world);
        _offers.AddRange(printer.Offers);
    }

    /// <exception cref="InvalidDataException">A line speaks of something that no other line explains.</exception>
    public static StoreContent Read(string contentFolder, LeagueWorld world)
    {
        var all = new Assortment(contentFolder, world);
        return new StoreContent(all._items, all._offers, all._products, [.. all._file.Levels.Select(level => new Level(level.Experience, all.Amounts(level.Rewards)))]);
    }

    private static T Read<T>(string folder, string name)
    {
        using FileStream file = File.OpenRead(Path.Combine(folder, name));
        return JsonSerializer.Deserialize<T>(file, _format) ?? throw new InvalidDataException($"{name} is empty");
    }

    private static string LeaguePack(PackGrade grade) => $"{grade.Name} league pack";

    private Guid Id(string name) =>
        _named.TryGetValue(name, out Guid id) ? id : throw new InvalidDataException($"{StoreFileName} has no item \"{name}\"");

    private ItemAmount[] Amounts(Dictionary<string, int> items) => [.. items.Select(item => new ItemAmount(Id(item.Key), item.Value))];

    private void Add(ItemLine line)
    {
        Guid id = line.Id ?? NamedId.Of($"item {line.Name}");
        _named.Add(line.Name, id);
        _items.Add(new()
        {
            ItemId = id,
            NameId = line.Name,
            Type = line.Type,
            Tags = line.Tags,
            MaximumQuantity = line.Most,
            Duration = line.Seconds,
        });
    }

    private static IEnumerable<CatalogItem> Modifiers(ModifierLine line) =>
        new[]
        {
            ("PassingYards", "PASSING YARDS"), ("PassingTouchdown", "PASSING TOUCHDOWN"), ("RushingYards", "RUSHING YARDS"),
            ("RushingTouchdown", "RUSHING TOUCHDOWN"), ("ReceivingYards", "RECEIVING YARDS"), ("Reception", "RECEPTION"),
            ("ReceivingTouchdown", "RECEIVING TOUCHDOWN"), ("FieldGoals", "FIELD GOALS"),
        }.Select(((string Ability, string Name) points) => new CatalogItem
        {
            ItemId = NamedId.Of($"modifier {points.Ability} {line.Level}"),
            NameId = $"modifier.{points.Ability}.{line.Level}",
            Type = ItemType.Modifier,
            Tags = ["Modifier", points.Ability.ToUpperInvariant(), "Multiply", $"Level{line.Level}"],
            Modifier = new ModifierCard(points.Name, line.Seconds, line.Level, line.Cost, [new Ability(points.Ability, line.Factor)]),
        });

    private Offer Make(OfferLine line, string? club = null)
    {
        string name = club is null ? line.Name : $"{line.Name} {club}";
        string[] clubTag = club is null ? [] : [club];
        return new()
        {
            OfferId = line.Id ?? NamedId.Of($"offer {name}"),
            NameId = line.Name,
            Type = line.Type,
            Tags = [.. line.Tags, .. clubTag],
            Items = [.. Amounts(line.Items), .. line.Once is null ? [] : new[] { new ItemAmount(Id(line.Once), 1) }],
            Draws = [.. (line.Cards ?? []).Select(cards => new Draw(cards.Count, [new(1, 1, 1, [.. cards.Tags, .. clubTag])]))],
            Face = new()
            {
                FTUEOfferType = line.Starts,
                TrainingCampEventId = line.Camp,
                UI = line.Place is null ? null : new OfferLook(SortingIndex: line.Place),
            },
        };
    }

    /// <summary>Money buys a token, and the token the goods: so a purchase that was cut off can be finished later.</summary>
    private void Sell(ProductLine line)
    {
        string token = $"paid {line.Id}";
        Add(new ItemLine(token, ItemType.PrimaryStore, ["Token", "Primarystore"]));
        _products.Add(new Product(line.Id, line.Once is not null, line.Title, "", $"{_products.Count + 1}", line.Price, Id(token)));
        ItemAmount[] once = line.Once is null ? [] : [new(Id(line.Once), 1)];
        _offers.Add(new()
        {
            OfferId = NamedId.Of($"offer {line.Id}"),
            NameId = $"product.{line.Title}",
            Type = line.Type,
            Tags = [Mandatory, "Shop", "PrimaryStore", .. line.Tags],
            Items = [new(Id(token), -1), .. Amounts(line.Items), .. once],
            Face = new()
            {
                UI = line.Once is null && line.Place is null ? null : new OfferLook(SortingIndex: line.Place, OneTimePurchaseToken: once.FirstOrDefault()?.ItemId),
            },
        });
    }

    private void SellPacks(PackGrade grade, LeagueWorld world)
    {
        (Draw[] draws, Odds odds) = Pack(grade, "league", _places.League, ["LeaguePack"]);
        foreach (Club club in world.Clubs)
            Pack(grade, "team", _places.Club(club.Code), [club.Code]);
        foreach (Position position in _file.Odds.Positions.Keys)
            Pack(grade, "position", _places.At(position), [PositionTag(position)]);

        // What events and bundles give is a token, which the client exchanges for the pack at once.
        string token = LeaguePack(grade);
        _offers.Add(PackOffer($"{token} for a token", token, [Mandatory, "LeaguePack", grade.Metal], new(Id(token), -1), draws, odds, null));
    }

    private (Draw[] Draws, Odds Odds) Pack(PackGrade grade, string kind, CardPlace place, string[] tags)
    {
        string name = $"{grade.Name} {kind} pack", full = string.Join(' ', [name, .. place.Tags]);
        (Draw[] draws, Odds odds) = _packs.Fill(grade, place);
        // Two offers with one pack id are one pack with two prices.
        foreach (ItemAmount price in new[] { new ItemAmount(Id(Coins), -grade.Coins), new(Id(Diamonds), -grade.Diamonds) })
            _offers.Add(PackOffer($"{full} {price.ItemId}", name, [Delayed, "Shop", grade.Metal, .. tags], price, draws, odds, NamedId.Of($"pack {full}")));
        return (draws, odds);
    }

    private static string PositionTag(Position position) => position switch
    {
        Position.QB => "Position_qb",
        Position.RB => "Position_rb",
        Position.WR => "Position_wr",
        Position.TE => "Position_te",
        _ => "Position_k",
    };

    private static Offer PackOffer(string id, string name, string[] tags, ItemAmount price, Draw[] draws, Odds odds, Guid? pack) => new()
    {
        OfferId = NamedId.Of($"offer {id}"),
        NameId = $"pack.{name}",
        Type = "CardPack",
        Tags = [.. tags, "PackOffers"],
        Items = [price],
        Draws = draws,
        Face = new() { PackId = pack, Probabilities = odds },
    };
}
