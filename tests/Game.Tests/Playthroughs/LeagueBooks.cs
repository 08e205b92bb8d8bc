using System.Globalization;
using Zarn.Core;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Store;
using Zarn.UI;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>What the league has written down of the player, held against what the game knows and shows.</summary>
internal static class LeagueBooks
{
    private static readonly OnlineCall _askLineups = new(FeatureCode.Event, FeatureEventCode.FetchLineups, LogCategory.Lineups);

    /// <summary>Asks the league, and tells each difference in a line.</summary>
    public static List<string> FindDifferences(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        List<InventoryItem> held = play.Wait(online.RegisterAsyncRequest(online.Services.PlayerInventory.RequestInventoryAll())).Result!;
        OnlineAsyncResult<LineupList> lineups = play.Wait(online.Send<LineupList>(ZarnHttpRequest.Get($"{online.Urls.Service(1, "events")}/events/lineups"), _askLineups));
        return [.. CompareInventory(held), .. CompareBalances(play), .. CompareLineups(lineups.Result!.PlayerLineups)];
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static IEnumerable<string> CompareInventory(List<InventoryItem> held)
    {
        CatalogManager catalog = OnlineSDK.Instance.Get<CatalogManager>();
        HashSet<Guid> cards = [];
        foreach (InventoryItem item in held.Where(static item => item.Quantity > 0))
        {
            ExtractedCatalogItem known = catalog.GetItemForId(item.ItemId)!;
            if (CurrencyTypeMap.GetCurrencyTypeFromItem(known) is { } currency && item.Quantity != Store.PlayerCurrencies.Value[currency])
                yield return $"{currency}: {Store.PlayerCurrencies.Value[currency]}, in the league {item.Quantity}";
            if (!known.HasTag(EZarnItemTag.Card))
                continue;
            cards.Add(item.ItemId);
            if (Store.CardsInInventory.Value.GetValueOrDefault(item.ItemId)?.Quantity is var quantity && quantity != item.Quantity)
                yield return $"{known.Name}: {quantity ?? 0} copies, in the league {item.Quantity}";
        }
        foreach (CardValue card in Store.CardsInInventory.Value.Values.Where(card => card.Quantity > 0 && !cards.Contains(card.Id)))
            yield return $"{card.Name}: {card.Quantity} copies, in the league none";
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

    private static string Write(EventLineup? lineup) => lineup is null ? "none"
        : $"{string.Join(' ', lineup.GetAllCardsFromLineup())} with {lineup.Modifiers.Count} modifiers, {lineup.CoachBoosters.Count} boosters";
}
