using Zarn.EventScreens.Hub;

namespace Zarn.Ftue;

/// <summary>Where the player was in the menu when he went to learn something, and comes back to.</summary>
/// <param name="Tab">The tab.</param>
/// <param name="List">The list that he saw on that of the events.</param>
public sealed record MenuPlace(MainMenuSubMenus Tab, EventViewMode List = EventViewMode.Upcoming);
