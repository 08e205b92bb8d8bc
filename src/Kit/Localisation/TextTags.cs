namespace Zarn.Localisation;

/// <summary>
/// The tags that mean the same in every text, also in those of the league: the game's name and the icons of currencies and the like.
/// </summary>
internal static class TextTags
{
    public static void Publish()
    {
        TextData.GlobalTagReplacements["[GAMENAME]"] = Texts.GameName;
        TextData.GlobalTagReplacements["[coins]"] = Icon("circle-multiple");
        TextData.GlobalTagReplacements["[diamonds]"] = Icon("diamond-stone");
        TextData.GlobalTagReplacements["[adrenaline]"] = Icon("lightning-bolt");
        TextData.GlobalTagReplacements["[dust]"] = Icon("creation");
        TextData.GlobalTagReplacements["[slots]"] = Icon("cards");
    }

    /// <summary>An icon in the colour of the text around it, or in <see cref="TextData.GlobalTagColor"/>.</summary>
    private static TextData Icon(string name) => TextData.Markup($"<sprite name=\"{name}\" color=#{TextData.ColorTag}>").With(TextData.ColorTag, TextData.Empty);
}
