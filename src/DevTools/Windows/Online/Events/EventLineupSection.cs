/*
 * Shows the player's own line-up in an event, with a button to unregister it, and the line-ups of
 * other players. The profile ids to ask for come from the field passed in, and Ask stores each
 * returned line-up in _others, from which the list is drawn. Both halves use ShowDeck and
 * ShowSlots, so they sit in separate id scopes to keep buttons with equal labels apart.
 */
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Online;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>The player's line-up in an event, and those of other players.</summary>
internal sealed class EventLineupSection(ProfileIdsField owners)
{
    private readonly Answer<EventLineup> _unregistered = new();
    private readonly Answer<LineupList> _asked = new();
    /// <summary>
    /// Keyed by profile id. A new answer adds or replaces entries and removes none, so line-ups
    /// from earlier requests stay listed.
    /// </summary>
    private readonly Dictionary<Guid, EventLineup> _others = [];

    public void Show(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        using (Gui.Id("own"))
            DisplayLineup(world, zarnEvent);
        if (Gui.Header("Other Lineups"))
            using (Gui.Indent())
                DisplayOtherLineups(world, zarnEvent);
    }

    private static void ShowDeck(EventLineup lineup)
    {
        Gui.Text($"DeckId: {lineup.Id}");
        if (Gui.Button("Copy ID To Clipboard"))
            Gui.Copy($"{lineup.Id}");
    }

    private static void ShowSlots(EventLineup lineup)
    {
        Gui.Text("Active");
        foreach (LineupPlayer slot in lineup.ActiveSlots)
            Gui.Text($"{slot.GetPlayerPosition()} {slot.CardId}");
        Gui.Separator();
        Gui.Text("Bench");
        foreach (LineupPlayer slot in lineup.BenchedSlots)
            Gui.Text($"{slot.GetPlayerPosition()} {slot.CardId}");
    }

    private void DisplayLineup(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        // Drawn before the early return below, so the outcome of unregistering can still be seen
        // once the event has no line-up.
        _unregistered.Show();
        if (zarnEvent.Lineup is not { } lineup)
        {
            Gui.Text("No lineup registered.", Gui.Red);
            return;
        }
        ShowDeck(lineup);
        // The count is checked first, so the button isn't drawn for a line-up without active
        // slots.
        if (lineup.ActiveSlots.Count > 0 && Gui.Button("Unregister"))
            _unregistered.Take(world.Events.Events.UnregisterLineup(zarnEvent));
        if (Gui.Header("Lineup"))
            using (Gui.Indent())
                ShowSlots(lineup);
    }

    private void DisplayOtherLineups(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        using Scope id = Gui.Id("others");
        owners.Show();
        // The button is drawn in either case; a click on it sends nothing while the field is
        // blank.
        if (Gui.Button("Get profile Lineups") && !owners.IsBlank)
            _asked.Take(Ask(world.Events.Events, zarnEvent.Id));
        _asked.Show();
        if (!Gui.Header("Profile Lineup"))
            return;
        using Scope indent = Gui.Indent();
        if (_others.Count == 0)
            Gui.Text("No lineups to display, try `Get profile Lineups` to refresh it.");
        foreach ((Guid owner, EventLineup lineup) in _others)
        {
            if (!Gui.Header($"{owner}"))
                continue;
            // Several line-ups can be open at once, and the owner's id keeps their copy buttons
            // apart.
            using (Gui.Id($"{owner}"))
            using (Gui.Indent())
            {
                ShowDeck(lineup);
                ShowSlots(lineup);
            }
        }
    }

    private async Task<OnlineAsyncResult<LineupList>> Ask(EventManager events, Guid eventId)
    {
        OnlineAsyncResult<LineupList> told = await events.GetOtherPlayersLineupForEvent(eventId, owners.Ids, CancellationToken.None);
        // Without a Result there is nothing to store. The answer is returned either way, so that
        // _asked can show it.
        foreach (EventLineup lineup in told.Result?.PlayerLineups ?? [])
            _others[lineup.ProfileId] = lineup;
        return told;
    }
}
