using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Panels;

/// <summary>The panel of an event in the events tab. While the event stays in the same list, the same panel is updated.</summary>
internal abstract class HubPanel : EventPanel, IListed
{
    private protected HubPanel(ZarnEvent zarnEvent, Action<ZarnEvent> opened)
    {
        Event = zarnEvent;
        Subject = zarnEvent.Id;
        Press = () => opened(Event);
    }

    public ZarnEvent Event { get; private set; }

    /// <summary>
    /// Shows the time and, if the player takes part, the difficulty. If the band holds the event's name already, the time becomes the title.
    /// </summary>
    private protected TextData When
    {
        set
        {
            TextData difficulty = Event.HasLineup() ? Event.DifficultyText() : default;
            (Title, Detail) = Event.IsMultiGameEvent() ? (value, difficulty) : (Event.NameText(), difficulty.Before(value));
        }
    }

    /// <summary>Shows the event's present state.</summary>
    public void Show(ZarnEvent zarnEvent)
    {
        Event = zarnEvent;
        Refresh();
    }

    private protected abstract void Refresh();
}
