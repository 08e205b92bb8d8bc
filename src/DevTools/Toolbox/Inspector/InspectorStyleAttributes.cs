using SkiaSharp;

namespace Zarn.DevTools.Toolbox.Inspector;

/// <summary>Sets the colours of a field in the property panel. Colours are four numbers from 0 to 255: "255,0,0,255".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorColoredAttribute(string backgroundColor, string? textColorLabel = null, string? textColorValue = null) : Attribute
{
    public SKImage? BackgroundTexture { get; } = PropertyAttributeUtils.BuildTextureFromColor(backgroundColor);

    public Color TextColorLabel { get; } = PropertyAttributeUtils.ColorFromStringHex(textColorLabel, PropertyAttributeUtils.Grey);

    public Color TextColorValue { get; } = PropertyAttributeUtils.ColorFromStringHex(textColorValue, PropertyAttributeUtils.Grey);
}

/// <summary>Adds a header with a line below it above the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorHeaderWithSeparatorAttribute(string headerText, string? textColor = null, int fontSize = 0) : Attribute
{
    private const int DefaultFontSize = 14;

    public string HeaderText { get; } = headerText;

    public Color TextColor { get; } = PropertyAttributeUtils.ColorFromStringHex(textColor, Color.White);

    public int HeaderFontSize { get; } = fontSize < 1 ? DefaultFontSize : fontSize;
}

/// <summary>Adds a box with a header and a smaller subtitle above the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorHeaderBoxedAttribute(
    string headerText, string subtitleText = "", string? textColor = null, string? backgroundColor = null, int headerFontSize = 0) : Attribute
{
    private const int DefaultFontSize = 18;

    public string HeaderText { get; } = headerText;

    public string SubtitleText { get; } = subtitleText;

    public Color TextColor { get; } = PropertyAttributeUtils.ColorFromStringHex(textColor, Color.White);

    /// <summary>The subtitle's colour, whatever the header has.</summary>
    public Color SubtitleColor { get; } = PropertyAttributeUtils.Grey;

    public SKImage BackgroundTexture { get; } =
        PropertyAttributeUtils.BuildTextureFromColor(backgroundColor) ?? PropertyAttributeUtils.GetTextureBlack();

    public int HeaderFontSize { get; } = headerFontSize < 1 ? DefaultFontSize : headerFontSize;

    public int SubtitleFontSize => HeaderFontSize / 2;
}

/// <summary>Shows the field's own text as a header in a box.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorHeaderBoxedEditableTextAttribute(string textColor, string? backgroundColor = null, int fontSize = 0) : Attribute
{
    private const int DefaultFontSize = 14;

    public Color TextColor { get; } = PropertyAttributeUtils.ColorFromStringHex(textColor, Color.White);

    public SKImage BackgroundTexture { get; } =
        PropertyAttributeUtils.BuildTextureFromColor(backgroundColor) ?? PropertyAttributeUtils.GetTextureDarkGrey();

    public int HeaderFontSize { get; } = fontSize < 1 ? DefaultFontSize : fontSize;
}
