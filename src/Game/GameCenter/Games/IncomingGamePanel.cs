/*
 * Lays out one fixed row in its constructor from the schedule, both team looks and the optional
 * line-up. No method updates it later, so a changed line-up or kick-off shows only in a newly
 * built panel.
 */
using SkiaSharp;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Games;

/// <summary>A game of the watched event that hasn't begun: its teams, its kick-off, and how many of the player's athletes play in it.</summary>
internal sealed class IncomingGamePanel : Element
{
    private const float PanelHeight = 136, Side = 28, BadgeSize = 72;

    public IncomingGamePanel(GameplaySchedule game, TeamLook road, TeamLook home, EventLineup? lineup)
    {
        Column texts = new()
        {
            Grow = 1,
            Gap = 22,
            Children =
            [
                new LocalizedText(DateLocalizationHelper.FormatTime(TimeUtils.ToLocalTime(game.GameTimeUTC)), TextStyle.Head),
                new LocalizedText(TextData.Literal(TeamsDatas.GetTeamDataById(game.HomeTeam)?.TeamStadium), TextStyle.Small, Palette.TextDiamond3),
            ],
        };
        // Athletes of both teams are added up with the bench included, unlike
        // GamesOfWeek.OwnAthletesIn, which counts active slots only. Two from the road team and
        // one from the home team, with nine slots filled, give OutOf(3, 9); slots without a card
        // don't count towards the nine. Without a line-up the sum is 0, which also hides the
        // counter.
        int own = lineup is null ? 0 : lineup.GetPlayerInTeamCount(game.AwayTeam, includeBench: true) + lineup.GetPlayerInTeamCount(game.HomeTeam, includeBench: true);
        Place = Place.Top(height: PanelHeight);
        Children =
        [
            new Row
            {
                Place = Place.Fill(Side, 0, Side, 0),
                Gap = 24,
                Children =
                [
                    new Row { Gap = 12, Children = [new Art(new TeamBadge(new Kit(road, OnTheRoad: true)), BadgeSize), new Art(new TeamBadge(home), BadgeSize)] },
                    texts,
                    new OutOf(own, lineup?.Slots.Count(static slot => slot.CardValue is not null) ?? 0) { Active = own > 0 },
                ],
            },
        ];
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));
}
