using System.Text;
using Zarn.League.Hosting;

namespace Zarn.League.Pages;

/// <summary>Small pages for the browser, from <c>content/pages</c>.</summary>
internal sealed class PagesArea(LeagueOptions options) : IArea
{
    private static readonly string[] _pages = ["privacy", "legal", "partners", "account", "faq", "survey"];

    public void Map(Routes routes)
    {
        // The names are ours; nothing that a browser asks for becomes a path.
        foreach (string page in _pages)
        {
            var answer = new Lazy<Answer>(() => Page(page));
            routes.Files.Get($"pages/{page}", (_, _) => answer.Value);
        }
    }

    private Answer Page(string name)
    {
        string text = File.ReadAllText(Path.Combine(options.Content, "pages", $"{name}.html"));
        string frame = File.ReadAllText(Path.Combine(options.Content, "pages", "frame.html"));
        return new Answer(200, Encoding.UTF8.GetBytes(frame.Replace("{{page}}", text, StringComparison.Ordinal)), "text/html; charset=utf-8");
    }
}
