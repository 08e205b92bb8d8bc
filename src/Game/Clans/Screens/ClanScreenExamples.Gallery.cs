/*
 * Builds the services that the club screens need around a given ClanTown and a new EventWeekend.
 * Claims are kept by that weekend, profiles come from the town's static managers, and the ways
 * only call Signposts.Arrive. Each call has a weekend of its own, while the sample pack is shared.
 */
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Clans.Screens;

/// <summary>The services for the screens of clubs when there is no league.</summary>
internal static class ClanScreenExamples
{
    private static readonly StoreOffer _pack = new(new Offer { Type = OfferType.CardPack, Tags = [OfferTag.PackOffers, OfferTag.LeaguePack, OfferTag.Gold] }, static _ => null);

    public static ClanServices Services(ClanTown town, params IEnumerable<PlayerClaim> claims)
    {
        // The claims are given to the weekend before the services are built, so they are there
        // from the start.
        EventWeekend weekend = new();
        foreach (PlayerClaim claim in claims)
            weekend.Claims.Give(claim);
        return new()
        {
            Clans = town,
            Claims = weekend.Claims,
            AcceptClaims = async (wanted, _) =>
            {
                // Accepts the claims one after another, then answers with the wanted claims as a
                // new list.
                foreach (PlayerClaim claim in wanted)
                    await weekend.Claims.AcceptClaim(claim.ClaimId);
                return OnlineAsyncResult.Success<IReadOnlyList<PlayerClaim>>([.. wanted]);
            },
            FindPrizes = static items => [.. items.Select(static (item, index) => index switch
            {
                0 => new CurrencyPrize(CurrencyType.MainCurrency, item.Quantity),
                1 => (Prize)new PackPrize(_pack, 2),
                _ => new CurrencyPrize(CurrencyType.DustCurrency, item.Quantity),
            })],
            OpenPack = static pack => Signposts.Arrive(pack.Id),
            FindManagers = static (wanted, _) => Task.FromResult(OnlineAsyncResult.Success(ClanTown.Managers.SkipLast(1).Where(manager => wanted.Contains(manager.ProfileId)).ToDictionary(static manager => manager.ProfileId))),
            FindManagerByName = static (name, _) => Task.FromResult(ClanTown.Managers.FirstOrDefault(manager => manager.Name == name) is { } found
                ? OnlineAsyncResult.Success(found.ProfileId)
                : OnlineAsyncResult.Failure<Guid>(ClanTown.Refuse(Online.Errors.FeatureClanCode.GenericError))),
            OwnLevel = static () => 24,
            Switches = new ShopExample.Switches(FeatureSwitch.ClanV2, FeatureSwitch.ClubChestV2),
            Kickoffs = weekend.Services.Kickoffs,
            Ways = new ClanWays
            {
                GoToClan = static () => Signposts.Arrive(""),
                EnterCode = static () => Signposts.Arrive("", "EnterCode"),
                Invite = static () => Signposts.Arrive("", "Invite"),
                OpenNotificationMenu = static () => Signposts.Arrive("", "Newcomers"),
                DropClanMate = static () => Signposts.Arrive("", "DropClanMate"),
                CaptainAbdication = static leaves => Signposts.Arrive(leaves, "CaptainAbdication"),
                Newcomers = new ClanNewcomers(town),
            },
        };
    }
}
