using Zarn.EventScreens.Hub;
using Zarn.GameCenter;

namespace Zarn.Ftue;

/// <summary>Where the player was in the menu when he went to learn something, and comes back to.</summary>
/// <param name="Tab">The tab.</param>
/// <param name="List">The list that he saw on that of the events.</param>
/// <param name="Game">What he was watching meanwhile; it goes on.</param>
public sealed record MenuPlace(MainMenuSubMenus Tab, EventViewMode List = EventViewMode.Upcoming, WatchedEvent? Game = null);
