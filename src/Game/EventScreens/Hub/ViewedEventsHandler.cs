using Zarn.Engine.Devices;

namespace Zarn.EventScreens.Hub;

/// <summary>Stores on this machine which events of a list the player has seen.</summary>
internal sealed class ViewedEventsHandler(string key)
{
    private const char Separator = '/';

    /// <summary>The events that were in the list when it was last seen.</summary>
    public IReadOnlyList<Guid> GetViewedEventsFromLocalSave() =>
        [.. Preferences.GetText(key).Split(Separator).Select(static text => Guid.TryParse(text, out Guid id) ? id : (Guid?)null).OfType<Guid>()];

    /// <summary>Stores the events that the list shows now, in place of the earlier ones.</summary>
    public void SaveViewedEventsLocally(IReadOnlyCollection<Guid> events)
    {
        string text = string.Join(Separator, events);
        if (text != Preferences.GetText(key))
            Preferences.Set(key, text);
    }
}
