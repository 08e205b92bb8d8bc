using System.Text;

namespace Zarn.League.Personas;

/// <summary>Words that names may not contain, in the five languages of the game.</summary>
internal sealed class OffensiveWords
{
    private const string Lookalikes = "0134578@$";
    private const string Letters = "oieastbas";

    private readonly string[] _words;

    public OffensiveWords()
    {
        using Stream file = typeof(OffensiveWords).Assembly.GetManifestResourceStream("offensive-words.txt")!;
        using var reader = new StreamReader(file, Encoding.UTF8);
        _words = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    /// <summary>Whether the name contains such a word, also in capitals or with digits instead of letters.</summary>
    public bool In(string name)
    {
        string plain = string.Concat(name.ToLowerInvariant().Select(letter =>
            Lookalikes.IndexOf(letter, StringComparison.Ordinal) is >= 0 and int at ? Letters[at] : letter));
        return _words.Any(word => plain.Contains(word, StringComparison.Ordinal));
    }
}
