using Zarn.Events;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens;

/// <summary>What players read of an event, wherever it stands.</summary>
internal static class EventTexts
{
    /// <summary>Stands where a number isn't known.</summary>
    public static TextData Unknown => NumberLocalizationHelper.Unknown;

    /// <summary>The league's names are never translated.</summary>
    public static TextData NameText(this ZarnEvent zarnEvent) => zarnEvent.OwnName.IsNullOrEmpty ? TextData.Literal(zarnEvent.GetEventName()) : zarnEvent.OwnName;

    /// <summary>"T. Banks".</summary>
    public static TextData ShortNameText(this CardValue card) =>
        TextData.Literal(card.FirstName.Length > 0 ? $"{card.FirstName[0]}. {card.LastName}" : card.LastName);

    /// <summary>"WR · #11".</summary>
    public static TextData PositionText(this CardValue card) => CardLocalizationHelper.GetShortPosition(card.Position).Before(TextData.Literal($"#{card.Number}"));

    /// <summary>"Pro · Since 1:00 PM"; the other text alone where one is empty.</summary>
    public static TextData Before(this TextData first, TextData second) => first.IsNullOrEmpty ? second : second.IsNullOrEmpty ? first
        : TextData.Markup("[FIRST] · [SECOND]").With("[FIRST]", first).With("[SECOND]", second);

    /// <summary>"Pro".</summary>
    public static TextData DifficultyText(this ZarnEvent zarnEvent) =>
        zarnEvent.Type == ZarnEventType.Invalid ? default : Difficulty.Names[zarnEvent.DifficultyLevel()];

    /// <summary>From 0, the easiest.</summary>
    public static int DifficultyLevel(this ZarnEvent zarnEvent) => Math.Clamp((int)zarnEvent.Type, 0, Difficulty.Names.Count - 1);

    /// <summary>"Sun, Oct 19, 1:00 PM", in the player's time zone.</summary>
    public static TextData KickoffText(this GameplaySchedule game) => DateLocalizationHelper.GetEventDateLocalized(TimeUtils.ToLocalTime(game.GameTimeUTC));

    /// <summary>"24.6", or "--".</summary>
    public static TextData Points(float? points) => points is { } known ? NumberLocalizationHelper.FormatNumber(known, 1) : Unknown;

    /// <summary>"131.94", or "--": for totals, whose parts add up.</summary>
    public static TextData ExactPoints(float? points) => points is { } known ? NumberLocalizationHelper.FormatNumber(known, 2) : Unknown;

    /// <summary>"Week 7".</summary>
    public static TextData NameText(this WeekInfos week) => WeekLocalizationHelper.GetWeekLocalized(week.Week, week.Season);

    /// <summary>"Oct 16 – Oct 20".</summary>
    public static TextData DatesText(this WeekInfos week) => DateLocalizationHelper.GetDateToDateLocalized(week.StartDate, week.EndDate);
}
