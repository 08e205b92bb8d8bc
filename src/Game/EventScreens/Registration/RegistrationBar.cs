/*
 * Lays out the strip at the top of the registration page once, in the constructor, and passes its
 * events straight on to the page: the button calls close, and the end of the countdown calls
 * started.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.UI.Football;

namespace Zarn.EventScreens.Registration;

/// <summary>The top bar of the registration: the way back, the difficulty, the teams, and the time until kick-off.</summary>
internal sealed class RegistrationBar : Element
{
    /// <summary>
    /// SpaceBeside is the width that the time takes at the right, with its margin, plus 20. An
    /// event name keeps it free on both sides, so that it stays centred.
    /// </summary>
    private const float BarHeight = 112, ButtonAt = 24, BadgeSize = 72, TimeWidth = 290, SpaceBeside = TimeWidth + ListRow.SideMargin + 20;
    private const float DifficultyAt = ButtonAt + IconButton.Side, DifficultyWidth = 190;

    /// <param name="zarnEvent">The event of the line-up.</param>
    /// <param name="kickoffs">Decides how to show the time.</param>
    /// <param name="close">Leaves the page.</param>
    /// <param name="started">Called at kick-off.</param>
    public RegistrationBar(ZarnEvent zarnEvent, Kickoffs kickoffs, Action close, Action started)
    {
        // Takes GetKickoff itself rather than its result, so the time can be asked for again
        // later.
        KickoffTime kickoff = new(kickoffs, zarnEvent.GetKickoff) { Place = Place.Right(ListRow.SideMargin), Most = new(TimeWidth, BarHeight) };
        kickoff.Over += started;
        Place = Place.Top(height: BarHeight);
        Children =
        [
            new IconButton(MaterialIconKind.Close) { Place = Place.Left(ButtonAt), LeadsBack = true, Press = close },
            new LocalizedText(zarnEvent.DifficultyText(), TextStyle.Small, Palette.TextDiamond3) { Place = Place.Left(DifficultyAt), Most = new(DifficultyWidth, BarHeight) },
            MakeTitle(zarnEvent),
            kickoff,
        ];
    }

    private static Element MakeTitle(ZarnEvent zarnEvent)
    {
        // The pattern matches only a list of exactly one game. Without a schedule, with several
        // games, or when the teams of the one game can't be found, the name of the event stands
        // here instead.
        if (zarnEvent.ScheduleList is not [var game] || EventBands.GetTeams(game) is not { } teams)
            return new LocalizedText(zarnEvent.NameText(), TextStyle.Lead) { Place = Place.Fill(SpaceBeside, 0, SpaceBeside, 0), Align = Align.Centre };
        return new Row
        {
            Place = Place.Centre(),
            Gap = 20,
            Children =
            [
                new Art(new TeamBadge(teams.Home), BadgeSize),
                new LocalizedText(TextData.Literal(teams.Home.Code), TextStyle.Head),
                new LocalizedText(TextData.Literal("-"), TextStyle.Head, Palette.TextDiamond4),
                new LocalizedText(TextData.Literal(teams.Away.Code), TextStyle.Head),
                new Art(new TeamBadge(new Kit(teams.Away, OnTheRoad: true)), BadgeSize),
            ],
        };
    }
}
