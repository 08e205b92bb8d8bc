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
        IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>> locked = World.Store.Inventory.LockedCards.Value;
        foreach (Guid eventId in locked.Keys.Union(events.AvailableEvents.Value.Where(static one => CountUnknown(one) > 0).Select(static one => one.Id)))
        {
            using Scope id = Gui.Id($"{eventId}");
            // The league may have deleted the event.
            if (!Gui.Header(events.GetEventFromId(eventId)?.GetEventName() ?? $"{eventId}"))
                continue;
            foreach (CardValue card in locked.GetValueOrDefault(eventId, []))
                Gui.Text($"{card.Position} {$"{card.CardType}"[0]} {card.Name} {card.Team} {card.Quantity}");
            for (int left = CountUnknown(events.GetEventFromId(eventId)); left > 0; left--)
                Gui.Text("NULL - Unknown Player");
        }
    }

    /// <summary>The number of cards in the event's line-up that the catalog no longer has. The store doesn't list them.</summary>
    private static int CountUnknown(ZarnEvent? zarnEvent) =>
        zarnEvent is { IsOfFreeAgents: false, Lineup: { Redeemed: false } lineup } ? lineup.Slots.Count(static slot => slot.CardValue is null) : 0;
}
