using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rankings;
using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>
/// The popups that come with the league, from <c>content/popups.json</c>: hints for newcomers, one for each new week, and one for the end of a
/// year. Those two tell players their place.
/// </summary>
internal sealed class ShippedPopups(LeagueSeason season, LeagueOptions options)
{
    private const string English = "en";

    private readonly Lazy<(Line Line, Popup Popup)[]> _all = new(() =>
        [.. JsonSerializer.Deserialize<Line[]>(File.ReadAllBytes(Path.Combine(options.Content, "popups.json")), JsonSerializerOptions.Web)!.Select(line => (line, Make(line)))]);

    /// <summary>The popups for a player at the moment.</summary>
    public IEnumerable<Popup> For(Db db, Guid profile) => _all.Value
        .Select(one => one.Line.Weekly ? OfWeek(db, profile, one.Line) : one.Line.Yearly ? OfLastYear(db, profile, one.Line) : one.Popup)
        .OfType<Popup>();

    /// <summary>
    /// The popup for a new week. It has an id of its own each week, so that last week's state doesn't hide it. Only for players who had
    /// a line-up in an earlier week. Who has a place in the year's ranking reads it first.
    /// </summary>
    private Popup? OfWeek(Db db, Guid profile, Line line)
    {
        SeasonWeek week = season.Week;
        if (!LineupBook.HasPlayedBefore(db, profile, week))
            return null;
        ScheduleGame game = season.Read(now => now.Schedule.First(game => SeasonWeek.Of(game) == week));
        if (line.Rank is { } rank && FillIn(rank, db, profile, week.Year) is { } place)
            line = line with { Body = line.Body.ToDictionary(text => text.Key, text => $"{place[text.Key]} {text.Value}") };
        return Make(line) with
        {
            CampaignId = $"{week}",
            StartDateTime = game.WeekStartDate,
            EndDateTime = game.WeekEndDate.AddDays(1),
        };
    }

    /// <summary>
    /// The popup about the last year, for all players who had a place in its ranking. It can be shown until the current year ends.
    /// </summary>
    private Popup? OfLastYear(Db db, Guid profile, Line line)
    {
        if (season.LastFinal is not { Season: var year } || FillIn(line.Title, db, profile, year) is not { } title || FillIn(line.Body, db, profile, year) is not { } body)
            return null;
        return Make(line with { Title = title, Body = body }) with { CampaignId = $"{year}" };
    }

    /// <summary>Writes the player's place in a year's ranking into a text; null for who has none.</summary>
    private static Dictionary<string, string>? FillIn(Dictionary<string, string> texts, Db db, Guid profile, int year)
    {
        if (SeasonRanking.Of(db, year, [profile]) is not [var standing])
            return null;
        long managers = SeasonRanking.Count(db, year);
        return texts.ToDictionary(text => text.Key, text => text.Value
            .Replace("{year}", $"{year}", StringComparison.Ordinal)
            .Replace("{rank}", Number(standing.Rank, text.Key), StringComparison.Ordinal)
            .Replace("{managers}", Number(managers, text.Key), StringComparison.Ordinal));
    }

    /// <summary>A number with separators, such as "3,008", as the client writes it in that language.</summary>
    private static string Number(long number, string language) => number.ToString("#,0", new NumberFormatInfo
    {
        NumberGroupSeparator = language switch { "de" or "pt" => ".", "fr" => "\u00A0", _ => "," },
    });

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
    /// <param name="Rank">What who has a place in the year's ranking reads before the body.</param>
    /// <param name="Picture">The name of one of the client's pictures.</param>
    private sealed record Line(
        string Id, string Type, int Order, Dictionary<string, string> Title, Dictionary<string, string> Body, Dictionary<string, string>? Rank = null,
        Dictionary<string, string>? CloseButton = null, int? HintType = null, LinkLine? Link = null, string Picture = "", bool Weekly = false, bool Yearly = false);

    private sealed record LinkLine(int LinkType, int ShopSubmenu);
}
