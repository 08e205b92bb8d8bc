/*
 * Builds a club's row entirely in the constructor: a pennant, a column with name, description and
 * access, and the member count. Nothing here follows the club afterwards, so a list that wants to
 * show newer figures has to make a new entry.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>A row for a club in a list. A press opens the club.</summary>
internal sealed class ClanListEntry : ButtonBase, IListed
{
    public const float EntryHeight = 168;

    private const float TextsAt = 216, Right = 32, Gap = 24, LineGap = 20, AccessIcon = 32, AccessGap = 12;

    /// <param name="clan">The club.</param>
    /// <param name="mostMembers">How many fit into it.</param>
    /// <param name="hasJoinRequest">Whether the player has asked to join it.</param>
    public ClanListEntry(ClanBase clan, int mostMembers, bool hasJoinRequest)
    {
        OutOf members = new(clan.Members.Count, mostMembers);
        // A club at or above its limit gets another colour for the count: 30 of 30 is marked, 29
        // of 30 isn't.
        if (clan.Members.Count >= mostMembers)
            members.Color = Palette.TextDiamond4;
        Column texts = new() { Gap = LineGap, Grow = 1, Children = [new LocalizedText(TextData.Literal(clan.Name), TextStyle.Lead)] };
        // An empty description adds no element, so the column then has two lines instead of three.
        if (clan.Description.Length > 0)
            texts.Children.Add(new LocalizedText(TextData.Literal(clan.Description), TextStyle.Small, Palette.TextDiamond3) { SmallestScale = 1 });
        // The player's own request takes precedence over the club's privacy type, in the icon as
        // well as in the text.
        texts.Children.Add(new Row
        {
            Gap = AccessGap,
            Children =
            [
                new Icon(hasJoinRequest ? MaterialIconKind.AccountClock : clan.PrivacyType.GetIcon(), Palette.TextDiamond3, AccessIcon),
                new LocalizedText(hasJoinRequest ? Texts.Club_WaitingForCaptain : clan.PrivacyType.GetLabel(), TextStyle.Small, Palette.TextDiamond2) { Grow = 1 },
            ],
        });
        Subject = clan.Id;
        Place = Place.Top(height: EntryHeight);
        Children = [new Pennant(clan.GetPennant()), new Row { Place = Place.Fill(TextsAt, 0, Right, 0), Gap = Gap, Children = [texts, members] }];
    }

    protected override bool IsThing => true;

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));
}
