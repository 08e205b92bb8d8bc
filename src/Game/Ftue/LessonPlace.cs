using Zarn.UI.Lessons;

namespace Zarn.Ftue;

/// <summary>What a lesson gets from the scene around it.</summary>
/// <param name="Services">What it needs of the rest of the game.</param>
/// <param name="Guide">Talks to the player.</param>
/// <param name="WayOn">The text of the button that leads on after the lesson.</param>
/// <param name="Leave">Leaves the lesson for a tab of the menu, after asking the player.</param>
public sealed record LessonPlace(FtueServices Services, Guide Guide, TextData WayOn, Action<MainMenuSubMenus> Leave);
