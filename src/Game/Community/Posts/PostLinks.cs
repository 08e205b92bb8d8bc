/*
 * Turns a press on a post into the action of its link: a web page, a shop page or a club. Follow
 * starts the action and then reports it, adding the address or club id where a kind of link has
 * several targets. Joining a club goes on in the background, so the report doesn't wait for the
 * club's data.
 */
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community.Feed;
using Zarn.Online;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Community.Posts;

/// <summary>Follows the links of posts, and reports that to the league.</summary>
/// <param name="services">What the community needs.</param>
/// <param name="clanPage">The player's club on the tab.</param>
internal sealed class PostLinks(CommunityServices services, ClanMenuPanel clanPage)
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
                // For a player without a club the left side is null, which equals no id, so the
                // club of the post is loaded.
                if (services.ClanServices.Clans.Clan.Value.Clan?.Id == post.ClanId)
                    clanPage.OpenClan();
                else
                    Background.Observe(JoinAClan(post.ClanId));
                parameter = $"{post.ClanId}";
                break;
            // Must stand before the plain ClubMenu case, which takes the players who are in no
            // club.
            case LinkType.ClubMenu when services.ClanServices.Clans.Clan.Value.IsMember:
                clanPage.OpenClan();
                break;
            case LinkType.ClubMenu:
                clanPage.ToggleMenu();
                break;
            // Returns instead of breaking, so a post without a known link isn't reported.
            default:
                return;
        }
        services.Reports?.SendCommunityInteractionEvent(new NewsActionData($"{post.LinkType}", post.ItemId, post.Placement, parameter));
    }

    /// <summary>
    /// Loads the club and opens its details. Both the wait's cancel and the end of clanPage cancel
    /// the token, and then neither a page nor an error appears.
    /// </summary>
    private async Task JoinAClan(Guid clanId)
    {
        OnlineAsyncResult<ClanBase> clan;
        using CancellationTokenSource left = CancellationTokenSource.CreateLinkedTokenSource(clanPage.Gone);
        using (Waiting.Show(left.Cancel))
            clan = await services.ClanServices.Clans.GetClanById(clanId, left.Token);
        // The player has cancelled the wait.
        if (left.IsCancellationRequested)
            return;
        if (clan.Failed)
            ErrorPopup.Show(clan.Error);
        else
            await Pages.Open(new ClanDetails(services.ClanServices, clan.Result), after: clanPage);
    }
}
