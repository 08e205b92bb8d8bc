using System.Text.RegularExpressions;

namespace Zarn.Game.Tests.Architecture;

/// <summary>Keeps the client's areas in their order: each may use those before it, so that it can be read and changed without those after it.</summary>
public sealed partial class AreaOrderTests
{
    private static readonly string[] _areas =
    [
        "Core", "Startup", "Online", "Accounts", "Localisation", "UI", "SportsData", "Store", "Events", "EventScreens", "GameCenter",
        "Results", "Shop", "Clans", "Chat", "Community", "LiveOps", "Ftue", "Platform", "Profile", "DevTools",
    ];

    /// <summary>Start-up brings everything together, and one file creates the managers of all areas.</summary>
    private static readonly string[] _mayKnowAll = ["Startup/", "Online/Composition.cs"];

    [Fact]
    public void An_area_uses_only_those_before_it()
    {
        string game = Path.Combine(Repository.Folder, "src", "Game");
        List<string> breaches = [];
        foreach (string file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(game, file).Replace('\\', '/');
            int area = Array.IndexOf(_areas, path.Split('/')[0]);
            if (area < 0)
                breaches.Add($"{path}: its folder is no area");
            else if (!_mayKnowAll.Any(path.StartsWith))
                breaches.AddRange(LaterAreas(File.ReadAllText(file), area).Select(later => $"{path} uses {later}"));
        }

        Assert.True(breaches.Count == 0, $"Give the earlier area an interface or event that the later one fills in:\n{string.Join('\n', breaches)}");
    }

    [Theory]
    [InlineData("using Zarn.Events;", "Events")]
    [InlineData("using static Zarn.UI.MainMenu;", "UI")]
    [InlineData("new Zarn.Clans.ClanBase()", "Clans")]
    [InlineData("using Zarn.Core; using Zarn.Engine; namespace Zarn.Online;", null)]
    [InlineData("""// like Zarn.Events.EventManager""", null)]
    public void A_use_is_seen_however_it_is_written(string code, string? later) =>
        Assert.Equal(later is null ? [] : [later], LaterAreas(code, Array.IndexOf(_areas, "Online")));

    private static IEnumerable<string> LaterAreas(string code, int area) =>
        NamespaceInUse().Matches(Comment().Replace(code, "")).Select(use => use.Groups[1].Value).Distinct()
            .Where(used => Array.IndexOf(_areas, used) > area);

    [GeneratedRegex(@"\bZarn\.(\w+)")]
    private static partial Regex NamespaceInUse();

    [GeneratedRegex(@"//.*")]
    private static partial Regex Comment();
}
