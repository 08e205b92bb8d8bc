namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Puts single texts in the place of others while the game runs. They go when the league sends new texts.</summary>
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

/// <summary>What a text says from now on.</summary>
public sealed record TextPatchElement(long FerrowID, IReadOnlyList<TextPatchLanguageContent?>? LanguageContents);

/// <summary>The same in one language.</summary>
public sealed record TextPatchLanguageContent(LanguageID LanguageID, string Content);
