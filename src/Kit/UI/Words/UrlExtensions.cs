using System.Text;
using System.Text.RegularExpressions;

namespace Zarn.UI.Words;

/// <summary>
/// Finds web addresses in players' messages: <c>new Label(…) { Markup = UrlExtensions.Linkify(message, out _) }.LinkPressed +=
/// Browser.Open</c>
/// </summary>
public static partial class UrlExtensions
{
    private const string WhiteSpace = " \t\r\n", EndsOfSentences = "!,.:;?";

    /// <summary>The text as markup in which web addresses are links. Everything else is shown as the player wrote it.</summary>
    public static string Linkify(string text, out bool containsUrl) => ReplaceUrls(text, LinkifyUrl, out containsUrl);

    /// <summary>The same with another replacement for each address than a link.</summary>
    /// <param name="text">What the player wrote.</param>
    /// <param name="evaluator">Returns markup for an address, in which it must escape what is to be read.</param>
    /// <param name="containsUrl">Whether there is an address.</param>
    public static string ReplaceUrls(string text, Func<string, string> evaluator, out bool containsUrl)
    {
        containsUrl = false;
        StringBuilder markup = new();
        int done = 0;
        for (Match scheme = UrlPrefix().Match(text); scheme.Success; scheme = UrlPrefix().Match(text, done))
        {
            int end = EndOfUrl(text, scheme.Index);
            markup.Append(MarkedText.Escape(text[done..scheme.Index]));
            string url = text[scheme.Index..end];
            if (url.Length > scheme.Length)
            {
                markup.Append(evaluator(url));
                containsUrl = true;
            }
            else
                markup.Append(url);
            done = end;
        }
        return markup.Append(MarkedText.Escape(text[done..])).ToString();
    }

    private static string LinkifyUrl(string url) =>
        $"<color={Palette.Link.DisplayName}><u><link=\"{url.Replace("\"", "%22", StringComparison.Ordinal)}\">{MarkedText.Escape(url)}</link></u></color>";

    /// <summary>
    /// The end of an address: the closing quote or bracket if there is an opening one, else before the mark that ends the sentence.
    /// </summary>
    private static int EndOfUrl(string text, int start)
    {
        char opening = start > 0 ? text[start - 1] : ' ';
        char? closing = opening switch
        {
            '"' or '\'' => opening,
            '(' => ')',
            '[' => ']',
            '«' => '»',
            _ => null,
        };
        int open = 1;
        for (int i = start; i < text.Length; i++)
        {
            char letter = text[i];
            if (WhiteSpace.Contains(letter))
                return i;
            if (letter == closing && --open == 0)
                return i;
            if (letter == '(' && opening == '(')
                open++;
            bool endsWord = i + 1 == text.Length || WhiteSpace.Contains(text[i + 1]);
            if (closing is null && endsWord && EndsOfSentences.Contains(letter))
                return i;
        }
        return text.Length;
    }

    [GeneratedRegex("https?://", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex UrlPrefix();
}
