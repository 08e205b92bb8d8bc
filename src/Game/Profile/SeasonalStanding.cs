/*
 * Requests the player's seasonal ranking whenever the level progression reports a value, and fills
 * the column with the answer. The handler starts the request without waiting for it; a success
 * goes to Show, which replaces all children at once. Until the first success the column has no
 * children.
 */
using Zarn.Online;
using Zarn.Results;

namespace Zarn.Profile;

/// <summary>The player's place among all managers of the season. It is hidden until it is loaded, and when that has failed.</summary>
internal sealed class SeasonalStanding : Column
{
    private const float TextGap = 32;

    private readonly ProfileServices _services;

    public SeasonalStanding(ProfileServices services)
    {
        _services = services;
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = TextGap;
        // An event that ends brings experience.
        Follow(services.Levels.Progression, _ => Forget(DisplaySeasonalLeaderboard()));
    }

    private async Task DisplaySeasonalLeaderboard()
    {
        OnlineAsyncResult<SeasonalLeaderboardPlayerRanking> ranking = await _services.RequestRanking(Gone);
        // The request can outlast this element, so Exists is checked before the children are
        // touched. A failed request leaves them as they are: none at first, later those of the
        // last success.
        if (ranking.IsSuccess && Exists)
            Show(ranking.Result);
    }

    private void Show(SeasonalLeaderboardPlayerRanking ranking)
    {
        LocalizedText title = new(Texts.Profile_SeasonRank, TextStyle.Label, Palette.TextDiamond2);
        // A total of exactly 0 leaves out the rank and the number of managers, and one line of
        // text takes their place.
        if (ranking.TotalScore == 0)
        {
            Children = [title, new LocalizedText(Texts.Profile_NoSeasonPoints, TextStyle.Lead, Palette.TextDiamond3)];
            return;
        }
        Children =
        [
            title,
            new Row
            {
                Children =
                [
                    new BigNumber(TextData.Value(ranking.Rank)) { Grow = 1 },
                    new Figure(TextData.Value(ranking.TotalScore), Texts.Points_Unit, align: Align.End),
                ],
            },
            new LocalizedText(Texts.Profil_Total_Managers(NumberLocalizationHelper.Format(ranking.Cardinality)), TextStyle.Small, Palette.TextDiamond3),
        ];
    }
}
