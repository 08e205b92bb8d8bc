/*
 * Reads the catalog, offers, product mappings and rules that the league sends, and checks that
 * they are complete, fit each other and survive being turned into records. A test signs in or
 * comes in first and then asks, mostly through Ask, which fails the test on an error. Catalog and
 * offers arrive compressed and go through CompressionHelper.DecompressCatalog before they are
 * read. To find lost members, Lost writes a record back to JSON and LostIn compares it with what
 * was sent.
 */
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Events.Configuration;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;
using Zarn.Results.Levels;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Store;

/// <summary>The league's real catalog and offers, read into the game's records.</summary>
public sealed class LeagueContentTests
{
    private static readonly OnlineCall _ask = new(FeatureCode.Core, FeatureCoreCode.GameConfig, LogCategory.Online);

    [Fact]
    public void The_catalog_and_everything_that_refers_to_it_fit_together()
    {
        using OnlinePlay play = new();
        play.SignIn();
        // ToDictionary checks the ids as well, because it throws on a duplicate.
        Dictionary<Guid, ExtractedCatalogItem> catalog = play.Wait(CompressionHelper.DecompressCatalog<ItemList>(Ask<CompressedItems>(play, "spacesItems", "/all").Items))!
            .Items.ToDictionary(item => item.Id);
        List<Offer> offers = play.Wait(CompressionHelper.DecompressCatalog<OfferList>(Ask<CompressedOffers>(play, "spacesOffers", "/all").Offers))!.Offers;
        List<SecondaryStoreMapping> products = Ask<SecondaryStoreMappings>(play, "secondaryPrimaryMapping").Mappings;

        Assert.All(catalog.Values, item => Assert.True(item is { Type: not EZarnItemType.Invalid, Name.Length: > 0, Tags.Count: > 0, Obj.ValueKind: JsonValueKind.Object }));
        Assert.All(catalog.Values.Where(item => item.HasTag(EZarnItemTag.Player)), item => Assert.True(
            CardManager.GetCard<CardValue>(item) is { Position: not CardPosition.None, Team: not TeamId.None, CardType: not CardRarity.Undefined, LastName.Length: > 0 }));
        Assert.All(catalog.Values.Where(item => item.Type == EZarnItemType.Modifier), item => Assert.True(CardManager.GetCard<ModifierValue>(item) is { Time: > 0, Abilities: [{ Value: > 1 }] }));
        // One offer with a draw that can yield something is enough, as others may consist of fixed
        // items.
        Assert.Contains(offers, offer => offer.DynamicItemsGroups.Exists(draw => draw.IterationCount > 0 && draw.PossibleItems.Any(item => item.Probability > 0)));
        Assert.All(offers, offer =>
        {
            Assert.True(offer is { Name.Length: > 0, Type: not OfferType.Undefined });
            // A quantity may be negative, as for a token that is used up, but zero would neither
            // take nor give anything.
            Assert.All(offer.Items, item => Assert.True(catalog.ContainsKey(item.ItemId) && item.Quantity != 0));
        });
        Assert.NotEmpty(products);
        Assert.All(products, product =>
        {
            Assert.Equal(ESecondaryStoreMappingPlatform.Google, product.PlatformType);
            // Assert.Single returns the only item, so a product with none or several fails before
            // the lookup.
            Assert.True(catalog.ContainsKey(Assert.Single(product.Items).ItemId));
        });
        // Catches trouble that signing in or reading merely logs without failing.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void A_token_for_cards_and_money_shows_both()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        CatalogManager catalog = play.Online.Get<CatalogManager>();
        Guid token = Find(EZarnItemType.Token), coins = Find(EZarnItemType.Currency);
        // The offer takes one token, gives 500 coins and has a group for drawn cards. Two tokens
        // must therefore show as the pack twice and as 2 * 500 = 1000 coins.
        StoreOffer pack = new(new Offer
        {
            Items = [new SpaceOfferItem { ItemId = token, Quantity = -1 }, new SpaceOfferItem { ItemId = coins, Quantity = 500 }],
            DynamicItemsGroups = [new StoreDynamicItem()],
        }, catalog.FindItem);
        Purse store = new();
        // Prize.Of gets the token's contents from the store, so the offer has to be there before
        // the call.
        store.Offer(pack);
        CurrencyType currency = CurrencyTypeMap.GetCurrencyTypeFromItem(catalog.FindItem(coins)!)!.Value;
        Assert.Equal([new PackPrize(pack, 2), new CurrencyPrize(currency, 1000)], Prize.Of([new SecondaryStoreItem { ItemId = token, Quantity = 2 }], catalog, store));

        Guid Find(EZarnItemType type) => catalog.SearchItems().First(item => item.Type == type).Id;
    }

