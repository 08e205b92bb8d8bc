using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>The popups that come with the league, from <c>content/popups.json</c>: hints for newcomers, and one for each new week.</summary>
internal sealed class ShippedPopups(LeagueSeason season, LeagueOptions options)
{
    private const string English = "en";

    private readonly Lazy<(Popup Popup, bool Weekly)[]> _all = new(() =>
        [.. JsonSerializer.Deserialize<Line[]>(File.ReadAllBytes(Path.Combine(options.Content, "popups.json")), JsonSerializerOptions.Web)!.Select(line => (Make(line), line.Weekly))]);

    /// <summary>
    /// What there is to show a player these days. A week's popup is another one every week, so that none is missed for the last, and only for
    /// those who have played in an earlier one: to others no week is new.
    /// </summary>
    public IEnumerable<Popup> For(Db db, Guid profile)
    {
        SeasonWeek week = season.Week;
        ScheduleGame game = season.Read(now => now.Schedule.First(game => SeasonWeek.Of(game) == week));
        bool knowsWeeks = LineupBook.HasPlayedBefore(db, profile, week);
        return _all.Value.Where(one => !one.Weekly || knowsWeeks).Select(one => !one.Weekly ? one.Popup : one.Popup with
        {
            CampaignId = $"{week}",
            StartDateTime = game.WeekStartDate,
            EndDateTime = game.WeekEndDate.AddDays(1),
        });
    }

    private static Popup Make(Line line)
    {
        Dictionary<string, Dictionary<string, string>> texts = new() { ["Title"] = line.Title, ["Body"] = line.Body };
        if (line.CloseButton is { } close)
            texts.Add("CloseButtonText", close);
        JsonObject data = new()
        {
            ["Enabled"] = true,
            ["BackgroundImage"] = Picture(),
            ["BigImage"] = Picture(line.Picture),
            ["SmallImage"] = Picture(),
            ["BackgroundColor"] = "#0B1020",
        };
        foreach ((string place, Dictionary<string, string> text) in texts)
            data[place] = new JsonObject { ["RawText"] = text[English], ["FerrowIdHex"] = "", ["NoFerrowIdText"] = "" };
        if (line.Link is { } link)
            data["Link"] = new JsonObject { ["LinkUrl"] = "", ["LinkType"] = link.LinkType, ["LinkOfferId"] = "", ["ShopSubmenu"] = link.ShopSubmenu };
        if (line.HintType is { } hint)
            data["HintType"] = hint;
        return new Popup
        {
            Id = line.Id,
            CampaignId = "league",
            Version = "1",
            Type = line.Type,
            StartDateTime = DateTime.UnixEpoch,
            FatigueCount = 1,
            PriorityPopup = line.Order,
            Data = data,
            Languages = line.Title.Keys.Where(language => language != English).ToDictionary(
                language => language, language => texts.Select(text => new LocalizedValue($"{text.Key}.RawText", text.Value[language])).ToArray()),
        };
    }

    private static JsonObject Picture(string builtIn = "") => new() { ["LiveReference"] = "", ["LocalReference"] = builtIn };

    /// <param name="Title">By language, like all texts here.</param>
    /// <param name="Picture">One of the client's own.</param>
    private sealed record Line(
        string Id, string Type, int Order, Dictionary<string, string> Title, Dictionary<string, string> Body, Dictionary<string, string>? CloseButton = null,
        int? HintType = null, LinkLine? Link = null, string Picture = "", bool Weekly = false);

    private sealed record LinkLine(int LinkType, int ShopSubmenu);
}
