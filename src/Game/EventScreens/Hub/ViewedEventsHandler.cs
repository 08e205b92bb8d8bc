using Zarn.Engine.Devices;

namespace Zarn.EventScreens.Hub;

/// <summary>Remembers on this machine which events the player has seen in a list.</summary>
internal sealed class ViewedEventsHandler(string key)
{
    private const char Separator = '/';

    /// <summary>The events as they were last seen.</summary>
    public IReadOnlyList<Guid> GetViewedEventsFromLocalSave() =>
        [.. Preferences.GetText(key).Split(Separator).Select(static text => Guid.TryParse(text, out Guid id) ? id : (Guid?)null).OfType<Guid>()];

    /// <summary>These have been seen; what was seen before doesn't matter any more.</summary>
    public void SaveViewedEventsLocally(IReadOnlyCollection<Guid> events)
    {
        string text = string.Join(Separator, events);
        if (text != Preferences.GetText(key))
            Preferences.Set(key, text);
    }
}