    [Fact]
    public void The_records_hold_all_that_the_league_sends()
    {
        using OnlinePlay play = new();
        play.SignIn();
        JsonElement items = Ask<JsonElement>(play, "spacesItems", "/all"), offers = Ask<JsonElement>(play, "spacesOffers", "/all");

        // An answer and its compressed content are compared separately, because the outer record
        // holds the content only as a string.
        string[] lost =
        [
            .. Lost<CompressedItems>(items),
            .. Lost<ItemList>(play.Wait(CompressionHelper.DecompressCatalog<JsonElement>(items.GetProperty("compressedItems").GetString()!))),
            .. Lost<CompressedOffers>(offers),
            .. Lost<OfferList>(play.Wait(CompressionHelper.DecompressCatalog<JsonElement>(offers.GetProperty("compressedOffers").GetString()!))),
            .. Lost<SecondaryStoreMappings>(Ask<JsonElement>(play, "secondaryPrimaryMapping")),
        ];
        Assert.Empty(lost);

        // Sends the JSON through the record and back with the same options, so a member that the
        // record doesn't hold can't come back and is reported. Elements of an array share one
        // path, and Distinct keeps equal reports from repeating.
        static IEnumerable<string> Lost<T>(JsonElement sent) =>
            LostIn(sent, JsonSerializer.SerializeToElement(sent.Deserialize<T>(JsonHelper.Options), JsonHelper.Options), typeof(T).Name).Distinct();
    }

    [Fact]
    public void The_rules_of_cards_and_events_are_there()
    {
        using OnlinePlay play = new();
        play.SignIn();
        List<SpaceEntity<JsonElement>> rules = play.Wait(play.Online.Get<EntityManager>()
            .RequestSpaceEntity<JsonElement>(new SearchFilter { Tags = ["boot_config"] }, new(Zarn.Online.Requests.ECacheName.BootConfigFetch))).Result!;

        FreeModifierConfig modifiers = Rule<FreeModifierConfig>("zarn.config.modifiers");
        DustInfo common = Rule<DustConfig>("zarn.card.dusting").GetDustInfoByCardValue(CardRarity.Common, 2)!;
        IReadOnlyList<LevelInfo> levels = Rule<LevelupConfig>("zarn.card.levelup").GetLevelInfoByCardRarity(CardRarity.Premium)!;

        Assert.All(modifiers.Modifiers, modifier =>
        {
            Assert.Contains(modifiers.Groups, group => group.Id == modifier.GroupId);
            Assert.NotEmpty(ModifiersDatas.GetModifierLinkedPosition(modifier.Name));
            Ability ability = Assert.Single(modifier.Abilities);
            Assert.True(ability.Value > 1);
            // The name stands beside the ability's icon.
            Assert.Equal(modifier.Name.Replace(" ", "", StringComparison.Ordinal), $"{ability.Name}", ignoreCase: true);
        });
        // Fixed samples show that the numbers arrive in the right members, which a record left at
        // its default values would not.
        Assert.Equal("25%", Rule<CoachBoosterConfig>("zarn.event.booster.coach").GetValueString());
        Assert.Equal((20u, 40u), (common.DustValue, common.SoftValue));
        Assert.Equal((200u, 400u), (levels[0].NextLevelValue, levels[0].NextLevelSoftValue));

        // First throws if no entity has this type, so a missing rule fails the test by itself.
        T Rule<T>(string type) => rules.First(entity => entity.Type == type).Obj.Deserialize<T>(JsonHelper.Options)!;
    }

