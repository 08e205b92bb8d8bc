using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.UI.Screens;

/// <summary>The tab bar at the bottom of the main menu.</summary>
public class TabBar : NavBar
{
    public const float BarHeight = 152;

    public TabBar(params IEnumerable<TabBarButton> tabs) : base(tabs)
    {
        Place = Place.Bottom(height: BarHeight);
        Add(new KeptFree());
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
}

/// <summary>A tab with an icon above its name.</summary>
public class TabBarButton : NavbarButtonWrapper
{
    private const float IconSize = 56, Gap = 18;

    private readonly Lit _lit = new();
    private readonly Icon _icon;
    private readonly LocalizedText _text;
    private readonly Badge _badge = new() { Place = new Place(new(0.5f, 0), new(0.5f, 0), new(0.5f, 0), new(36, 21), new(Place.Auto)) };

    public TabBarButton(MaterialIconKind icon, TextData text, int menuIndex) : base(menuIndex)
    {
        _icon = new Icon(icon, Palette.TextDiamond4, IconSize);
        _text = new LocalizedText(text, TextStyle.Small with { Weight = 600 });
        Column column = new() { Place = Place.Fill(), Gap = Gap, Along = Align.Centre, Across = Align.Centre, Children = [_icon, _text] };
        Children = [_lit, column, _badge];
        OnStateChanged();
    }

    /// <summary>The number of new things in the tab; <see cref="Badge.Dot"/> for a dot.</summary>
    public int News { get => _badge.Count; set => _badge.Count = value; }

    /// <summary>Whether it looks disabled. It can still be pressed, and then tells why it can't be used yet.</summary>
    public bool Greyed
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>Changes the tab's name.</summary>
    public void SetButtonText(TextData text) => _text.TextData = text;

    protected override float RingDistance => -4;

    protected override void OnStateChanged()
    {
        bool off = Greyed || State == ControlState.Disabled;
        _lit.IsOn = IsActive;
        _icon.Color = _text.Color = off ? Palette.TextDiamond5
            : IsActive ? Palette.TextDiamond1
            : Palette.TextDiamond4;
        base.OnStateChanged();
    }
}
