/*
 * Read builds one Assortment, whose constructor does the work, and hands its lists over as
 * StoreContent. The order in the constructor matters: items register their names first, then cards
 * are printed, since they need the ids of dust and coins. The pack shop needs the printed cards'
 * counts, and offers need both the names and the pack shop.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.League.World.Cards;

namespace Zarn.League.World.Goods;

/// <summary>Turns the short lines of `content/store.json` and `content/cards.json` into the store's items and offers.</summary>
public sealed class Assortment
{
    public const string CardsFile = "cards.json";

    private const string StoreFileName = "store.json";

    /// <summary>
    /// Makes mistakes in the hand-edited files fail at loading: a misspelled property, a null where
    /// none is allowed or a missing constructor value throws a JsonException instead of becoming a
    /// default.
    /// </summary>
    private static readonly JsonSerializerOptions _format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    private readonly StoreFile _file;
    /// <summary>
    /// Filled by Add and shared with the pack shop. Looking up a name before its item was added
    /// throws.
    /// </summary>
    private readonly ItemNames _names = new();
    private readonly List<CatalogItem> _items = [];
    private readonly List<Offer> _offers = [];
    private readonly List<Product> _products = [];
    private readonly PackShop _packs;

    private Assortment(string contentFolder, LeagueWorld world)
    {
        _file = Read<StoreFile>(contentFolder, StoreFileName);
        // The pack shop's tokens join the file's own items here, so offers can mention them by
        // name too. Tokens is static because the shop itself can't be made yet.
        foreach (ItemLine line in _file.Items.Concat(PackShop.Tokens(_file)))
            Add(line);
        _items.AddRange(_file.Modifiers.SelectMany(Modifiers));

        // The file must define items named "dust" and "coins"; otherwise the lookup throws an
        // InvalidDataException.
        var printer = new CardPrinter(world, CraftingTables.Read(contentFolder), _file.Boosters, _names["dust"], _names["coins"]);
        foreach (AthleteCards cards in Read<AthleteCards[]>(contentFolder, CardsFile))
            printer.Print(cards);
        _items.AddRange(printer.Items);
        // Must follow the loop above, because the counts in Places are complete only when every
        // athlete has been printed.
        _packs = new PackShop(_file, printer.Places, _names);

        // A line for each club becomes one offer per team, with the team's code among its tags and
        // its cards drawn for that team.
        foreach (OfferLine line in _file.Offers)
            _offers.AddRange(line.ForEachClub ? world.Teams.Select(team => Make(line, team.Code)) : [Make(line)]);
        foreach (ProductLine line in _file.Products)
            Sell(line);
        _offers.AddRange(_packs.Always(world.Teams));
        _offers.AddRange(printer.Offers);
    }

    /// <exception cref="InvalidDataException">A line names something that the files don't define.</exception>
    public static StoreContent Read(string contentFolder, LeagueWorld world)
    {
        var all = new Assortment(contentFolder, world);
        Level[] levels = [.. all._file.Levels.Select(level => new Level(level.Experience, all._names.Amounts(level.Rewards)))];
        return new StoreContent(all._items, all._offers, all._products, levels) { Packs = all._packs };
    }

    /// <summary>
    /// Deserialize returns null only for the JSON literal null; a file with no content at all
    /// already fails with a JsonException.
    /// </summary>
    private static T Read<T>(string folder, string name)
    {
        using FileStream file = File.OpenRead(Path.Combine(folder, name));
        return JsonSerializer.Deserialize<T>(file, _format) ?? throw new InvalidDataException($"{name} is empty");
    }

    /// <summary>
    /// Keeps the name and the catalog item together under one id, which is derived from the name if
    /// the line gives none. A name that is already taken throws an ArgumentException.
    /// </summary>
    private Guid Add(ItemLine line)
    {
        Guid id = _names.Add(line.Name, line.Id);
        _items.Add(new()
        {
            ItemId = id,
            NameId = line.Name,
            Type = line.Type,
            Tags = line.Tags,
            MaximumQuantity = line.Most,
            Duration = line.Seconds,
        });
        return id;
    }

    /// <summary>
    /// One line yields eight modifiers, one for each kind of points. Their ids follow from kind and
    /// level alone, so each level may have only one line.
    /// </summary>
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

    /// <summary>
    /// Without an id of its own, an offer gets one from its name and team: "starter" for PHI is
    /// hashed as "offer starter PHI". Renaming such a line therefore changes the offer's id.
    /// </summary>
    private Offer Make(OfferLine line, string? team = null)
    {
        string[] teamTag = team is null ? [] : [team];
        return new()
        {
            OfferId = line.Id ?? NamedId.Of(string.Join(' ', ["offer", line.Name, .. teamTag])),
            NameId = line.Name,
            Type = line.Type,
            Revision = line.Revision,
            Tags = [.. line.Tags, .. teamTag],
            Items = [.. _names.Amounts(line.Items), .. Once(line.Once)],
            Draws = [.. (line.Cards ?? []).Select(cards => new Draw(cards.Count, _packs.Kinds(cards, team)))],
            Face = new()
            {
                FTUEOfferType = line.Starts,
                Probabilities = line.Starts is null ? null : _packs.Promise(line.Cards ?? [], team),
                TrainingCampEventId = line.Camp,
                UI = line.Place is null ? null : new OfferLook(SortingIndex: line.Place, LocalizationId: TextId(line.Text)),
            },
        };
    }

    /// <summary>
    /// Adds a product. Play money buys a token, and the token is exchanged for the goods, so an interrupted purchase can be finished
    /// later.
    /// </summary>
    private void Sell(ProductLine line)
    {
        // Going through Add also registers the token's name, so two products with the same id stop
        // the loading.
        Guid token = Add(new ItemLine($"paid {line.Id}", ItemType.PrimaryStore, ["Token", "Primarystore"]));
        // The count is read before the product is added, so the first one gets number "1";
        // reordering the file renumbers them.
        _products.Add(new Product(line.Id, line.Once is not null, line.Title, "", $"{_products.Count + 1}", line.Price, token) { FormerPrice = line.FormerPrice });
        // Takes the paid token and gives the goods in a single exchange, together with the
        // one-time token if the line names one.
        _offers.Add(new()
        {
            OfferId = NamedId.Of($"offer {line.Id}"),
            NameId = $"product.{line.Title}",
            Type = line.Type,
            Tags = ["fetch_mandatory", "Shop", "PrimaryStore", .. line.Tags],
            Items = [new(token, -1), .. _names.Amounts(line.Items), .. Once(line.Once)],
            Face = new()
            {
                UI = new OfferLook(
                    SortingIndex: line.Place, OneTimePurchaseToken: line.Once is null ? null : _names[line.Once], LocalizationId: TextId(line.Text)),
            },
        });
    }

    /// <summary>Texts have ids such as 0xB02C8CB7B4CF3FD6, which the wire writes as signed numbers.</summary>
    private static long? TextId(string? text) => text is null ? null : Convert.ToInt64(text, fromBase: 16);

    /// <summary>The token that marks a one-time offer as taken; none for other offers.</summary>
    private ItemAmount[] Once(string? token) => token is null ? [] : [new(_names[token], 1)];
}
