namespace Zarn.Localisation;

/// <summary>The names of the medals, alone and in the lines that announce them.</summary>
public static class ScoreTargetLocalizationHelper
{
    public static TextData FormatScoreTargetRank(ScoreTargetRank rank) => rank switch
    {
        ScoreTargetRank.Bronze => Texts.ScoreTarget_Bronze,
        ScoreTargetRank.Silver => Texts.ScoreTarget_Silver,
        ScoreTargetRank.Gold => Texts.ScoreTarget_Gold,
        _ => TextData.Empty,
    };

    public static TextData FormatMedalName(ScoreTargetRank rank) => Texts.ScoreTarget_RankMedal_Format(FormatScoreTargetRank(rank));

    public static TextData FormatRankWin(ScoreTargetRank rank) => Texts.ScoreTarget_RankWin_Format(FormatScoreTargetRank(rank));

    public static TextData FormatGameCenterScoringMedalName(ScoreTargetRank rank) => Texts.GameCenter_Scoring_medal(FormatScoreTargetRank(rank));

    /// <summary>"23.6 to silver": the points missing for the next medal.</summary>
    public static TextData FormatPointsToNext(double points, ScoreTargetRank next)
    {
        // Rounded up, as "0.0 to silver" would be wrong.
        TextData missing = NumberLocalizationHelper.FormatNumber(Math.Ceiling(Math.Round(10 * points, 3)) / 10, 1);
        return next switch
        {
            ScoreTargetRank.Bronze => Texts.Game_PointsToBronze(missing),
            ScoreTargetRank.Silver => Texts.Game_PointsToSilver(missing),
            ScoreTargetRank.Gold => Texts.Game_PointsToGold(missing),
            _ => TextData.Empty,
        };
    }
}
