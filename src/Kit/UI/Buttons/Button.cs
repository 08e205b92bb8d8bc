using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>The purpose of a button, which decides its look.</summary>
public enum ButtonKind
{
    /// <summary>An action among others.</summary>
    Secondary,
    /// <summary>The recommended next action. A screen has one at most.</summary>
    Primary,
    /// <summary>An action that is rarely wanted, without a ground.</summary>
    Quiet,
    /// <summary>An action that deletes something for good.</summary>
    Destructive,
}

/// <summary>The height of a button.</summary>
public enum ButtonSize
{
    /// <summary>112 high.</summary>
    Normal,
    /// <summary>128 high: the main action of a full screen.</summary>
    Main,
    /// <summary>80 high, in rows and toasts.</summary>
    Small,
}

/// <summary>A button with a text, and an icon before it if wanted.</summary>
public class Button : ButtonBase
{
    private const float Gap = 16, IconSize = 48;

    private readonly ButtonKind _kind;
    private readonly ButtonSize _size;
    private readonly LocalizedText _text;
    private readonly Icon? _icon;
    private readonly Row _content;

    public Button(TextData text, ButtonKind kind = ButtonKind.Secondary, ButtonSize size = ButtonSize.Normal, MaterialIconKind? icon = null)
        : this(new LocalizedText(text, StyleOf(kind, size)), kind, size, icon is { } shape ? new Icon(shape, Palette.TextDiamond1, IconSize) : null) { }

    private protected Button(LocalizedText text, ButtonKind kind, ButtonSize size, Icon? icon)
    {
        (_kind, _size, _text, _icon) = (kind, size, text, icon);
        if (kind == ButtonKind.Primary)
            Sound = Sfx.Go;
        _content = new Row
        {
            Place = Place.Fill(Side, 0, Side, 0),
            Gap = Gap,
            Along = Align.Centre,
            Children = icon is null ? [text] : [icon, text],
        };
        Children = [_content];
        Height = size switch { ButtonSize.Main => 128, ButtonSize.Small => 80, _ => 112 };
        OnStateChanged();
    }

    public TextData Text
    {
        get => _text.TextData;
        set => _text.TextData = value;
    }

    /// <summary>Puts the icon behind the text, for icons that show where something opens.</summary>
    public bool IconLast { init => _icon?.Index = value ? 1 : 0; }

    public override bool IsNextThing => Look == ButtonKind.Primary;

    protected override float PressedTouch => Look is ButtonKind.Primary or ButtonKind.Destructive ? 0 : 1;

    /// <summary>The kind that it is drawn as. On a screen beside the current one nothing is orange.</summary>
    private ButtonKind Look => _kind == ButtonKind.Primary && IsAside ? ButtonKind.Secondary : _kind;

    private float Side => _size == ButtonSize.Small ? 28 : 40;

    private bool IsRaised => Look == ButtonKind.Primary && State != ControlState.Disabled;

    protected override Vector2 MeasureContent(float width) => _content.Measure(width - 2 * Side) + new Vector2(2 * Side, 0);

    protected override void DrawGround(SKCanvas canvas)
    {
        if (_kind == ButtonKind.Quiet)
            return;
        if (!IsRaised)
        {
            ButtonGround.Draw(canvas, Size, Ground);
            return;
        }
        ButtonGround.DrawRaised(canvas, Size, Sunk, _size == ButtonSize.Small ? ButtonGround.SmallEdge : ButtonGround.Edge);
    }

    protected override void OnStateChanged()
    {
        _text.Color = Ink;
        if (_icon is not null)
            _icon.Color = IconInk;
        base.OnStateChanged();
        OnSinking();
    }

    protected override void OnSinking()
    {
        _content.Position = _content.Position with { Y = IsRaised ? ButtonGround.Shift(Sunk) : 0 };
        base.OnSinking();
    }

    /// <summary>Colour of the text.</summary>
    private protected virtual ColorSetting Ink => (Look, State) switch
    {
        (_, ControlState.Disabled) => Palette.TextDiamond5,
        (ButtonKind.Primary, _) => Palette.OnAccent,
        (ButtonKind.Destructive, _) => Palette.OnNegative,
        (ButtonKind.Quiet, _) => Palette.TextDiamond2,
        _ => Palette.TextDiamond1,
    };

    /// <summary>Colour of the icon.</summary>
    private protected virtual ColorSetting IconInk => Ink;

    private Color Ground => State == ControlState.Disabled ? Palette.ButtonDisabled.GetColor()
        : _kind == ButtonKind.Destructive ? Palette.NegativeFill.GetColor().Mix(Palette.Ink, 0.15f * Sunk)
        : Palette.ButtonIdle.GetColor();

    private static TextStyle StyleOf(ButtonKind kind, ButtonSize size) => TextStyle.Button with
    {
        Size = size switch { ButtonSize.Main => 40, ButtonSize.Small => 30, _ => 36 },
        Weight = kind == ButtonKind.Quiet ? 600 : 700,
    };
}
