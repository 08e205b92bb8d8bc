using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community.Feed;
using Zarn.Online;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Community.Posts;

/// <summary>Leads where posts lead, and tells the league that somebody has followed one.</summary>
/// <param name="services">What the community needs.</param>
/// <param name="club">The player's club on the tab.</param>
internal sealed class PostLinks(CommunityServices services, ClubMenuPanel club)
{
    public void Follow(CommunityItemData post)
    {
        string parameter = "";
        switch (post.LinkType)
        {
            case LinkType.KTZ:
                Browser.Open(post.LinkUrl);
                parameter = post.LinkUrl;
                break;
            case LinkType.ShowShopCardPanel:
                services.Ways.GoToShop(ShopPage.Cards);
                break;
            case LinkType.ShowShopBundlesPanel:
                services.Ways.GoToShop(ShopPage.Bundles);
                break;
            case LinkType.ShowShopResourcesPanel:
                services.Ways.GoToShop(ShopPage.Adrenaline);
                break;
            case LinkType.ShowShopFeaturedPanel:
                services.Ways.GoToShop(ShopPage.Featured);
                break;
            case LinkType.ShowShopCurrenciesPanel:
                services.Ways.GoToShop(ShopPage.Currencies);
                break;
            case LinkType.JoinAClub:
                Background.Observe(JoinAClub(post.ClanId));
                parameter = $"{post.ClanId}";
                break;
            case LinkType.ClubMenu when services.Clubs.Clans.Clan.Value.IsMember:
                club.OpenClub();
                break;
            case LinkType.ClubMenu:
                club.ToggleMenu();
                break;
            default:
                return;
        }
        services.Reports?.SendCommunityInteractionEvent(new NewsActionData($"{post.LinkType}", post.ItemId, post.Placement, parameter));
    }

    private async Task JoinAClub(Guid clanId)
    {
        OnlineAsyncResult<ClanBase> clan;
        using CancellationTokenSource left = CancellationTokenSource.CreateLinkedTokenSource(club.Gone);
        using (Waiting.Show(left.Cancel))
            clan = await services.Clubs.Clans.GetClanById(clanId, left.Token);
        // Nobody waits any more.
        if (left.IsCancellationRequested)
            return;
        if (clan.Failed)
            ErrorPopup.Show(clan.Error);
        else
            await Pages.Open(new ClubJoinClubDetails(services.Clubs, clan.Result), after: club);
    }
}
