using System.Globalization;
using Zarn.Core;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>What the league has written down of the player, held against what the game knows and shows.</summary>
internal static class LeagueBooks
{
    private static readonly OnlineCall _askLineups = new(FeatureCode.Event, FeatureEventCode.FetchLineups, LogCategory.Lineups);

    /// <summary>Asks the league, and tells each difference in a line.</summary>
    public static List<string> FindDifferences(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        OnlineAsyncResult<LineupList> lineups = play.Wait(online.Send<LineupList>(ZarnHttpRequest.Get($"{online.Urls.Service(1, "events")}/events/lineups"), _askLineups));
        return [.. CompareInventory(play), .. CompareBalances(play), .. CompareLineups(lineups.Result!.PlayerLineups), .. ComparePanels(play), .. CompareCollection(play)];
    }

    /// <summary>Money and cards alone, at any time: the balances on the screen may still count.</summary>
    public static void AssertSameInventory(Playthrough play) => Assert.Empty(CompareInventory(play));

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static IEnumerable<string> CompareInventory(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        CatalogManager catalog = online.Get<CatalogManager>();
        PlayerCurrencies money = PlayerCurrencies.None;
        Dictionary<Guid, int> cards = [];
        foreach (InventoryItem item in play.Wait(online.RegisterAsyncRequest(online.Services.PlayerInventory.RequestInventoryAll())).Result!)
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

    private static IEnumerable<string> CompareBalances(Playthrough play)
    {
        CurrencyType[] order = [CurrencyType.MainCurrency, CurrencyType.HardCurrency, CurrencyType.AdrenalineCurrency];
        IEnumerable<Balance> balances = play.Stage.Root.Find<CurrencyDisplay>()?.FindAll<Balance>() ?? [];
        return balances.Zip(order)
            .Where(static shown => shown.First.Amount != Store.PlayerCurrencies.Value[shown.Second])
            .Select(static shown => string.Create(CultureInfo.InvariantCulture, $"{shown.Second}: shown as {shown.First.Amount} instead of {Store.PlayerCurrencies.Value[shown.Second]}"));
    }

    private static IEnumerable<string> CompareLineups(List<EventLineup> kept)
    {
        foreach (ZarnEvent known in OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value)
        {
            string here = Write(known.Lineup), there = Write(kept.Find(lineup => lineup.EventId == known.Id));
            if (here != there)
                yield return $"Line-up of {known.Type} {known.Id}: {here}, in the league {there}";
        }
    }

    /// <summary>The line-ups that stand under the events in sight.</summary>
    private static IEnumerable<string> ComparePanels(Playthrough play)
    {
        foreach (HubPanel panel in play.Stage.Root.FindAll<HubPanel>())
        {
            if (!panel.ActiveInTree || OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.FirstOrDefault(known => known.Id == panel.Event.Id) is not { } known)
                continue;
            string shown = Write(panel.FindAll<CardPlace>().Where(static place => place.ActiveInTree).Select(static place => place.Card.Face!));
            string has = Write(known.GetField().Select(static slot => slot.CardValue!.GetFace()));
            if (shown != has)
                yield return $"{panel.GetType().Name} of {known.Type} {known.Id} shows {shown} instead of {has}";
        }
    }

    private static IEnumerable<string> CompareCollection(Playthrough play)
    {
        HashSet<string> owned = [.. Store.CardsInInventory.Value.Values.Concat(Store.LockedCards.Value.Values.SelectMany(static cards => cards)).Select(static card => Write(card.GetFace()))];
        return play.Stage.Root.FindAll<OwnedCard>().Where(static card => card.ActiveInTree).Select(static card => Write(card.Find<Card>()!.Face!))
            .Where(card => !owned.Contains(card)).Select(static card => $"The collection shows {card}, which the player doesn't have");
    }

    private static string Write(IEnumerable<CardFace> cards) => $"[{string.Join(", ", cards.Select(Write))}]";

    private static string Write(CardFace card) => $"{card.Kind} {card.FirstName} {card.LastName} {card.Level}";

    private static string Write(EventLineup? lineup) => lineup is null ? "none"
        : $"{string.Join(' ', lineup.GetAllCardsFromLineup())} with {lineup.Modifiers.Count} modifiers, {lineup.CoachBoosters.Count} boosters";
}
