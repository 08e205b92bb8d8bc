/*
 * Draws a pressable button whose colours and offsets follow from its kind and its state. The
 * constructor puts the text and the optional icon into one centred row, which stays for the
 * button's life. OnStateChanged then recolours and shifts that row, while Draw paints the ground.
 * Ground, Ink and HasEdge are worked out from _kind and State at each read, so there is no second
 * copy to keep in step.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>What a button is for.</summary>
public enum ButtonKind
{
    /// <summary>One way among others.</summary>
    Secondary,
    /// <summary>The next thing to do. A screen has one at most.</summary>
    Primary,
    /// <summary>Without a ground, for what is rarely wanted.</summary>
    Quiet,
    /// <summary>It takes something away for good.</summary>
    Destructive,
}

/// <summary>How high a button is.</summary>
public enum ButtonSize
{
    /// <summary>112 high.</summary>
    Normal,
    /// <summary>128 high: the main action of a full screen.</summary>
    Main,
    /// <summary>80 high, in rows and toasts.</summary>
    Small,
}

/// <summary>A button with a text, an icon, or both.</summary>
public sealed class Button : Pressable
{
    private const float Radius = 16, Gap = 16, IconSize = 48;
    /// <summary>
    /// Half the edge of 8: the content sits 4 above the middle when raised and 4 below when
    /// pressed, so it travels 8 in all.
    /// </summary>
    private const float Sink = 4;

    private readonly ButtonKind _kind;
    private readonly ButtonSize _size;
    private readonly LocalizedText _text;
    private readonly Icon? _icon;
    private readonly Row _content;

    /// <summary>A button that says what it does.</summary>
    public Button(TextData text, ButtonKind kind = ButtonKind.Secondary, ButtonSize size = ButtonSize.Normal, MaterialIconKind? icon = null)
    {
        (_kind, _size) = (kind, size);
        _text = new LocalizedText(text, StyleOf(kind, size)) { Align = Align.Centre };
        // This colour is only a start; OnStateChanged replaces it at the end of the constructor.
        if (icon is { } shape) _icon = new Icon(shape, Palette.TextDiamond1, IconSize);
        float side = size == ButtonSize.Small ? 28 : 40;
        _content = new Row
        {
            Place = Place.Fill(side, 0, side, 0),
            Gap = Gap,
            Along = Align.Centre,
            Children = _icon is null ? [_text] : [_icon, _text],
        };
        Children = [_content];
        Height = size switch { ButtonSize.Main => 128, ButtonSize.Small => 80, _ => 112 };
        // Called by hand to give the content its first colour and offset. It has to come last, as
        // it uses _text, _icon and _content.
        OnStateChanged();
    }

    /// <summary>What it says.</summary>
    public TextData Text
    {
        get => _text.TextData;
        set => _text.TextData = value;
    }

    /// <summary>
    /// Only a primary button stands raised, and it loses its edge when pressed or disabled.
    /// </summary>
    private bool HasEdge => _kind == ButtonKind.Primary && State is not (ControlState.Pressed or ControlState.Disabled);

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        // A quiet button has no ground, so its content is all there is to see.
        if (Ground is not { } ground) return;
        if (HasEdge)
        {
            // The dark shape is drawn first at full height and the face over it, shorter by the
            // edge. At a height of 112 the face is 104 high, which leaves a strip of 8 showing at
            // the bottom.
            float edge = _size == ButtonSize.Small ? 6 : 8;
            canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.AccentPressed));
            canvas.DrawRoundRect(0, 0, Width, Height - edge, Radius, Radius, Brush.Fill(ground));
        }
        else canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(ground));
    }

    /// <inheritdoc/>
    protected override void OnStateChanged()
    {
        ColorSetting ink = Ink;
        _text.Color = ink;
        if (_icon is not null) _icon.Color = ink;
        // Keeps the content in the middle of the raised face: a face of 104 has its middle at 52,
        // 4 above the button's own at 56. Other kinds never move, and a disabled primary button
        // returns to 0.
        _content.Position = _content.Position with { Y = _kind != ButtonKind.Primary ? 0 : HasEdge ? -Sink : State == ControlState.Pressed ? Sink : 0 };
        base.OnStateChanged();
    }

    /// <summary>
    /// The order of the cases matters. Quiet comes before Disabled, so a disabled quiet button gets
    /// no ground either; Disabled comes before the remaining kinds, so they all share one grey-out
    /// colour. The last two cases are left for Secondary.
    /// </summary>
    private ColorSetting? Ground => (_kind, State) switch
    {
        (ButtonKind.Quiet, _) => null,
        (_, ControlState.Disabled) => Palette.ButtonDisabled,
        (ButtonKind.Primary, ControlState.Pressed) => Palette.AccentPressed,
        (ButtonKind.Primary, _) => Palette.Accent,
        (ButtonKind.Destructive, ControlState.Pressed) => Palette.NegativeFill.GetColor().Mix(Palette.Ink, 0.15f),
        (ButtonKind.Destructive, _) => Palette.NegativeFill,
        (_, ControlState.Pressed) => Palette.ButtonPressed,
        _ => Palette.ButtonIdle,
    };

    /// <summary>
    /// Here Disabled comes first, unlike in Ground, because a quiet button can show that state only
    /// by its ink.
    /// </summary>
    private ColorSetting Ink => (_kind, State) switch
    {
        (_, ControlState.Disabled) => Palette.TextDiamond5,
        (ButtonKind.Primary, _) => Palette.OnAccent,
        (ButtonKind.Destructive, _) => Palette.OnNegative,
        (ButtonKind.Quiet, ControlState.Pressed) => Palette.TextDiamond4,
        (ButtonKind.Quiet, _) => Palette.TextDiamond2,
        _ => Palette.TextDiamond1,
    };

    private static TextStyle StyleOf(ButtonKind kind, ButtonSize size) => TextStyle.Button with
    {
        Size = size switch { ButtonSize.Main => 40, ButtonSize.Small => 30, _ => 36 },
        Weight = kind == ButtonKind.Quiet ? 600 : 700,
    };
}
