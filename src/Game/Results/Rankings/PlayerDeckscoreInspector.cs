/*
 * Builds the whole sheet in its constructor. The static makers produce the head and the content
 * for the base constructor, then the body fixes the sheet's position and fills its foot. Nothing
 * here requests data, so the line-up and the score must have been fetched before. The same
 * IOtherManagers gives the level's text, tells whether the manager is the player, and is handed on
 * to the report button.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Results.Rankings;

/// <summary>The sheet with another manager's line-up in an event and its points. Its button reports an offensive name.</summary>
internal sealed class PlayerDeckscoreInspector : Sheet
{
    /// <summary>
    /// The picture begins at the row's side margin and is 120 wide, so a larger PictureSize needs a
    /// larger NameAt, or the texts run into it.
    /// </summary>
    private const float SheetTop = 400, HeadHeight = 232, PictureSize = 120, PictureAt = 48, NameAt = 188, TotalGap = 48, BelowCards = 64;

    /// <param name="manager">The manager.</param>
    /// <param name="managers">Sends the report.</param>
    /// <param name="content">Knows who is hurt.</param>
    /// <param name="zarnEvent">The event.</param>
    /// <param name="lineup">The line-up.</param>
    /// <param name="score">Its score.</param>
    public PlayerDeckscoreInspector(LeaderBoardScore manager, IOtherManagers managers, IContentManager content, ZarnEvent zarnEvent, EventLineup lineup, DeckScore score)
        : base(MakeHead(manager, managers), MakeContent(content, zarnEvent, lineup, score))
    {
        HighestTop = SheetTop;
        LowestTop = SheetTop;
        Button close = new(Texts.Button_Close, size: ButtonSize.Main) { Grow = 1, Press = Close };
        // Players can't report themselves, so their own sheet has only the close button.
        Foot = new Row { Gap = 16, Children = managers.IsSelf(manager.PlayerId) ? [close] : [new ReportButton(manager.PlayerId, managers) { Grow = 1 }, close] };
    }

    /// <summary>
    /// The names' bottom inset is 232 - 48 - 120 = 64. Their column is thus as high as the picture,
    /// and the centred texts stay level with its middle.
    /// </summary>
    private static Element MakeHead(LeaderBoardScore manager, IOtherManagers managers) => new()
    {
        Height = HeadHeight,
        Children =
        [
            new AvatarFrame(PictureSize, new AvatarArt(PictureSize, PlayerAvatar.Of(manager))) { Position = new(ListRow.SideMargin, PictureAt) },
            new Column
            {
                Place = Place.Fill(NameAt, PictureAt, ListRow.SideMargin, HeadHeight - PictureAt - PictureSize),
                Gap = 24,
                Along = Align.Centre,
                Children = [new LocalizedText(manager.NameText, TextStyle.Title), new LocalizedText(managers.GetLevelText(manager), TextStyle.Small, Palette.TextDiamond3)],
            },
        ],
    };

    /// <summary>
    /// Static like MakeHead, because both run as arguments of the base constructor, before the
    /// instance can be used.
    /// </summary>
    private static Column MakeContent(IContentManager content, ZarnEvent zarnEvent, EventLineup lineup, DeckScore score) => new()
    {
        Padding = new Insets(0, 0, 0, BelowCards),
        Gap = TotalGap,
        Children =
        [
            new Row { Padding = new Insets(ListRow.SideMargin, 0), Children = [new BigNumber(EventTexts.ExactPoints(score.TotalScore))] },
            new LeaderboardEntryDrawer(content, zarnEvent, lineup, score),
        ],
    };
}
