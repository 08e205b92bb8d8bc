using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.Ftue;
using Zarn.GameCenter.Lineup;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Compares the league's data about the player with what the game knows and shows.</summary>
internal static class LeagueBooks
{
    private static readonly OnlineCall _askLineups = new(FeatureCode.Event, FeatureEventCode.FetchLineups, LogCategory.Lineups);

    /// <summary>All differences, one per line. If the player signs out meanwhile, the requests are cancelled.</summary>
    public static List<string> FindDifferences(Playthrough play)
    {
        List<EventLineup> lineups = AskLineups(play);
        List<string> told = [.. CompareInventory(play), .. ClanBooks.FindDifferences(play)];
        return OnlineSDK.Instance.State != EOnlineSDKState.Ready ? []
            : [.. told, .. CompareBalances(play), .. CompareLineups(lineups), .. ComparePanels(play), .. CompareField(play), .. CompareCollection(play)];
    }

    /// <summary>The player's line-ups in the league; empty if it doesn't answer.</summary>
    public static List<EventLineup> AskLineups(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        return play.Wait(online.Send<LineupList>(ZarnHttpRequest.Get($"{online.Urls.Service(1, "events")}/events/lineups"), _askLineups)).Result?.PlayerLineups ?? [];
    }

    /// <summary>Compares only money and cards, and not the balances on the screen, which may still be counting.</summary>
    public static void AssertSameInventory(Playthrough play) => Assert.Empty(CompareInventory(play));

    /// <summary>Waits until all packs are open and the game has the same money and cards as the league.</summary>
    public static void AwaitSameInventory(Playthrough play)
    {
        // Between two packs both have the same, and a moment later the league has one more.
        CatalogManager catalog = OnlineSDK.Instance.Get<CatalogManager>();
        play.Until(() => !Store.Tokens.Value.Keys.Any(token => catalog.GetItemForId(token) is { IsClaimableToken: true }), "packs stay closed");
        for (int tries = 20; tries > 0 && CompareInventory(play).Any(); tries--)
            play.Run(TimeSpan.FromSeconds(1));
        AssertSameInventory(play);
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    /// <summary>The differences in money and cards.</summary>
    public static IEnumerable<string> CompareInventory(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        CatalogManager catalog = online.Get<CatalogManager>();
        PlayerCurrencies money = PlayerCurrencies.None;
        Dictionary<Guid, int> cards = [];
        foreach (InventoryItem item in play.Wait(online.RegisterAsyncRequest(online.Services.PlayerInventory.RequestInventoryAll())).Result ?? [])
        {
            ExtractedCatalogItem known = catalog.GetItemForId(item.ItemId)!;
            if (CurrencyTypeMap.GetCurrencyTypeFromItem(known) is { } currency)
                money = money.With(currency, item.Quantity);
            else if (known.HasTag(EZarnItemTag.Card))
                cards[item.ItemId] = item.Quantity;
        }
        if (money != Store.PlayerCurrencies.Value)
            yield return $"{Store.PlayerCurrencies.Value}, in the league {money}";
        foreach (Guid card in cards.Keys.Union(Store.CardsInInventory.Value.Keys))
        {
            int here = Store.CardsInInventory.Value.GetValueOrDefault(card)?.Quantity ?? 0, there = cards.GetValueOrDefault(card);
            if (here != there)
                yield return $"{catalog.GetItemForId(card)!.Name}: {here} copies, in the league {there}";
        }
    }

    /// <summary>Compares the balances on the screen.</summary>
    private static IEnumerable<string> CompareBalances(Playthrough play) =>
        from balance in Seen<Balance>(play)
        let currency = Enum.GetValues<CurrencyType>().First(one => CurrencyTypeMap.Currencies[one] == balance.Currency)
        let shown = balance.Find<Label>()!.Text
        let has = $"{NumberLocalizationHelper.Format(Store.PlayerCurrencies.Value[currency])}"
        where shown != has
        select $"{currency}: shown as {shown} instead of {has}";

    /// <summary>The differences in line-ups.</summary>
    public static IEnumerable<string> CompareLineups(List<EventLineup> kept)
    {
        foreach (ZarnEvent known in OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value)
        {
            string here = Write(known.Lineup), there = Write(kept.Find(lineup => lineup.EventId == known.Id));
            if (here != there)
                yield return $"Line-up of {known.Type} {known.Id}: {here}, in the league {there}";
        }
    }

    /// <summary>Compares the line-ups below the visible events.</summary>
    private static IEnumerable<string> ComparePanels(Playthrough play) =>
        from panel in Seen<HubPanel>(play)
        join known in OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value on panel.Event.Id equals known.Id
        let shown = Write(panel.FindAll<CardPlace>().Where(static place => place.ActiveInTree).Select(static place => place.Card.Face!))
        let has = Write(FieldOf(known))
        where shown != has
        select $"{panel.GetType().Name} of {known.Type} {known.Id} shows {shown} instead of {has}";

    /// <summary>Compares the athletes on the field of the visible games.</summary>
    private static IEnumerable<string> CompareField(Playthrough play)
    {
        string[] known = [.. OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.Select(FieldOf).Select(Write)];
        // A wide window can show two games.
        return Seen<AthleteInPlay>(play).GroupBy(static athlete => athlete.FindAbove<Page>(), static athlete => athlete.Find<Card>()!.Face!).Select(Write)
            .Where(shown => !known.Contains(shown)).Select(shown => $"On the field are {shown}, but in none of {string.Join(" and ", known.Distinct())}");
    }

    /// <summary>Compares the cards in the collection and in the bin, and their number.</summary>
    private static IEnumerable<string> CompareCollection(Playthrough play)
    {
        HashSet<string> owned = [.. Store.CardsInInventory.Value.Values.Concat(Store.LockedCards.Value.Values.SelectMany(static cards => cards)).Select(static card => Write(card.GetFace()))];
        IEnumerable<string> cards = Seen<OwnedCard>(play).Concat<Element>(Seen<RecyclableCard>(play)).Select(static card => Write(card.Find<Card>()!.Face!))
            .Where(card => !owned.Contains(card)).Select(static card => $"The collection shows {card}, which the player doesn't have");
        IEnumerable<string> counts = Seen<LimitedRosterCounter>(play).Where(static counter => (counter.Count, counter.Total) != (Store.CardCount, Store.PlayerCurrencies.Value.CollectionCardSlotQuantity))
            .Select(static counter => $"The collection counts {counter.Count} of {counter.Total} cards instead of {Store.CardCount} of {Store.PlayerCurrencies.Value.CollectionCardSlotQuantity}");
        return [.. cards, .. counts];
    }

    /// <summary>The visible elements of a type. In a lesson there are none, as it doesn't show the player's own data.</summary>
    private static IEnumerable<T> Seen<T>(Playthrough play) where T : Element =>
        FtueManager.Instance is not null ? [] : play.Stage.Root.FindAll<T>().Where(static element => element.ActiveInTree);

    private static IEnumerable<CardFace> FieldOf(ZarnEvent known) => known.GetField().Select(static slot => slot.CardValue!.GetFace());

    private static string Write(IEnumerable<CardFace> cards) => $"[{string.Join(", ", cards.Select(Write))}]";

    private static string Write(CardFace card) => $"{card.Kind} {card.FirstName} {card.LastName} {card.Level}";

    private static string Write(EventLineup? lineup) => lineup is null ? "none"
        : $"{string.Join(' ', lineup.GetAllCardsFromLineup())} with {lineup.Modifiers.Count} modifiers, {lineup.CoachBoosters.Count} boosters";
}
