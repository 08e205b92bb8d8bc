using Zarn.SportsData;
using Zarn.UI.Football;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>The two teams of a game side by side, before the first game of the season: <c>new EventLineUpSummary(home, away)</c></summary>
public sealed class EventLineUpSummary : Row
{
    private const string NothingPlayed = "0-0";

    public EventLineUpSummary(TeamData home, TeamData away)
    {
        Gap = 24;
        Children = [new EventTeamSummary(home, NothingPlayed) { Grow = 1 }, new EventTeamSummary(away, NothingPlayed) { Grow = 1 }];
    }
}

/// <summary>A team with its city, its name and its record.</summary>
public sealed class EventTeamSummary : Row
{
    private const float BadgeSize = 88;

    /// <param name="team">The team.</param>
    /// <param name="record">The number of wins and losses, such as "5-2".</param>
    public EventTeamSummary(TeamData team, string record)
    {
        Gap = 28;
        Children =
        [
            new Art(new TeamBadge(team.Look), BadgeSize),
            new Column
            {
                Gap = 18,
                Children =
                [
                    new LocalizedText(TextData.Literal(team.TeamCity), TextStyle.Small, Palette.TextDiamond3),
                    new LocalizedText(TextData.Literal(team.TeamName), TextStyle.Lead),
                    new LocalizedText(TextData.Literal(record), TextStyle.Number),
                ],
            },
        ];
    }
}
