using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>What an icon button stands on.</summary>
public enum IconButtonGround
{
    /// <summary>Nothing, beside others and in bars.</summary>
    None,
    /// <summary>A ground of its own, where it stands alone.</summary>
    Alone,
    /// <summary>A dark one that any picture shines through.</summary>
    OverPicture,
    /// <summary>Orange: the next thing to do.</summary>
    Primary,
}

/// <summary>A button that is only an icon.</summary>
public sealed class IconButton : ButtonBase, IHasTip
{
    /// <summary>Its width and height.</summary>
    public const float Side = 80;

    private const float IconSize = 48;

    private readonly IconButtonGround _ground;
    private readonly Icon _icon;
    private readonly Badge _badge = new();

    /// <summary>80 × 80, in whatever place.</summary>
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

    /// <summary>What it shows.</summary>
    public MaterialIconKind Icon { get => _icon.Kind; set => _icon.Kind = value; }

    /// <summary>What it is called, where it isn't the icon's usual name.</summary>
    public TextData Tip
    {
        get => field.IsNullOrEmpty ? IconNames.Of(Icon) : field;
        init;
    }

    /// <summary>Its colour, where it isn't the usual one.</summary>
    public ColorSetting? Color
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>Whether what it shows is there to see just now.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>What it is drawn on.</summary>
    private IconButtonGround Ground => _ground == IconButtonGround.Primary && IsAside ? IconButtonGround.Alone : _ground;

    public override bool IsNextThing => Ground == IconButtonGround.Primary;

    protected override float PressedTouch => Ground == IconButtonGround.Primary ? 0 : 1;

    protected override bool FadesWhenOff => _ground == IconButtonGround.OverPicture;

    /// <summary>How many things wait behind it; <see cref="Badge.Dot"/> for a dot.</summary>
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
