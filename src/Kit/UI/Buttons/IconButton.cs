using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>The ground of an icon button.</summary>
public enum IconButtonGround
{
    /// <summary>No ground, for buttons beside others and in bars.</summary>
    None,
    /// <summary>A ground of its own, for a button that stands alone.</summary>
    Alone,
    /// <summary>A dark, transparent ground, for a button on a picture.</summary>
    OverPicture,
    /// <summary>Orange, for the recommended next action.</summary>
    Primary,
}

/// <summary>A button with an icon and no text.</summary>
public sealed class IconButton : ButtonBase, IHasTip
{
    /// <summary>Its width and height.</summary>
    public const float Side = 80;

    private const float IconSize = 48;

    private readonly IconButtonGround _ground;
    private readonly Icon _icon;
    private readonly Badge _badge = new();

    /// <summary>The button is 80 × 80, whatever its place.</summary>
    public IconButton(MaterialIconKind icon, IconButtonGround ground = IconButtonGround.None)
    {
        Name = icon.ToString();
        if (icon is MaterialIconKind.ArrowLeft or MaterialIconKind.Close)
            Sound = Sfx.Back;
        else if (ground == IconButtonGround.Primary)
            Sound = Sfx.Go;
        _ground = ground;
        _icon = new Icon(icon, Palette.TextDiamond2) { Place = Place.Centre(IconSize, IconSize) };
        (Width, Height) = (Side, Side);
        Children = [_icon, _badge];
        OnStateChanged();
    }

    public MaterialIconKind Icon { get => _icon.Kind; set => _icon.Kind = value; }

    /// <summary>The name in its tip; by default the icon's usual name.</summary>
    public TextData Tip
    {
        get => field.IsNullOrEmpty ? IconNames.Of(Icon) : field;
        init;
    }

    /// <summary>The icon's colour, if it isn't the usual one.</summary>
    public ColorSetting? Color
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>Whether the thing that it shows and hides is visible now.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>The ground that is drawn. On a screen beside the current one nothing is orange.</summary>
    private IconButtonGround Ground => _ground == IconButtonGround.Primary && IsAside ? IconButtonGround.Alone : _ground;

    public override bool IsNextThing => Ground == IconButtonGround.Primary;

    protected override float PressedTouch => Ground == IconButtonGround.Primary ? 0 : 1;

    protected override bool FadesWhenOff => _ground == IconButtonGround.OverPicture;

    /// <summary>The number on its badge, such as that of new messages; <see cref="Badge.Dot"/> for a dot.</summary>
    public int Badge { get => _badge.Count; set => _badge.Count = value; }

    protected override void DrawGround(SKCanvas canvas)
    {
        bool disabled = State == ControlState.Disabled;
        switch (Ground)
        {
            case IconButtonGround.OverPicture:
                ButtonGround.Draw(canvas, Size, Palette.Ink.Fade(0.6f));
                break;
            case IconButtonGround.Alone or IconButtonGround.Primary when disabled:
                ButtonGround.Draw(canvas, Size, Palette.ButtonDisabled);
                break;
            case IconButtonGround.Alone:
                ButtonGround.Draw(canvas, Size, IsOn ? Palette.Light : Palette.ButtonIdle);
                break;
            case IconButtonGround.Primary:
                ButtonGround.DrawRaised(canvas, Size, Sunk, ButtonGround.SmallEdge);
                break;
        }
    }

    protected override void OnStateChanged()
    {
        _icon.Color = State switch
        {
            _ when Ground == IconButtonGround.OverPicture => Palette.Chalk,
            ControlState.Disabled => Palette.TextDiamond5,
            _ when Ground == IconButtonGround.Primary => Palette.OnAccent,
            _ when IsOn => Palette.OnLight,
            _ => Color ?? (Ground == IconButtonGround.Alone ? Palette.TextDiamond1 : Palette.TextDiamond2),
        };
        base.OnStateChanged();
        OnSinking();
    }

    protected override void OnSinking()
    {
        bool raised = Ground == IconButtonGround.Primary && State != ControlState.Disabled;
        _icon.Position = new(0, raised ? ButtonGround.Shift(Sunk) : 0);
        base.OnSinking();
    }
}
