/*
 * Lays out one news item in its constructor, so a later change to the item isn't shown; only the
 * link is read again, at the press.
 */
using Zarn.Engine.Devices;
using Zarn.SportsData.Athletes;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>A single piece of news about an athlete, with a link to its source.</summary>
public sealed class CardNews : Column
{
    public CardNews(PlayerNews news)
    {
        // Converted before it is split into day and time, so both are local: 23:30 UTC is 01:30 on
        // the next day at UTC+2.
        DateTime updated = TimeUtils.ToLocalTime(news.Updated);
        Gap = 20;
        Children =
        [
            new LocalizedText(TextData.Markup("[DAY], [TIME]").With("[DAY]", DateLocalizationHelper.FormatDate(updated, DateFormat.Medium)).With("[TIME]", DateLocalizationHelper.FormatTime(updated)), TextStyle.Small, Palette.TextDiamond3),
            new LocalizedText(TextData.Literal(news.Title), TextStyle.Lead) { MaxLines = 2 },
            new LocalizedText(TextData.Literal(news.Content), TextStyle.Body, Palette.TextDiamond2) { MaxLines = Label.AnyNumber },
            new LocalizedText(TextData.Literal(news.Source), TextStyle.Small, Palette.TextDiamond3),
            new Button(Texts.Button_ReadMore, ButtonKind.Secondary) { Press = () => Browser.Open(news.Url), Active = news.Url.Length > 0 },
        ];
    }
}
