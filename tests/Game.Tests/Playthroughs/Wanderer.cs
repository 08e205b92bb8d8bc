using Material.Icons;
using Zarn.Engine.Input;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player who presses random things. It must be possible to reach everything with only the mouse or only the keyboard.</summary>
internal sealed class Wanderer(Playthrough play, int seed)
{
    private const int MostStepsHome = 60;

    private const string LeavesLesson = "Leave the drill?";

    /// <summary>Buttons that would end the test, and other languages, in which these couldn't be recognised.</summary>
    private static readonly string[] _avoided = ["Close ZARN", "Leave", "Sign out", "Delete account", "Français", "Deutsch", "Español", "Português"];

    private static readonly Key[] _ways = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Tab];

    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(0.4);

    private readonly Random _random = new(seed);

    public List<string> Steps { get; } = [];

    private static bool IsHome => MainMenu.Instance is not null && !Pages.AreOpen;

    /// <summary>Presses a random element with the mouse.</summary>
    public void Point() => Press([.. Reachable]);

    /// <summary>Moves the focus some steps with the keyboard, and presses the selected element.</summary>
    public void Type()
    {
        for (int i = _random.Next(1, 8); i > 0; i--)
            play.Press(_random.GetItems(_ways, 1)[0]);
        if (play.Stage.Input.Selected is Pressable target && !IsAvoided(target))
        {
            Steps.Add($"Enter {Describe(target)}");
            play.Press(Key.Enter);
        }
        play.Run(_moment);
    }

    /// <summary>Returns to the main menu with only the mouse, by pressing the uppermost way back.</summary>
    public void GoHomeByMouse()
    {
        for (int i = 0; i < MostStepsHome; i++)
        {
            if (play.IsOpen<MainMenu>() && IsHome)
                return;
            if (play.CanRead(LeavesLesson))
            {
                play.Press("Leave");
                play.Run(_moment);
            }
            Pressable[] all = [.. Reachable];
            Pressable? back = all.LastOrDefault(static one => one is IconButton && one.FindAll<Icon>().Any(static icon => icon.Kind is MaterialIconKind.ArrowLeft or MaterialIconKind.Close));
            Press(back is not null && i % 3 < 2 ? [back] : all);
        }
        Assert.Fail($"Nobody finds back with the mouse:\n{string.Join('\n', Steps.TakeLast(40))}\n{play.Describe()}");
    }

    public void GoHomeByKeyboard()
    {
        for (int i = 0; i < MostStepsHome; i++)
        {
            if (play.IsOpen<MainMenu>() && IsHome)
                return;
            for (int tabs = 0; tabs < 3 && play.CanRead(LeavesLesson); tabs++)
            {
                play.Press(Key.Tab);
                if (play.Stage.Input.Selected is Button { Text: var text } && $"{text}" == "Leave")
                    play.Press(Key.Enter);
            }
            play.Press(Key.Escape);
            play.Run(_moment);
        }
        Assert.Fail($"Nobody finds back with Escape:\n{string.Join('\n', Steps.TakeLast(40))}\n{play.Describe()}");
    }

    private IEnumerable<Pressable> Reachable => play.Stage.Root.FindAll<Pressable>().Where(one => one.Reacts && !IsAvoided(one) && play.Stage.Input.Reaches(one));

    private static bool IsAvoided(Pressable target) => target.FindAll<Label>().Any(static label => _avoided.Any(label.Text.StartsWith));

    private static string Describe(Pressable target) => $"{target.GetType().Name} “{string.Join(" | ", target.FindAll<Label>().Take(4).Select(static label => label.Text))}” {target.CanvasArea}";

    private void Press(Pressable[] all)
    {
        if (all.Length > 0)
        {
            Pressable target = all[_random.Next(all.Length)];
            Steps.Add($"Press {Describe(target)}");
            play.Press(target);
        }
        play.Run(_moment);
    }
}
