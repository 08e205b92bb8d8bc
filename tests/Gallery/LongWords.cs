using System.Text.Json;
using System.Text.RegularExpressions;

namespace Zarn.Gallery;

/// <summary>
/// A language nobody speaks: English with every word half as long again. Whatever fits in it fits in the languages that may come.
/// </summary>
internal static partial class LongWords
{
    /// <summary>Takes the place of a language in which the game has no texts.</summary>
    public const LanguageID Language = LanguageID.Finnish;

    /// <summary>Makes it the active language, the way in which texts come from the league.</summary>
    public static void Speak()
    {
        IReadOnlyDictionary<long, string> english = LocalizationDB.TextsOf(LanguageID.English);
        IReadOnlyDictionary<long, string>[] others = [.. Languages.Offered.Skip(1).Select(LocalizationDB.TextsOf)];
        var strings = english.Select(text => new
        {
            uniqueID = text.Key,
            // What all languages write alike is a name, and names stay as they are.
            content = others.All(texts => texts[text.Key] == text.Value) ? text.Value : Stretch(text.Value),
        });
        byte[] file = JsonSerializer.SerializeToUtf8Bytes(new
        {
            LanguageSets = new[] { new { LanguageSet = new { Language = $"{Language}", Strings = strings } } },
            VersionLastUpdate = "2026-10-18",
            VersionSource = 0,
        });
        if (!LocalizationDB.TryInstall(file) || !LocalizationDB.SetTextLanguage(Language))
            throw new InvalidOperationException("The long words can't be spoken.");
    }

    /// <summary>"Claim" becomes "Claimaim". Tags and markup stay.</summary>
    public static string Stretch(string text) =>
        WordOrMark().Replace(text, match => char.IsLetter(match.Value[0]) ? match.Value + match.Value[(match.Length / 2)..] : match.Value);

    [GeneratedRegex(@"\[[^\]]*\]|<[^>]+>|\p{L}{3,}")]
    private static partial Regex WordOrMark();
}
