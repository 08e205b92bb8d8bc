using Zarn.SportsData;
using Zarn.UI.Football;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>A club, with how many games it has won and lost in the season.</summary>
public sealed class EventTeamSummary : Row
{
    private const float BadgeSize = 88;

    /// <param name="team">The club.</param>
    /// <param name="record">Such as "4-1".</param>
    public EventTeamSummary(TeamData team, string record)
    {
        Gap = 28;
        Children =
        [
            new Art(new ClubBadge(team.Look), BadgeSize),
            new Column
            {
                Grow = 1,
                Gap = 22,
                Children = [new LocalizedText(TextData.Literal(team.TeamName), TextStyle.Lead), new LocalizedText(TextData.Literal(team.TeamCity), TextStyle.Small, Palette.TextDiamond3)],
            },
            new LocalizedText(TextData.Literal(record), TextStyle.Head),
        ];
    }
}

/// <summary>Both clubs of an event's game before the season's first one, the home side first.</summary>
public sealed class EventLineUpSummary : Panel
{
    private const string NoGames = "0-0";

    public EventLineUpSummary(TeamData home, TeamData away)
    {
        Gap = 32;
        Children = [new EventTeamSummary(home, NoGames), new EventTeamSummary(away, NoGames)];
    }
}
