using Zarn.EventScreens.Hub;
using Zarn.GameCenter;

namespace Zarn.Ftue;

/// <summary>Where the player was in the menu before a lesson, to return there.</summary>
/// <param name="Tab">The tab.</param>
/// <param name="List">The list that was open on the events tab.</param>
/// <param name="Game">The game that he was watching, to open it again.</param>
public sealed record MenuPlace(MainMenuSubMenus Tab, EventViewMode List = EventViewMode.Upcoming, WatchedEvent? Game = null);
