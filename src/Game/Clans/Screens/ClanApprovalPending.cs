/*
 * Lays out one row with the club's pennant, its name over a waiting text, and a button that
 * withdraws the request. The button's errand isn't awaited here; the button is tied to OnTheirWay
 * by the club's id.
 */
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>The club that the player has asked to join, while its captain hasn't answered.</summary>
internal sealed class ClanApprovalPending : Row
{
    /// <summary>
    /// The pennant has to fit into the row: 112 - 88 leaves 24.
    /// </summary>
    private const float RowHeight = 112, PennantHeight = 88, TextGap = 22;

    public ClanApprovalPending(ClanServices services, ClanBase clan)
    {
        Place = Place.Top(height: RowHeight);
        Gap = 28;
        Children =
        [
            new Pennant(clan.GetPennant(), PennantHeight),
            new Column
            {
                Gap = TextGap,
                Grow = 1,
                Children = [new LocalizedText(TextData.Literal(clan.Name), TextStyle.Lead), new LocalizedText(Texts.Club_WaitingForCaptain, TextStyle.Small, Palette.TextDiamond3)],
            },
            new Button(Texts.Club_Withdraw, size: ButtonSize.Small) { Press = () => Forget(ClanDeeds.Carry(services.Clans.CancelJoinRequest(clan.Id))) }.WaitFor(services.Clans.OnTheirWay, clan.Id),
        ];
    }
}
