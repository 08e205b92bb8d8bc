using Zarn.Events;

namespace Zarn.GameCenter.LiveEvents;

/// <summary>The player's live events. A press chooses the one to watch.</summary>
internal sealed class LiveEventList : Column
{
    private readonly Guid _watched;
    private readonly GameCenterServices _services;
    private readonly Action<ZarnEvent> _chosen;
    private readonly Dictionary<Guid, LiveEventEntry> _entries = [];

    /// <param name="watched">The event that the player is watching.</param>
    /// <param name="services">What the game centre needs.</param>
    /// <param name="chosen">Called with the event that was pressed.</param>
    public LiveEventList(Guid watched, GameCenterServices services, Action<ZarnEvent> chosen)
    {
        (_watched, _services, _chosen) = (watched, services, chosen);
        Gap = 24;
        Padding = new Insets(ListRow.SideMargin, 4, ListRow.SideMargin, 0);
        Follow(services.Events.Events.AvailableEvents, _ => Show(services.Events.Events.GetRegisteredLiveEvents()));
    }

    private void Show(IReadOnlyList<ZarnEvent> events)
    {
        foreach (Guid over in _entries.Keys.Except(events.Select(static one => one.Id)).ToList())
        {
            _entries[over].Destroy();
            _entries.Remove(over);
        }
        foreach (ZarnEvent one in events)
        {
            if (_entries.ContainsKey(one.Id))
                continue;
            LiveEventEntry entry = new(one, _services) { IsWatched = one.Id == _watched, Press = () => _chosen(one) };
            _entries.Add(one.Id, entry);
            Children.Add(entry);
        }
    }
}
