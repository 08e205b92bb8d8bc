/*
 * Makes one gallery picture, a currency header whose bell holds club invitations, and opens the
 * bell by pressing a button.
 */
using Zarn.Gallery;
using Zarn.Results.Notifications;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Clans;

internal sealed class ClubInvitationPictures : IPictures
{
    /// <summary>
    /// Takes the last icon button for the bell, which relies on Header adding the bell after
    /// everything else.
    /// </summary>
    public IEnumerable<Picture> All => [new("clubs-invitations", Header) { Then = static (_, header) => header.FindAll<IconButton>().Last().Press!(), AlsoLight = true }];

    private static CurrencyDisplay Header()
    {
        ClubTown town = new();
        foreach (ClanData club in ClubTown.Others.Take(5))
            town.Invite(club);
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        CurrencyDisplay header = new(purse, new Signposts());
        header.Add(new NotificationBell(new NotificationManager(Guid.NewGuid(), new ClubInvitationNotificationHandler(town))));
        return header;
    }
}
