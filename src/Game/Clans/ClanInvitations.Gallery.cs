/*
 * Shows the header with its notification bell pressed open, fed by up to five clubs that invite
 * the player in a ClanTown; the press goes to the last IconButton found, so the bell is added
 * after the header is built.
 */
using Zarn.Gallery;
using Zarn.Results.Notifications;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Clans;

internal sealed class ClanInvitationPictures : IPictures
{
    public IEnumerable<Picture> All => [new("clubs-invitations", Header) { Then = static (_, header) => header.FindAll<IconButton>().Last().Press!(), AlsoLight = true }];

    private static CurrencyDisplay Header()
    {
        ClanTown town = new();
        foreach (ClanData clan in ClanTown.Others.Take(5))
            town.Invite(clan);
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        CurrencyDisplay header = new(purse, new Signposts());
        header.Add(new NotificationBell(new Bell(Guid.NewGuid(), new ClanInvitationNotificationHandler(town))));
        return header;
    }
}
