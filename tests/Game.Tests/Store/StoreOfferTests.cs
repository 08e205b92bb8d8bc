/*
 * Parses small pieces of the league's JSON into offers and cards, and checks the properties that
 * the game derives from them. Most tests go through Read, which turns the text into an Offer and
 * wraps it in a StoreOffer with a tiny catalog. The server clock is fixed at _now for the date
 * tests, and a ClientStage lives as long as each test.
 */
using Zarn.Core.Json;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Packs;

namespace Zarn.Game.Tests.Store;

/// <summary>The properties of an offer, read from the league's format.</summary>
public sealed class StoreOfferTests : IDisposable
{
    private static readonly DateTime _now = new(2026, 9, 13, 18, 0, 0, DateTimeKind.Utc);

    private readonly ClientStage _client = new();

    /// <summary>
    /// Field initialisers run before this body, so the clock is set after the ClientStage has been
    /// made.
    /// </summary>
    public StoreOfferTests() => TimeUtils.ServerTime = () => _now;

    [Fact]
    public void The_price_is_what_is_taken_of_each_currency()
    {
        ExtractedCatalogItem coins = new() { Id = Guid.NewGuid(), Type = EZarnItemType.Currency, Tags = [EZarnItemTag.Soft_currency] };
        // Negative quantities are the price and positive ones the content: 500 + 250 = 750 coins
        // are paid, and 100 are received.
        string items = string.Join(',', new[] { -500, -250, 100 }.Select(quantity => $$"""{"ItemId":"{{coins.Id}}","Quantity":{{quantity}}}"""));
        // The last item has an id that the catalog doesn't know. It is dropped, which leaves 3
        // items, and its -9 counts towards no price.
        StoreOffer offer = Read($$"""{"Type":"currencypack","Items":[{{items}},{"ItemId":"{{Guid.NewGuid()}}","Quantity":-9}]}""", coins);
        Assert.Equal((750, 0, 3, 100), (offer.MainCurrencyCost, offer.HardCurrencyCost, offer.Items.Count, offer.GetQuantityCurrency()));
        Assert.True(offer.CanAfford(CurrencyType.MainCurrency, new PlayerCurrencies { SoftQuantity = 750 }));
        Assert.False(offer.CanAfford(CurrencyType.MainCurrency, new PlayerCurrencies { SoftQuantity = 749 }));
        // Even 1000 dust is not enough, because the offer has no price in dust.
        Assert.False(offer.CanAfford(CurrencyType.DustCurrency, new PlayerCurrencies { DustQuantity = 1000 }));
    }

    /// <summary>
    /// The clock stands at 18:00:00. An end at exactly that second is already over, while one a
    /// second later still counts. An empty date leaves that side open.
    /// </summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("2026-09-13T17:59:59Z", "", true)]
    [InlineData("2026-09-13T18:00:01Z", "", false)]
    [InlineData("", "2026-09-13T18:00:00Z", false)]
    [InlineData("2026-09-01T00:00:00Z", "2026-09-13T18:00:01Z", true)]
    public void An_offer_is_available_between_its_dates_by_the_leagues_clock(string start, string end, bool isAvailable)
    {
        static string Date(string date) => date.Length > 0 ? $"\"{date}\"" : "null";
        Assert.Equal(isAvailable, Read($$"""{"ApplicableStartDate":{{Date(start)}},"ApplicableEndDate":{{Date(end)}}}""").IsAvailable());
    }

    [Fact]
    public void A_pack_is_called_by_its_strength_and_what_it_is_for()
    {
        // Gold, silver and Bronze give the Dynasty, ClassicPlus and Classic names, and small
        // letters are read as well.
        Assert.Equal(Texts.DynastyLeaguePack, Pack("LeaguePack", "Gold").GetPackName());
        Assert.Equal(Texts.ClassicPlusPositionPack, Pack("position_QB", "silver").GetPackName());
        Assert.Equal(Texts.ClassicTeamPack, Pack("ARI", "Bronze").GetPackName());
        // Two teams make it an event pack, and the unknown tag between them is ignored.
        Assert.Equal(Texts.ClassicEventPack, Pack("ARI", "a tag of tomorrow", "SF").GetPackName());
        Assert.Equal([TeamId.ARI, TeamId.SF], Pack("ARI", "SF").Teams);
        // Without tags the name comes from the middle part of the nameId, packs.Surprise.2.
        Assert.Equal("Surprise", $"{Pack().GetPackName()}");
        Assert.Equal(("CardPack", "ARI, a tag of tomorrow, sf"), (Pack().RawType, string.Join(", ", Pack("ARI", "a tag of tomorrow", "sf").RawTags)));

        static StoreOffer Pack(params string[] tags) => Read($$"""{"nameId":"packs.Surprise.2","Type":"CardPack","Tags":{{JsonHelper.ToJson(tags)}}}""");
    }

    /// <summary>
    /// The first value is the expected foil, the rest are tags. Daily wins over Ftue and Silver,
    /// but a LeaguePack ignores both Daily and Ftue and falls back to Bronze. Silver wins over Gold
    /// with or without LeaguePack.
    /// </summary>
    [Theory]
    [InlineData("LevelUp", "LevelUpOffer", "Daily", "Gold")]
    [InlineData("Silver", "LeaguePack", "Silver", "Gold")]
    [InlineData("Bronze", "LeaguePack", "Daily", "Ftue")]
    [InlineData("Daily", "Daily", "Ftue", "Silver")]
    [InlineData("Silver", "Silver", "Gold")]
    [InlineData("Gold", "Gold", "Ftue")]
    [InlineData("Starter", "Ftue")]
    [InlineData("Bronze", "GB")]
    public void The_foil_of_a_pack_follows_the_first_rule_that_holds(string foil, params string[] tags) =>
        Assert.Same(typeof(Foil).GetProperty(foil)!.GetValue(null), Read($$"""{"Type":"CardPack","Tags":{{JsonHelper.ToJson(tags)}}}""").GetLook().Foil);

    [Fact]
    public void A_token_that_cannot_be_read_is_none() =>
        Assert.Null(Read("""{"Obj":{"UI":{"Level":2,"OneTimePurchaseToken":"soon"}}}""").OneTimePurchaseToken);

    [Fact]
    public void A_card_finds_its_names_and_reads_abilities_in_both_spellings()
    {
        // The full name wins over FirstName and is split at its first space, so Raymond is not
        // used. The ability found is the second one, although LUCK stands before it.
        CardValue card = JsonHelper.ParseJson<CardValue>(
            """{"Name":"Ray van Dyke","FirstName":"Raymond","Pos":"qb","CardType":"Legendary","Abilities":[{"Name":"LUCK","Value":1},{"Name":"PASSING TOUCHDOWN","Value":0.15}]}""")!;
        Assert.Equal(("Ray", "van Dyke", CardPosition.QB, CardRarity.Legendary), (card.FirstName, card.LastName, card.Position, card.CardType));
        Assert.Equal(new Ability { Name = AbilityType.PassingTouchdown, Value = 0.15 }, card.Ability);
        // A name of one word is a last name, and the first name is then empty, not null.
        Assert.Equal(("", "Madonna"), (new CardValue { Name = "Madonna" }.FirstName, new CardValue { Name = "Madonna" }.LastName));
    }

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// Array.Find gives null for an id that isn't in the catalog, so without a catalog every item
    /// is unknown.
    /// </summary>
    private static StoreOffer Read(string json, params ExtractedCatalogItem[] catalog) =>
        new(JsonHelper.ParseJson<Offer>(json)!, id => Array.Find(catalog, item => item.Id == id));
}
