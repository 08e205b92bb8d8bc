using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Tabs;

/// <summary>
/// What the tabs of a bar show, side by side: the panel that comes pushes the other one out, and nothing between them passes by. The
/// hand can draw the next one in too. <c>new PanelStrip(tabs, tab => tab == 0 ? new UpcomingGamesView(…) : new CompletedGamesView(…))</c>
/// </summary>
public class PanelStrip : Element
{
    private readonly Func<int, Element> _make;
    private readonly Dictionary<int, Element> _panels = [];

    /// <summary>Where those that are in sight stand in the strip, in widths.</summary>
    private readonly Dictionary<int, float> _places = [];
    private Tween? _motion;
    private Throw _thrown;

    /// <param name="current">What is seen first.</param>
    /// <param name="make">Makes a panel when it is first seen; it stays as it is while others are.</param>
    public PanelStrip(int current, Func<int, Element> make)
    {
        (_make, Current) = (make, current);
        _places[current] = 0;
        Place = Place.Fill();
    }

    /// <summary>Follows a bar of tabs.</summary>
    public PanelStrip(NavBar tabs, Func<int, Element> make) : this(tabs.Current, make)
    {
        Next = tabs.Next;
        Drawn = tabs.Choose;
        tabs.Chosen += Show;
    }

    /// <summary>Which panel comes after one to the right, or with -1 to the left; nothing at the ends, and where the hand can't change it.</summary>
    public Func<int, int?> Next
    {
        private get;
        init
        {
            field = value;
            Add(new Draggable(() => new(-Shift * Width, 0), at => Draw(-at.X / Width))
            {
                Way = towards => towards.X != 0 && value(-MathF.Sign(towards.X)) is not null ? Width : 0,
                Taken = () => _motion?.Kill(),
                GoesOn = GoOn,
            });
        }
    } = static _ => null;

    /// <summary>Told which panel the hand has drawn in; whoever marks the current one shows it then.</summary>
    public Action<int>? Drawn { get; init; }

    /// <summary>Whether the panels are lists, which keep their width where there is more of it, and stand in the middle.</summary>
    public bool IsList { private get; init; }

    /// <summary>Which panel is seen, or is on its way.</summary>
    public int Current { get; private set; }

    /// <summary>The panel itself; absent before it was first seen.</summary>
    public Element? CurrentPanel => _panels.GetValueOrDefault(Current);

    /// <summary>How far one sees beside the current panel, in widths.</summary>
    private float Shift { get; set; }

    /// <summary>Shows a panel; one with a higher number comes from the right. Hidden, and before it was ever seen, it changes at once.</summary>
    public void Show(int panel)
    {
        if (panel == Current)
            return;
        int side = panel > Current ? 1 : -1;
        Throw thrown = _thrown;
        _thrown = default;
        float place = PutBeside(panel, side), seen = _places[Current] + Shift;
        Current = panel;
        _motion?.Kill();
        Look(seen - place);
        if (ActiveInTree && Started)
            _motion = this.Animate(() => Shift, Look, 0, thrown.Over(Shift * Width, Motions.Screen));
        else
            Look(0);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Look(Shift);
    }

    protected override void Arrange()
    {
        base.Arrange();
        Look(Shift);
    }

    /// <summary>Drawn by the hand, the one that comes into sight is there at once.</summary>
    private void Draw(float shift)
    {
        if (shift != 0 && Next(MathF.Sign(shift)) is { } next)
            PutBeside(next, MathF.Sign(shift));
        Look(shift);
    }

    private void GoOn(Throw thrown)
    {
        if (Next(-MathF.Sign(thrown.Towards.X)) is not { } next)
            return;
        _thrown = thrown;
        if (Drawn is null)
            Show(next);
        else
            Drawn(next);
    }

    /// <summary>One that is in sight already keeps its place.</summary>
    private float PutBeside(int panel, int side)
    {
        if (_places.TryGetValue(panel, out float place))
            return place;
        place = _places[Current] + side;
        while (_places.ContainsValue(place))
            place += side;
        return _places[panel] = place;
    }

    /// <summary>Puts everything where it is seen from here, and hides what isn't.</summary>
    private void Look(float shift)
    {
        Shift = shift;
        float seen = _places[Current] + shift;
        foreach ((int panel, float place) in _places.ToArray())
        {
            bool isInSight = panel == Current || MathF.Abs(place - seen) < 1;
            // What the motion hasn't reached yet keeps its place in the strip.
            if (!isInSight && shift == 0)
                _places.Remove(panel);
            Element? shown = isInSight ? Panel(panel) : _panels.GetValueOrDefault(panel);
            shown?.Position = new((place - seen) * Width, 0);
            shown?.Active = isInSight;
        }
    }

    private Element Panel(int number)
    {
        if (_panels.TryGetValue(number, out Element? panel))
            return panel;
        panel = _make(number);
        panel.Place = IsList ? Place.FillCentre(Stage.UsualCanvas.X) : Place.Fill();
        _panels.Add(number, panel);
        Children.Add(panel);
        return panel;
    }
}
