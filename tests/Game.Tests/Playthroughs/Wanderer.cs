using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Input;
using Zarn.Engine.Text;
using Zarn.UI;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// A player without a plan, who presses whatever can be pressed, and rather what was seldom pressed. Whoever has only a mouse or only a
/// keyboard gets everywhere all the same.
/// </summary>
internal sealed class Wanderer(Playthrough play, Random random)
{
    private const int StepsInWalk = 10, MostTriesHome = 60, StepsRemembered = 40;

    private static readonly Key[] _ways = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Tab];

    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(0.4);

    private readonly Dictionary<string, int> _pressed = [];
    private readonly Queue<string> _steps = new();

    /// <summary>How the texts begin of what he leaves alone.</summary>
    public string[] Avoided { private get; init; } = [];

    /// <summary>How often each kind of thing was pressed on each screen.</summary>
    public IReadOnlyDictionary<string, int> Pressed => _pressed;

    /// <summary>What he did last, for the message of a test that fails.</summary>
    public string Steps => string.Join(" > ", _steps);

    /// <summary>Whether he is at the main menu, with nothing over it.</summary>
    public bool IsHome => play.IsOpen<MainMenu>() && !Pages.AreOpen;

    /// <summary>Presses something with the mouse, and tells what it was.</summary>
    public Element? Press() => Press([.. Reachable]);

    public void WalkByMouse() => Walk(() => Press());

    public void WalkByKeyboard() => Walk(() =>
    {
        for (int i = random.Next(1, 8); i > 0; i--)
            play.Press(_ways[random.Next(_ways.Length)]);
        if (play.Stage.Input.Selected is not Pressable target || IsAvoided(target)) return;
        Remember(target);
        play.Press(Key.Enter);
    });

    /// <summary>Back to the main menu with the mouse alone, by what lies on top.</summary>
    public void GoHomeByMouse() => GoHome(tries =>
    {
        Element[] all = [.. Reachable];
        Element? back = Array.FindLast(all, static one => one is IconButton { Icon: MaterialIconKind.ArrowLeft or MaterialIconKind.Close });
        Press(back is not null && tries % 3 < 2 ? [back] : all);
    });

    public void GoHomeByKeyboard() => GoHome(_ => play.Press(Key.Escape));

    /// <summary>Keeps in mind what has been done.</summary>
    public void Note(string step)
    {
        _steps.Enqueue(step);
        if (_steps.Count > StepsRemembered)
            _steps.Dequeue();
    }

    private IEnumerable<Element> Reachable => play.Stage.Root.FindAll<Element>().Where(one => one is Pressable { Reacts: true } or TextInput { WantsText: true }
        && new Area(0, 0, play.Stage.Canvas.X, play.Stage.Canvas.Y).Contains(one.CanvasArea.Centre) && !IsAvoided(one) && play.Stage.Input.Reaches(one));

    private void Walk(Action step)
    {
        for (int i = 0; i < StepsInWalk; i++)
        {
            step();
            play.Run(_moment);
        }
    }

    private void GoHome(Action<int> step)
    {
        for (int tries = 0; !IsHome; tries++)
        {
            Assert.True(tries < MostTriesHome, $"Nobody finds back: {Steps}\n{play.Describe()}");
            step(tries);
            play.Run(_moment);
        }
    }

    private Element? Press(Element[] choice)
    {
        if (choice.Length == 0) return null;
        double[] weights = [.. choice.Select(GetWeight)];
        double left = random.NextDouble() * weights.Sum();
        Element target = choice[Math.Max(0, Array.FindIndex(weights, weight => (left -= weight) < 0))];
        Remember(target);
        play.Press(target);
        return target;
    }

    private void Remember(Element target)
    {
        foreach (string name in new[] { KindOf(target), NameOf(target) })
            _pressed[name] = _pressed.GetValueOrDefault(name) + 1;
        Note(NameOf(target));
    }

    private bool IsAvoided(Element target) => Avoided.Length > 0 && target.FindAll<Label>().Any(label => Avoided.Any(label.Text.StartsWith));

    private double GetWeight(Element element) =>
        (element is Pressable { IsNextThing: true } ? 4.0 : 1) / (1 + _pressed.GetValueOrDefault(KindOf(element))) / (1 + _pressed.GetValueOrDefault(NameOf(element)));

    private static string KindOf(Element element) => $"{(element.FindAbove<Modal>() ?? element.FindAbove<Page>() ?? element.Parent)?.GetType().Name}/{element.GetType().Name}";

    private static string NameOf(Element element) => $"{KindOf(element)} “{element.Find<Label>()?.Text}”";
}
