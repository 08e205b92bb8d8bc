using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Football;

namespace Zarn.Results.Rankings;

/// <summary>The player's own place in a ranking, with points and medal.</summary>
internal sealed class LeaderboardPlayerSummary : Row
{
    private const float MedalSize = 84;

    private readonly IReadOnlyList<EventScoreTarget> _targets;
    private readonly BigNumber _rank = new(EventTexts.Unknown);
    private readonly LocalizedText _managers = new(TextStyle.Body, Palette.TextDiamond2) { Grow = 1 };
    private readonly LocalizedText _points = new(EventTexts.Unknown, TextStyle.Title);
    private readonly Element _medal = new() { Width = MedalSize, Height = MedalSize, Active = false };

    /// <param name="targets">The event's medals; may be empty.</param>
    public LeaderboardPlayerSummary(IReadOnlyList<EventScoreTarget> targets)
    {
        _targets = targets;
        Gap = 28;
        Across = Align.End;
        Children = [_rank, _managers, new Row { Gap = 28, Children = [_points, _medal] }];
    }

    /// <summary>Shows the number of managers in the ranking.</summary>
    public void ShowManagers(int count) => _managers.TextData = Texts.Leaderboard_Total_Managers(NumberLocalizationHelper.Format(count));

    /// <summary>Shows the player's place, and the points, which may be newer than the place.</summary>
    public void Show(ProfileLeaderBoardScore own, float points)
    {
        _rank.TextData = NumberLocalizationHelper.FormatPosition(own.Position);
        _points.TextData = EventTexts.Points(points);
        ShowManagers(own.ProfileCount);
        MedalMetal? metal = ScoreTargetHelper.GetCurrentScoreTarget(_targets, points)?.Rank.GetMetal();
        _medal.Active = metal is not null;
        _medal.Children = metal is { } reached ? [new Medal(reached, MedalSize)] : null;
    }
}
