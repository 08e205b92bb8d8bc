using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Panels;

/// <summary>An event in the hub. It stays the same panel as long as it stands in the same list, whatever else happens to the event.</summary>
internal abstract class HubPanel : EventPanel, IListed
{
    private protected HubPanel(ZarnEvent zarnEvent, Action<ZarnEvent> opened)
    {
        Event = zarnEvent;
        Subject = zarnEvent.Id;
        Press = () => opened(Event);
    }

    public ZarnEvent Event { get; private set; }

    /// <summary>Says when it is, and how hard for whom takes part. Where the band has the name already, the time stands in its place.</summary>
    private protected TextData When
    {
        set
        {
            TextData difficulty = Event.HasLineup() ? Event.DifficultyText() : default;
            (Title, Detail) = Event.IsMultiGameEvent() ? (value, difficulty) : (Event.NameText(), difficulty.Before(value));
        }
    }

    /// <summary>Shows how things are now.</summary>
    public void Show(ZarnEvent zarnEvent)
    {
        Event = zarnEvent;
        Refresh();
    }

    private protected abstract void Refresh();
}
