using Zarn.Engine.Input;

namespace Zarn.UI.Colors;

/// <summary>All colours of the screens, by their use. Drawings have colours of their own.</summary>
public static class Palette
{
    private static readonly List<ColorSwatchAsset> _swatches = [];

    /// <summary>All named colours, which follow the look.</summary>
    public static IReadOnlyList<ColorSwatchAsset> Swatches => _swatches;

    /// <summary>The ground behind everything.</summary>
    public static ColorSwatchAsset BackGround { get; } = Named(nameof(BackGround), 0x0A0F1C, 0xE6EAF1);

    /// <summary>Panels, tab bar, sheets.</summary>
    public static ColorSwatchAsset Default_1 { get; } = Named(nameof(Default_1), 0x121A2C, 0xF6F8FB);

    /// <summary>What lies on a panel: popups, toasts, fields, filter chips.</summary>
    public static ColorSwatchAsset Default_2 { get; } = Named(nameof(Default_2), 0x1B2539, 0xFFFFFF);

    /// <summary>Tracks of bars, sliders and switches.</summary>
    public static ColorSwatchAsset Default_3 { get; } = Named(nameof(Default_3), 0x28344D, 0xDCE2EC);

    /// <summary>Unlit marks and dots, hairline of the free-agent card.</summary>
    public static ColorSwatchAsset Default_4 { get; } = Named(nameof(Default_4), 0x44536F, 0xAAB5C8);

    /// <summary>Icons of empty states, outlines of goals that aren't reached yet.</summary>
    public static ColorSwatchAsset Default_5 { get; } = Named(nameof(Default_5), 0x8C9BB8, 0x5C6A85);

    /// <summary>Titles, numbers, names.</summary>
    public static ColorSwatchAsset TextDiamond1 { get; } = Named(nameof(TextDiamond1), 0xF5F7FC, 0x0E1526);

    /// <summary>Running text, labels of ordinary weight.</summary>
    public static ColorSwatchAsset TextDiamond2 { get; } = Named(nameof(TextDiamond2), 0xCAD3E5, 0x2C3850);

    /// <summary>Captions, dates, second lines.</summary>
    public static ColorSwatchAsset TextDiamond3 { get; } = Named(nameof(TextDiamond3), 0xA3B0CA, 0x46536D);

    /// <summary>Tabs you are not on, placeholders, chevrons.</summary>
    public static ColorSwatchAsset TextDiamond4 { get; } = Named(nameof(TextDiamond4), 0x8F9DBA, 0x55627C);

    /// <summary>Disabled text only.</summary>
    public static ColorSwatchAsset TextDiamond5 { get; } = Named(nameof(TextDiamond5), 0x6F7D9B, 0x7D89A1);

    /// <summary>The recommended next action, orange like a pylon.</summary>
    public static ColorSwatchAsset Accent { get; } = Named(nameof(Accent), 0xFF7A1A, 0xFF7A1A);

    /// <summary>Pressed fill and lower edge of orange buttons.</summary>
    public static ColorSwatchAsset AccentPressed { get; } = Named(nameof(AccentPressed), 0xDB5F06, 0xDB5F06);

    /// <summary>Orange text and icons, where they are needed.</summary>
    public static ColorSwatchAsset AccentText { get; } = Named(nameof(AccentText), 0xFF8A36, 0xA84300);

    /// <summary>Text on Accent.</summary>
    public static ColorSwatchAsset OnAccent { get; } = Named(nameof(OnAccent), 0x0A0F1C, 0x0A0F1C);

    /// <summary>Web addresses in messages.</summary>
    public static ColorSwatchAsset Link { get; } = Named(nameof(Link), 0x9BC7FE, 0x0F62A8);

    /// <summary>Things that are selected, switched on or full.</summary>
    public static ColorSwatchAsset Light { get; } = Named(nameof(Light), 0xFFE9A8, 0x1B2539);

    /// <summary>Text on Light.</summary>
    public static ColorSwatchAsset OnLight { get; } = Named(nameof(OnLight), 0x0A0F1C, 0xFFE9A8);

