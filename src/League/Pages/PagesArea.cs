/*
 * Serves a fixed set of HTML pages, each set into a shared frame. Map makes one route per page,
 * LanguageOf picks the language of each request, and Page reads and joins the files when that pair
 * is first wanted. The answer then stays in memory, so edited content shows only after a restart.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Zarn.League.Hosting;

namespace Zarn.League.Pages;

/// <summary>Small pages for the browser, from <c>content/pages</c>, in the language that the browser asks for.</summary>
internal sealed class PagesArea(LeagueOptions options) : IArea
{
    private const string English = "en";

    private static readonly string[] _languages = [English, "fr", "de", "es", "pt"];
    private static readonly string[] _pages = ["privacy", "legal", "partners", "account", "faq", "survey"];

    public void Map(Routes routes)
    {
        // One route for each known page, so that nothing in a request becomes a path.
        foreach (string page in _pages)
        {
            Dictionary<string, Lazy<Answer>> answers = _languages.ToDictionary(language => language, language => new Lazy<Answer>(() => Page(page, language)));
            routes.Files.Get($"pages/{page}", (call, _) => answers[LanguageOf(call)].Value);
        }
    }

    /// <summary>
    /// Equal wishes keep the header's order, and one without a quality counts as 1: "it,
    /// pt-BR;q=0.8, en;q=0.5" gives "pt", as "it" isn't offered. Without a match it is English.
    /// </summary>
    private static string LanguageOf(Call call) => call.Http.Request.GetTypedHeaders().AcceptLanguage
        .OrderByDescending(wish => wish.Quality ?? 1)
        .Select(wish => wish.Value.ToString().Split('-')[0].ToLowerInvariant())
        .FirstOrDefault(_languages.Contains, English);

    private Answer Page(string name, string language)
    {
        string folder = Path.Combine(options.Content, "pages");
        string text = File.ReadAllText(Path.Combine(folder, language, $"{name}.html"));
        // The text goes in last, so a {{language}} within it stays as written.
        string frame = File.ReadAllText(Path.Combine(folder, "frame.html"))
            .Replace("{{language}}", language, StringComparison.Ordinal)
            .Replace("{{page}}", text, StringComparison.Ordinal);
        return new Answer(200, Encoding.UTF8.GetBytes(frame), "text/html; charset=utf-8");
    }
}