    [Fact]
    public void Experience_leads_from_level_to_level()
    {
        using OnlinePlay play = new();
        play.SignIn();
        // Single demands exactly one season of this kind; none or several would throw.
        SeasonInfo season = play.Wait(play.Online.Send(play.Online.Services.Battlepass.SearchSeasons(["ManagerLevel"]), _ask)).Result!.Single();
        BattlepassManagerLevels levels = new(season);
        // The limits are taken from the season itself, so the checks don't depend on its step
        // sizes: if level 2 needed 100, then 99 would still be level 1.
        uint second = levels.GetLevelXPNeeded(2);
        uint last = (uint)levels.ManagerLevels.Count;

        Assert.Equal((1u, 1u, 2u), (levels.GetLevelFromXP(0), levels.GetLevelFromXP(second - 1), levels.GetLevelFromXP(second)));
        // One point before level 2 exactly 1 is missing, and at the last level 0, since no further
        // level can be reached.
        Assert.Equal((1u, 0u), (levels.GetXPNeededToReachNextLevel(second - 1), levels.GetXPNeededToReachNextLevel(levels.GetLevelXPNeeded(last))));
        Assert.Equal(last, levels.GetLevelFromXP(uint.MaxValue));
        // Progress counts from the start of the current level: (second + 5) - second = 5.
        Assert.Equal(5u, new ManagerProgression(levels, second + 5, HaveTiersToBank: false).GetXPCurrentLevel());
    }

    /// <summary>The members of an answer that aren't in the record which was read from it, or not with the same value.</summary>
    private static IEnumerable<string> LostIn(JsonElement sent, JsonElement kept, string path)
    {
        // Arrays of different lengths don't enter here; the last line reports them whole, as their
        // elements can't be paired.
        if (sent.ValueKind == JsonValueKind.Array && kept.ValueKind == JsonValueKind.Array && sent.GetArrayLength() == kept.GetArrayLength())
            return sent.EnumerateArray().Zip(kept.EnumerateArray()).SelectMany(pair => LostIn(pair.First, pair.Second, path));
        if (sent.ValueKind == JsonValueKind.Object && kept.ValueKind == JsonValueKind.Object)
        {
            // Names are matched regardless of case, because the record may be written back with
            // another spelling than the league's.
            Dictionary<string, JsonElement> known = kept.EnumerateObject().ToDictionary(static member => member.Name, static member => member.Value, StringComparer.OrdinalIgnoreCase);
            // Only members that were sent are visited, so additional ones in the record don't
            // count. A missing one yields a default element of kind Undefined, which the last line
            // reports as lost.
            return sent.EnumerateObject().SelectMany(member => LostIn(member.Value, known.GetValueOrDefault(member.Name), $"{path}.{member.Name}"));
        }
        // Undefined is ruled out before the comparison, since such an element holds no value to
        // compare.
        return kept.ValueKind != JsonValueKind.Undefined && JsonElement.DeepEquals(sent, kept) ? [] : [$"{path} {sent} as {kept}"];
    }

    /// <summary>
    /// Appends the rest of the path to the resource's address, and fails with the error as message
    /// instead of returning it. With JsonElement as T the answer stays raw, as the search for lost
    /// members needs it.
    /// </summary>
    private static T Ask<T>(OnlinePlay play, string resource, string more = "") where T : notnull
    {
        OnlineAsyncResult<T> answer = play.Wait(play.Online.Send<T>(ZarnHttpRequest.Get($"{play.Online.Urls.Resource(resource, 1)}{more}"), _ask));
        Assert.True(answer.IsSuccess, $"{answer.Error}");
        return answer.Result;
    }
}
