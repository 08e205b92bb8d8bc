namespace Zarn.Localisation;

/// <summary>
/// Reads the files of <c>content/texts</c>, which have "Name = text" on each line and notes after "#".
/// "\n" is a line break, "\_" a non-breaking space. The latter also stays at the ends of a text, where plain spaces are cut off.
/// </summary>
internal static class TextFile
{
    public static IEnumerable<KeyValuePair<string, string>> Read(IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            int equals = line.IndexOf('=');
            if (equals < 0 || line[0] == '#')
                continue;
            string text = line.Substring(equals + 1).Trim(' ').Replace("\\n", "\n").Replace("\\_", "\u00A0");
            yield return new KeyValuePair<string, string>(line.Substring(0, equals).Trim(), text);
        }
    }
}
