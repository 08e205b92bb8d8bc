using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The player's cards and their number.</summary>
internal sealed class ImGuiCardCollection : ImGuiBaseDebugWindow
{
    /// <summary>The number from when the collection was last open.</summary>
    private int _nbOfCurrLockedCards;

    public override string GetDebugName() => "Card Collection";

    protected override void ShowDebugUI()
    {
        SecondaryStoreManager store = World.Store.Inventory;
        CardValue[] cards = [.. store.CardsInInventory.Value.Values.OrderBy(static card => card.Name, StringComparer.Ordinal).ThenBy(static card => card.CardType)];
        PlayerStore? collection = MainMenu.Instance?.Find<PlayerStore>(withHidden: true);
        if (collection is not null)
            _nbOfCurrLockedCards = collection.FilteredCardViewModels.Count(static copy => copy.CardValue.IsLocked);

        Gui.Text($"Unique Cards: {cards.Length}");
        Gui.SameLine();
        Gui.Text($"Total Cards: {cards.Sum(static card => card.Quantity)}");
        Gui.SameLine();
        Gui.Text($"Locked Cards: {store.LockedCards.Value.Values.Sum(static locked => locked.Count)}");
        if (collection is not null)
            Gui.Text($"Number of distinct card view models in the store: {collection.FilteredCardViewModels.Count}");
        Gui.Text($"Number of cards that should currently be locked: {_nbOfCurrLockedCards}");
        if (Gui.Header("Cards in inventory"))
            DisplayCardsInInventory(cards);
        CheckForDuplicateCards(cards);
    }

    private static void DisplayCardsInInventory(CardValue[] cards)
    {
        using Scope indent = Gui.Indent();
        foreach (CardValue card in cards)
            Gui.Text($"{card.Name} x {card.Quantity} ({card.CardType} - {card.DescribeAbility()})");
    }

    private static void CheckForDuplicateCards(CardValue[] cards)
    {
        Guid[] duplicates = [.. cards.CountBy(static card => card.Id).Where(static id => id.Value > 1).Select(static id => id.Key)];
        if (duplicates.Length == 0)
        {
            Gui.Text("No duplicate card Ids! :) Good job!", Gui.Green);
            return;
        }
        Gui.Text("Duplicate card Ids found! :", Gui.Red);
        using Scope indent = Gui.Indent();
        foreach (Guid id in duplicates)
            Gui.Text(World.Store.Cards.CreateCardFromCatalog<CardValue>(id)?.Describe());
    }
}