    /// <summary>Gains and fulfilled rules, in text and icons.</summary>
    public static ColorSwatchAsset Positive { get; } = Named(nameof(Positive), 0x3FD68B, 0x0B7040);

    /// <summary>Ground of "amount left".</summary>
    public static ColorSwatchAsset PositiveFill { get; } = Named(nameof(PositiveFill), 0x3FD68B, 0x3FD68B);

    /// <summary>Text on PositiveFill.</summary>
    public static ColorSwatchAsset OnPositive { get; } = Named(nameof(OnPositive), 0x0A0F1C, 0x0A0F1C);

    /// <summary>Error text and icons, prices you cannot pay.</summary>
    public static ColorSwatchAsset Negative { get; } = Named(nameof(Negative), 0xFF6B7A, 0xC01F3A);

    /// <summary>Ground of destructive buttons and of "amount over".</summary>
    public static ColorSwatchAsset NegativeFill { get; } = Named(nameof(NegativeFill), 0xD22B45, 0xC01F3A);

    /// <summary>Text on NegativeFill.</summary>
    public static ColorSwatchAsset OnNegative { get; } = Named(nameof(OnNegative), 0xFFFFFF, 0xFFFFFF);

    /// <summary>Rarity in text and icons.</summary>
    public static ColorSwatchAsset Common { get; } = Named(nameof(Common), 0xD5DCE8, 0x56637C);

    /// <summary>Rarity in text and icons.</summary>
    public static ColorSwatchAsset Premium { get; } = Named(nameof(Premium), 0x62BEFF, 0x0F62A8);

    /// <summary>Rarity in text and icons.</summary>
    public static ColorSwatchAsset Legendary { get; } = Named(nameof(Legendary), 0xFFCB47, 0x825700);

    /// <summary>Rarity in text and icons.</summary>
    public static ColorSwatchAsset Unique { get; } = Named(nameof(Unique), 0xD79BFF, 0x8230B8);

    /// <summary>Fill of ordinary buttons, on every ground.</summary>
    public static ColorSwatchAsset ButtonIdle { get; } = Named(nameof(ButtonIdle), 0x323F5B, 0xC0CADB);

    /// <summary>Fill of pressed buttons: <see cref="ButtonIdle"/> under <see cref="Touch"/>.</summary>
    public static ColorSwatchAsset ButtonPressed { get; } = Named(nameof(ButtonPressed), 0x415276, 0xA4B0C6);

    /// <summary>Fill of every disabled button.</summary>
    public static ColorSwatchAsset ButtonDisabled { get; } = Named(nameof(ButtonDisabled), 0x263149, 0xD5DCE8);

    /// <summary>Covers a thing that is touched.</summary>
    public static ColorSwatchAsset Touch { get; } = Named(nameof(Touch), 0x8FB0FF, 0x1B2F5C, 0x2A / 255f, 0x2B / 255f);

    /// <summary>Switch track when on.</summary>
    public static ColorSwatchAsset ToggleOn { get; } = Named(nameof(ToggleOn), 0x28344D, 0x1B2539);

    /// <summary>Switch handle when off, slider handle.</summary>
    public static ColorSwatchAsset ToggleOff { get; } = Named(nameof(ToggleOff), 0xCAD3E5, 0xFFFFFF);

    /// <summary>Edge of a switch's handle, needed where it is as white as its ground.</summary>
    public static ColorSwatchAsset ToggleEdge { get; } = Named(nameof(ToggleEdge), 0xCAD3E5, 0x55627C, 0, 0.6f);

    /// <summary>Medal names in text.</summary>
    public static ColorSwatchAsset Gold { get; } = Named(nameof(Gold), 0xFFCB47, 0x825700);

    /// <summary>Medal names in text.</summary>
    public static ColorSwatchAsset Silver { get; } = Named(nameof(Silver), 0xC9D4E6, 0x55627C);

    /// <summary>Medal names in text.</summary>
    public static ColorSwatchAsset Bronze { get; } = Named(nameof(Bronze), 0xE09A66, 0x8F4A1B);

