using Zarn.Events;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens;

/// <summary>Texts about events and cards that several screens use.</summary>
internal static class EventTexts
{
    /// <summary>The text for an unknown number.</summary>
    public static TextData Unknown => NumberLocalizationHelper.Unknown;

    /// <summary>The event's name. Names from the league are never translated.</summary>
    public static TextData NameText(this ZarnEvent zarnEvent) => zarnEvent.OwnName.IsNullOrEmpty ? TextData.Literal(zarnEvent.GetEventName()) : zarnEvent.OwnName;

    /// <summary>"T. Banks".</summary>
    public static TextData ShortNameText(this CardValue card) =>
        TextData.Literal(card.FirstName.Length > 0 ? $"{card.FirstName[0]}. {card.LastName}" : card.LastName);

    /// <summary>"WR · #11".</summary>
    public static TextData PositionText(this CardValue card) => CardLocalizationHelper.GetShortPosition(card.Position).Before(TextData.Literal($"#{card.Number}"));

    /// <summary>Joins two texts, such as "Pro · Since 1:00 PM". If one is empty, the other stands alone.</summary>
    public static TextData Before(this TextData first, TextData second) => first.IsNullOrEmpty ? second : second.IsNullOrEmpty ? first
        : TextData.Markup("[FIRST] · [SECOND]").With("[FIRST]", first).With("[SECOND]", second);

    /// <summary>The difficulty, such as "Pro".</summary>
    public static TextData DifficultyText(this ZarnEvent zarnEvent) =>
        zarnEvent.Type == ZarnEventType.Invalid ? default : Difficulty.Names[zarnEvent.DifficultyLevel()];

    /// <summary>The difficulty as a number from 0, the easiest.</summary>
    public static int DifficultyLevel(this ZarnEvent zarnEvent) => Math.Clamp((int)zarnEvent.Type, 0, Difficulty.Names.Count - 1);

    /// <summary>The kick-off in the player's time zone, such as "Sun, Oct 19, 1:00 PM".</summary>
    public static TextData KickoffText(this GameplaySchedule game) => DateLocalizationHelper.GetEventDateLocalized(TimeUtils.ToLocalTime(game.GameTimeUTC));

    /// <summary>Points with one digit, such as "24.6"; "--" when unknown.</summary>
    public static TextData Points(float? points) => points is { } known ? NumberLocalizationHelper.FormatNumber(known, 1) : Unknown;

    /// <summary>Points with two digits, such as "131.94", for totals whose parts are shown too; "--" when unknown.</summary>
    public static TextData ExactPoints(float? points) => points is { } known ? NumberLocalizationHelper.FormatNumber(known, 2) : Unknown;

    /// <summary>What stands below a place, such as "of 670, official". Until the ranking is official, places may change.</summary>
    public static TextData AmongManagers(ProfileLeaderBoardScore? own)
    {
        TextData managers = own is null ? Unknown : NumberLocalizationHelper.Format(own.ProfileCount);
        return own is { IsLive: false } ? Texts.Result_OfTotal_Official(managers) : Texts.Result_OfTotal_Unofficial(managers);
    }

    /// <summary>"Week 7".</summary>
    public static TextData NameText(this WeekInfos week) => WeekLocalizationHelper.GetWeekLocalized(week.Week, week.Season);

    /// <summary>"Oct 16 – Oct 20".</summary>
    public static TextData DatesText(this WeekInfos week) => DateLocalizationHelper.GetDateToDateLocalized(week.StartDate, week.EndDate);
}
