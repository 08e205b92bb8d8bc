/*
 * Draws two panes side by side: a list of the available events, and the details of the one
 * selected in it. The selected index is the state that joins them: DisplayAvailableEvents lets the
 * list change it, and ShowDebugUI then uses it to pick the event for DisplaySelectedEvent. That
 * method goes on to DisplayLineup, which prints the active and the benched slots through
 * DisplaySlots.
 */
using System.Numerics;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>All events, and the player's line-up in one of them.</summary>
internal sealed class ImGuiEventRegistration : ImGuiBaseDebugWindow
{
    /// <summary>
    /// The list's part of the window's width: in a window 1000 wide, the list gets 400.
    /// </summary>
    private const float ListShare = 0.4f;

    private int _eventCurrentSelectedIndex;

    public override string GetDebugName() => "Event Registration";

    protected override void ShowDebugUI()
    {
        IReadOnlyList<ZarnEvent> events = World.Events.Events.AvailableEvents.Value;
        // An empty list has no element to select, so the method ends before anything is indexed.
        if (events.Count == 0)
            return;
        Gui.Text("Current events");
        DisplayAvailableEvents(events);
        Gui.SameLine();
        // Runs after the list, so a click shows its event in the same frame.
        DisplaySelectedEvent(events[_eventCurrentSelectedIndex]);
    }

    private void DisplayAvailableEvents(IReadOnlyList<ZarnEvent> events)
    {
        float width = ListShare * Gui.WindowSize.X;
        using Scope pane = Gui.Pane("Available Events", new Vector2(width, 0), showsBars: true);
        using Scope items = Gui.ItemWidth(width);
        Gui.List("##events", ref _eventCurrentSelectedIndex, [.. events.Select(static one => one.GetEventName())]);
    }

    private static void DisplaySelectedEvent(ZarnEvent selected)
    {
        using Scope pane = Gui.Pane("PlayerClaimDetail", showsBars: true);
        Gui.Text("Selected event:");
        using Scope indent = Gui.Indent();
        Gui.Text($"Debug Name: {selected.GetEventName()}");
        Gui.Text($"Mode: {selected.Mode}");
        Gui.Text($"Type: {selected.Type}");
        DisplayLineup(selected);
    }

    private static void DisplayLineup(ZarnEvent selected)
    {
        // Covers both a missing line-up and one without active slots. In the second case the bench
        // isn't shown either.
        if (selected.Lineup is not { ActiveSlots.Count: > 0 } lineup)
        {
            Gui.Text("No lineup available", Gui.Red);
            return;
        }
        Gui.Text("Active Players");
        using (Gui.Indent())
            DisplaySlots(lineup.ActiveSlots);
        Gui.Text("Bench");
        using (Gui.Indent())
        {
            if (lineup.BenchedSlots.Count == 0)
                Gui.Text("Empty", Gui.Red);
            DisplaySlots(lineup.BenchedSlots);
        }
    }

    private static void DisplaySlots(List<LineupPlayer> slots)
    {
        // The card is created from the catalog by the slot's id. When there is none, the text
        // passed on is null.
        foreach (LineupPlayer slot in slots)
            Gui.Text(World.Store.Cards.CreateCardFromCatalog<CardValue>(slot.CardId)?.Describe());
    }
}
