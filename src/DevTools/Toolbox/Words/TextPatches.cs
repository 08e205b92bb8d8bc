namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Replaces single texts while the game runs. When the league sends new texts, the replacements are lost.</summary>
public static class TextPatches
{
    public static void PatchTexts(IEnumerable<TextPatchElement?>? elements)
    {
        IEnumerable<(LanguageID Language, RemoteTexts.Text Text)> changes =
            from element in (elements ?? []).OfType<TextPatchElement>()
            from content in (element.LanguageContents ?? []).OfType<TextPatchLanguageContent>()
            select (content.LanguageID, new RemoteTexts.Text(element.FerrowID, content.Content));
        foreach (IGrouping<LanguageID, RemoteTexts.Text> language in changes.ToLookup(static change => change.Language, static change => change.Text))
        {
            if (LocalizationDB.HasTexts(language.Key))
                LocalizationDB.Patch(language.Key, language);
            else
                Logger.WarningAll(LogCategory.Core, "Language {0} is not in the data. It will not be patched.", language.Key);
        }
    }
}

/// <summary>The new text for an id.</summary>
public sealed record TextPatchElement(long FerrowID, IReadOnlyList<TextPatchLanguageContent?>? LanguageContents);

/// <summary>The new text in one language.</summary>
public sealed record TextPatchLanguageContent(LanguageID LanguageID, string Content);
