namespace Zarn.UI.Colors;

/// <summary>Lets texts use the colours of the palette: "Only [c_Negative]2[/c] left". The colours follow the look.</summary>
public static class TextColorTags
{
    public static void Publish()
    {
        foreach (ColorSwatchAsset swatch in Palette.Swatches)
            TextData.GlobalTagReplacements[$"[c_{swatch.DisplayName}]"] = TextData.Markup($"<color={swatch.DisplayName}>");
        TextData.GlobalTagReplacements["[/c]"] = TextData.Markup("</color>");
    }
}
