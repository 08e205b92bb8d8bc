/*
 * Lays out a header with the avatar and the ranking, and below it the ladder of levels. The level
 * manager feeds the ranking and the ladder, while the followed profile sets only the avatar.
 */
using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.Results.Levels;

/// <summary>The player's manager level, and the ladder of all levels.</summary>
public sealed class ManagerLevelPage : Page
{
    /// <summary>
    /// The avatar ends at 136 + 152 = 288, which leaves 96 before the ladder starts at 384.
    /// </summary>
    private const float AvatarAt = 136, AvatarSize = 152, LevelAt = 164, TextAt = 232, LadderAt = 384;

    private readonly AvatarFrame _avatar = new(AvatarSize) { Place = Place.At(ListRow.SideMargin, AvatarAt, AvatarSize, AvatarSize) };

    /// <param name="levels">Where the player stands.</param>
    /// <param name="player">Who the player is.</param>
    /// <param name="findPrizes">Finds out what rewards are.</param>
    public ManagerLevelPage(IManagerLevelManager levels, ILive<ProfileData?> player, Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> findPrizes)
    {
        // The header keeps the usual canvas width in the centre, while the ladder fills all the
        // space below LadderAt.
        Children =
        [
            new ScreenBar(Texts.Level_Title, Close),
            new Element
            {
                Place = Place.TopCentre(0, Stage.UsualCanvas.X, LadderAt),
                Children = [_avatar, new ManagerRankingDisplay(levels) { Place = Place.Top(LevelAt) with { Position = new(TextAt, LevelAt), Size = new(-TextAt - ListRow.SideMargin, Place.Auto) } }],
            },
            new Element { Place = Place.Fill(0, LadderAt, 0, 0), Children = [new ManagerProgressionLadder(levels, findPrizes)] },
        ];
        Follow(player, Show);
    }

    private void Show(ProfileData? player)
    {
        // A null profile changes nothing, so the avatar keeps what it showed before.
        if (player is not null)
            (_avatar.Picture, _avatar.Level) = (new Art(PlayerAvatar.Of(player), AvatarSize), (int)player.ManagerLevel);
    }
}
