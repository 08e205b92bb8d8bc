using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.GameCenter;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The modifiers that the player has applied, those in his line-ups, and the league's points for them.</summary>
internal sealed class ImGuiModifiers : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Modifiers";

    public override void RenderMenu() => ImGuiEvent.AddToMenu(base.RenderMenu);

    protected override void ShowDebugUI()
    {
        EventManager events = World.Events.Events;
        Gui.Text("Pending Modifier Activations Request");
        using (Gui.Indent())
            foreach ((Guid modifier, int count) in events.PendingModifierRequests)
                Gui.Text($"{modifier} x{count}");
        WatchedEvent? watched = LiveGame.Page?.WatchedEvent;
        foreach (ZarnEvent one in events.AvailableEvents.Value)
            using (Gui.Id($"{one.Id}"))
                if (Gui.Header(one.GetEventName()))
                    Show(one, watched);
    }

    private static void Show(ZarnEvent zarnEvent, WatchedEvent? watched)
    {
        Gui.Text("Event Lineup Modifier Activations");
        using (Gui.Indent())
            if (zarnEvent.Lineup is { } lineup && Gui.Header($"{lineup.Id}"))
                foreach (ModifierActivation activation in lineup.Modifiers)
                    Gui.Text($"{activation}");
        Gui.Separator();
        Gui.Text("Deck Score Modifiers");
        using (Gui.Indent())
        {
            if (watched is null)
                Gui.Text("Go to Game Center to display this data");
            else if (World.Sports.Live.GetDeckScore(zarnEvent.Id) is not { } score)
                Gui.Text("Waiting for deck score...");
            else
            {
                EventPlayData? last = watched.GetLastPlay();
                foreach (ModifierScores modifier in score.ModifierScores)
                    Gui.Text($"{modifier.ModifierHashCode}", modifier.IsStillActive(last) ? Gui.Green : Gui.Red);
            }
        }
    }
}
