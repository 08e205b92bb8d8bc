namespace Zarn.Localisation;

/// <summary>Reads the files of <c>content/texts</c>: "Name = text" on each line, notes after "#", "\n" where a text breaks.</summary>
internal static class TextFile
{
    private const string LineBreak = "\\n";

    public static IEnumerable<KeyValuePair<string, string>> Read(IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            int equals = line.IndexOf('=');
            if (equals < 0 || line[0] == '#')
                continue;
            string text = line.Substring(equals + 1).Trim(' ').Replace(LineBreak, "\n");
            yield return new KeyValuePair<string, string>(line.Substring(0, equals).Trim(), text);
        }
    }
}
