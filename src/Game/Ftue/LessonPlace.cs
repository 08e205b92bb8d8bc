using Zarn.UI.Lessons;

namespace Zarn.Ftue;

/// <summary>Where a lesson takes place, for as long as it lasts.</summary>
/// <param name="Services">What the rest of the game gives it.</param>
/// <param name="Guide">Speaks to the player.</param>
/// <param name="WayOn">Where the player goes on afterwards, as a button says it.</param>
/// <param name="Leave">Leaves it for a tab of the menu, after a question.</param>
public sealed record LessonPlace(FtueServices Services, Guide Guide, TextData WayOn, Action<MainMenuSubMenus> Leave);