    /// <summary>Icon of the coins.</summary>
    public static ColorSwatchAsset Soft { get; } = Named(nameof(Soft), 0xF3D9A2, 0x8A5F0C);

    /// <summary>Icon of the diamonds.</summary>
    public static ColorSwatchAsset Hard { get; } = Named(nameof(Hard), 0x8FE3FF, 0x0B6F8E);

    /// <summary>Icon of the adrenaline.</summary>
    public static ColorSwatchAsset Adrenaline { get; } = Named(nameof(Adrenaline), 0xD4F45A, 0x56700A);

    /// <summary>Icon of the dust.</summary>
    public static ColorSwatchAsset Dust { get; } = Named(nameof(Dust), 0xCBB8FF, 0x6647BE);

    /// <summary>Dims the screen behind a popup.</summary>
    public static ColorSwatchAsset Shade { get; } = Named(nameof(Shade), 0x060A14, 0x0A0F1C, 0xB8 / 255f, 0x99 / 255f);

    /// <summary>The light on the selected tab.</summary>
    public static ColorSwatchAsset Beam { get; } = Named(nameof(Beam), 0xFFE9A8, 0xFFFFFF, 0.24f);

    /// <summary>The glow over the screens of the main menu.</summary>
    public static ColorSwatchAsset Sky { get; } = Named(nameof(Sky), 0x1D2A48, 0xFFFFFF);

    /// <summary>Hides the screen behind several toasts.</summary>
    public static ColorSwatchAsset Curtain { get; } = Named(nameof(Curtain), 0x0A0F1C, 0xE6EAF1, 0.95f, 0.95f);

    /// <summary>The colours with which the engine shows touch and focus.</summary>
    public static HandColors Hand { get; } = new(Touch, TextDiamond1, Default_4);

    /// <summary>Near black inside drawings, the same in both looks.</summary>
    public static Color Ink { get; } = Color.Rgb(0x0A0F1C);

    /// <summary>Near white inside drawings, the same in both looks.</summary>
    public static Color Chalk { get; } = Color.Rgb(0xF5F7FC);

    /// <summary>A lamp that is on, the same in both looks.</summary>
    public static Color Lamp { get; } = Color.Rgb(0xFFE9A8);

    /// <summary>Ground of the sign of a running modifier.</summary>
    public static Color Boost { get; } = Color.Rgb(0xD4F45A);

    /// <summary>The colour for a name in content or saved data; null if there is none.</summary>
    public static ColorSwatchAsset? Find(ColorTypeName name) => name switch
    {
        ColorTypeName.Default_1 => Default_1,
        ColorTypeName.Default_2 => Default_2,
        ColorTypeName.Default_3 => Default_3,
        ColorTypeName.Default_4 => Default_4,
        ColorTypeName.Default_5 => Default_5,
        ColorTypeName.Positive => Positive,
        ColorTypeName.Negative => Negative,
        ColorTypeName.Common => Common,
        ColorTypeName.Premium => Premium,
        ColorTypeName.Legendary => Legendary,
        ColorTypeName.Unique => Unique,
        ColorTypeName.BackGround => BackGround,
        ColorTypeName.TextDiamond1 => TextDiamond1,
        ColorTypeName.TextDiamond2 => TextDiamond2,
        ColorTypeName.TextDiamond3 => TextDiamond3,
        ColorTypeName.TextDiamond4 => TextDiamond4,
        ColorTypeName.TextDiamond5 => TextDiamond5,
        ColorTypeName.ButtonIdle => ButtonIdle,
        ColorTypeName.ButtonPressed => ButtonPressed,
        ColorTypeName.ButtonDisabled => ButtonDisabled,
        _ => null,
    };

    private static ColorSwatchAsset Named(string name, uint dark, uint light, float darkAlpha = 1, float lightAlpha = 1)
    {
        ColorSwatchAsset swatch = new(name, Color.Rgb(dark) with { A = darkAlpha }, new ThemeOverride(ColorPalettes.Light, Color.Rgb(light) with { A = lightAlpha }));
        _swatches.Add(swatch);
        TextColors.Name(name, swatch);
        return swatch;
    }
}
