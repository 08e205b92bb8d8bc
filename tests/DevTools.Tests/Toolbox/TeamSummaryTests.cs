/*
 * Checks that a line-up summary shows the home club, its first argument, before and entirely to
 * the left of the away club.
 */
using Zarn.DevTools.Toolbox.Widgets;
using Zarn.Game.Tests;
using Zarn.SportsData;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class TeamSummaryTests
{
    [Fact]
    public void Both_clubs_are_told_home_side_first()
    {
        using ClientStage client = new();
        EventLineUpSummary summary = new(TeamsDatas.GetTeamDataById(TeamId.GB)!, TeamsDatas.GetTeamDataById(TeamId.NYJ)!) { Place = Place.Top() };
        client.Stage.Root.Children.Add(summary);
        client.Run(0.1);
        Label[] texts = [.. summary.FindAll<Label>()];
        // The names are expected at indexes 1 and 4, so a label added ahead of either one shifts
        // them.
        Assert.Equal([TeamsDatas.GetTeamDataById(TeamId.GB)!.TeamName, TeamsDatas.GetTeamDataById(TeamId.NYJ)!.TeamName], [texts[1].Text, texts[4].Text]);
        Assert.True(texts[4].CanvasArea.Left > texts[1].CanvasArea.Right);
    }
}
