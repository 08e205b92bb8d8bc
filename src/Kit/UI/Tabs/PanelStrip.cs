using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Tabs;

/// <summary>
/// The contents of a row of tabs, side by side. The new panel pushes the old one out, without those between them. The player can also swipe to the
/// next one. <c>new PanelStrip(tabs, tab => tab == 0 ? new UpcomingGamesView(…) : new CompletedGamesView(…))</c>
/// </summary>
public class PanelStrip : Element
{
    private readonly Func<int, Element> _make;
    private readonly Dictionary<int, Element> _panels = [];

    /// <summary>The places of the visible panels in the strip, in panel widths.</summary>
    private readonly Dictionary<int, float> _places = [];
    private Tween? _motion;
    private Throw _thrown;

    /// <param name="current">The number of the first panel to show.</param>
    /// <param name="make">Makes a panel when it is first shown. It then exists as long as the strip.</param>
    public PanelStrip(int current, Func<int, Element> make)
    {
        (_make, Current) = (make, current);
        _places[current] = 0;
        Place = Place.Fill();
    }

    /// <summary>Shows the panel of the chosen tab.</summary>
    public PanelStrip(NavBar tabs, Func<int, Element> make) : this(tabs.Current, make)
    {
        Next = tabs.Next;
        Drawn = tabs.Choose;
        tabs.Chosen += Show;
    }

    /// <summary>Finds the panel on the right, or with -1 that on the left, to which the player can swipe; null if there is none.</summary>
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

    /// <summary>Called with the panel to which the player has swiped. The callee has to call <see cref="Show"/>. Null shows it at once.</summary>
    public Action<int>? Drawn { get; init; }

    /// <summary>Whether the panels are lists. They then keep their width in a wide place, and stand in the middle.</summary>
    public bool IsList { private get; init; }

    /// <summary>The number of the panel that is visible, or about to be.</summary>
    public int Current { get; private set; }

    /// <summary>The current panel; null if it was never shown.</summary>
    public Element? CurrentPanel => _panels.GetValueOrDefault(Current);

    /// <summary>How far the strip is moved from the current panel, in panel widths.</summary>
    private float Shift { get; set; }

    /// <summary>Shows a panel. One with a higher number comes from the right. If the strip is hidden, there is no animation.</summary>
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

    /// <summary>Moves the strip with the player's finger, and places the next panel beside the current one.</summary>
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

    /// <summary>Places a panel beside the current one, unless it is visible already.</summary>
    private float PutBeside(int panel, int side)
    {
        if (_places.TryGetValue(panel, out float place))
            return place;
        place = _places[Current] + side;
        while (_places.ContainsValue(place))
            place += side;
        return _places[panel] = place;
    }

    /// <summary>Moves the strip, and hides the panels that are out of sight.</summary>
    private void Look(float shift)
    {
        Shift = shift;
        float seen = _places[Current] + shift;
        foreach ((int panel, float place) in _places.ToArray())
        {
            bool isInSight = panel == Current || MathF.Abs(place - seen) < 1;
            // During an animation a panel keeps its place, because it may only come into sight later.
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
