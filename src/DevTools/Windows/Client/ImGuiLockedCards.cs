using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The cards in line-ups, by event.</summary>
internal sealed class ImGuiLockedCards : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Locked Cards";

    protected override void ShowDebugUI()
    {
        IEventManager events = World.Events.Events;
        foreach ((Guid eventId, IReadOnlyList<CardValue> cards) in World.Store.Inventory.LockedCards.Value)
        {
            using Scope id = Gui.Id($"{eventId}");
            // The league may have deleted the event.
            if (!Gui.Header(events.GetEventFromId(eventId)?.GetEventName() ?? $"{eventId}"))
                continue;
            foreach (CardValue card in cards)
                Gui.Text($"{card.Position} {$"{card.CardType}"[0]} {card.Name} {card.Team} {card.Quantity}");
        }
    }
}
