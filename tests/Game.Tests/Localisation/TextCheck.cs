/*
 * Compares the text files of all offered languages with the English one, and the ids and the store
 * with the texts. The constructor reads every file once, and Faults and Unused then work on what
 * it has kept. Faults returns lines lazily and asks a second overload about each single text. That
 * overload relies on the patterns at the end for tags, markup and punctuation.
 */
using System.Text.RegularExpressions;

namespace Zarn.Game.Tests.Localisation;

/// <summary>Finds missing, broken and unused texts in the text files.</summary>
internal sealed partial class TextCheck
{
    // Tags that only some languages need. Other languages may leave them out.
    private static readonly string[] _tagsOfSomeLanguages = ["DAYPOSITION", "TIMEABBR"];

    /// <summary>
    /// Lists of pairs instead of dictionaries, because a name that occurs twice and the order of
    /// the names both have to be noticed.
    /// </summary>
    private readonly Dictionary<LanguageID, List<KeyValuePair<string, string>>> _texts = [];
    private readonly Dictionary<string, string> _ids;
    /// <summary>The ids by which the league's goods name their texts.</summary>
    private readonly HashSet<string> _idsOfGoods;

    public TextCheck()
    {
        string folder = Path.Combine(Repository.Folder, "content", "texts");
        foreach (LanguageID language in Languages.Offered)
            _texts[language] = [.. TextFile.Read(File.ReadLines(Path.Combine(folder, $"{language}.txt")))];
        // Maps names to ids. A name that occurs twice in ids.txt throws here and is not listed as
        // a fault.
        _ids = TextFile.Read(File.ReadLines(Path.Combine(folder, "ids.txt"))).ToDictionary();
        _idsOfGoods = [.. Id().Matches(File.ReadAllText(Path.Combine(Repository.Folder, "content", "store.json"))).Select(static id => id.Value)];
    }

    public int Count => _texts[LanguageID.English].Count;

    /// <summary>Every mistake that a player would see, one per line.</summary>
    public IEnumerable<string> Faults()
    {
        List<KeyValuePair<string, string>> english = _texts[LanguageID.English];
        foreach ((LanguageID language, List<KeyValuePair<string, string>> texts) in _texts)
        {
            foreach (string name in english.Select(text => text.Key).Except(texts.Select(text => text.Key)))
                yield return $"{language} lacks {name}";
            foreach (string name in texts.Select(text => text.Key).Except(english.Select(text => text.Key)))
                yield return $"{language} has {name}, which English lacks";
            foreach (string name in texts.CountBy(text => text.Key).Where(count => count.Value > 1).Select(count => count.Key))
                yield return $"{language} has {name} twice";
            // A missing, extra or repeated name also breaks the order, so such a language gets
            // this line as well.
            if (!texts.Select(text => text.Key).SequenceEqual(english.Select(text => text.Key)))
                yield return $"{language} has its texts in another order than English";
            foreach ((string name, string text) in texts)
            {
                // A name that English lacks is compared with an empty text, so each of its tags is
                // reported as unknown too.
                string original = english.FirstOrDefault(other => other.Key == name).Value ?? "";
                foreach (string fault in Faults(text, original, language))
                    yield return $"{language} {name}: {fault} in \"{text}\"";
            }
        }
        // Several names may share an id. It is enough if one of them has an English text.
        foreach (string name in _ids.Where(id => !_ids.Any(other => other.Value == id.Value && english.Any(text => text.Key == other.Key))).Select(id => id.Key))
            yield return $"ids.txt names {name}, which has no text";
        foreach (string id in _idsOfGoods.Except(_ids.Values))
            yield return $"store.json names {id}, which has no text";
    }

    /// <summary>Texts that neither code nor goods use. Some are kept for their ids.</summary>
    public IEnumerable<string> Unused()
    {
        // Searches the source as plain text, so a use in a comment counts, but a name put together
        // at run time does not.
        HashSet<string> used = [.. Directory.EnumerateFiles(Path.Combine(Repository.Folder, "src"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Use().Matches(File.ReadAllText(file)))
            .Select(use => use.Groups[1].Value)];
        return _texts[LanguageID.English].Select(text => text.Key).Where(name => !used.Contains(name) && !_idsOfGoods.Contains(_ids.GetValueOrDefault(name, "")));
    }

    private static IEnumerable<string> Faults(string text, string english, LanguageID language)
    {
        // Other languages may leave the English endings of ordinal numbers empty.
        if (text.Length == 0 && english is not ("st" or "nd" or "rd" or "th"))
            yield return "nothing";
        // Tags are compared as sets, so a translation may move or repeat them.
        string[] missing = [.. Tags(english).Except(Tags(text)).Except(_tagsOfSomeLanguages)];
        string[] extra = [.. Tags(text).Except(Tags(english)).Except(_tagsOfSomeLanguages)];
        if (missing.Length > 0)
            yield return $"no [{string.Join("], [", missing)}]";
        if (extra.Length > 0)
            yield return $"unknown [{string.Join("], [", extra)}]";
        if (Tag().Replace(text, "").AsSpan().ContainsAny("[]"))
            yield return "a stray bracket";
        // Markup is stricter than tags: the same marks must come in the same order.
        if (!Markup().Matches(text).Select(mark => mark.Value).SequenceEqual(Markup().Matches(english).Select(mark => mark.Value)))
            yield return "other markup than in English";
        if (Sloppy().IsMatch(text))
            yield return "a straight quotation mark, three dots or two spaces";
        if (language == LanguageID.French && LooseFrenchMark().IsMatch(text))
            yield return "a space at which the line may break before a mark";
    }

    private static IEnumerable<string> Tags(string text) => Tag().Matches(text).Select(tag => tag.Groups[1].Value).Distinct();

    /// <summary>
    /// Matches [COUNT] and also [COUNT:point|points] with its two forms. Group 1 is the bare name,
    /// COUNT in both cases.
    /// </summary>
    [GeneratedRegex(@"\[([A-Z][A-Z0-9_ ]*)(:[^\]|]*\|[^\]|]*)?\]")]
    private static partial Regex Tag();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Markup();

    /// <summary>
    /// A straight double quotation mark is allowed after = and before &gt;, where markup needs it.
    /// </summary>
    [GeneratedRegex(@"'|(?<!=)""(?!>)|\.\.\.|  ")]
    private static partial Regex Sloppy();

    /// <summary>
    /// The marks need a non-breaking space before them, so both “Prêt?” and “Prêt ?” with a plain
    /// space are found. A colon inside a tag is spared: there a ] follows with no [ in between.
    /// </summary>
    [GeneratedRegex("[^\u00A0][?!;»]|[^\u00A0]:(?![^\\[]*\\])|« ")]
    private static partial Regex LooseFrenchMark();

    [GeneratedRegex("0x[0-9A-F]{16}")]
    private static partial Regex Id();

    /// <summary>
    /// Texts.Club_RewardPoints gives Club_RewardPoints, the name as the text files have it.
    /// </summary>
    [GeneratedRegex(@"\b(?:Texts|FerrowIds)\.(\w+)")]
    private static partial Regex Use();
}
