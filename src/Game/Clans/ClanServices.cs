using Zarn.Accounts;
using Zarn.Clans.Screens;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Clans;

/// <summary>What the screens of clubs need of the rest of the game.</summary>
public sealed record ClanServices
{
    public required IClanManager Clans { get; init; }

    /// <summary>The player's untaken rewards, among them those from the club's chest.</summary>
    public required IWaitingClaims Claims { get; init; }

    /// <summary>Takes rewards and shows them to the player, with the club that gives them.</summary>
    public required Func<IReadOnlyCollection<PlayerClaim>, Func<ChestGiver?>, Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>>> AcceptClaims { get; init; }

    /// <summary>Turns the items of a reward into prizes that can be shown.</summary>
    public required Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> FindPrizes { get; init; }

    /// <summary>Shows what a pack may contain.</summary>
    public required Action<StoreOffer> OpenPack { get; init; }

    /// <summary>Fetches the profiles of managers.</summary>
    public required Func<IReadOnlyCollection<Guid>, CancellationToken, Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>>> FindManagers { get; init; }

    /// <summary>Rises when a member of the club changes name or look.</summary>
    public ILive<int> Faces { get; init; } = new Live<int>(0);

    /// <summary>Finds a manager by name.</summary>
    public required Func<string, CancellationToken, Task<OnlineAsyncResult<Guid>>> FindManagerByName { get; init; }

    /// <summary>The player's own level, which is newer here than in their profile.</summary>
    public required Func<uint?> OwnLevel { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    /// <summary>Knows how soon the league's clock gets to a moment.</summary>
    public required Kickoffs Kickoffs { get; init; }

    public ClanWays Ways { get; init; } = new();

    public StorePages Stores { get; init; } = new();

    /// <summary>The toasts about requests to join. The page that lists the requests closes them.</summary>
    internal StandingToasts JoinRequests { get; } = new();

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static ClanServices Of(IClanManager clans, AccountsManagers accounts, IManagerLevelManager levels, ClaimServices claims, ClanWays ways, StorePages stores) => new()
    {
        Clans = clans,
        Claims = claims.Events.Claims,
        AcceptClaims = claims.Claims.AcceptClaims,
        FindPrizes = claims.Events.FindPrizes,
        OpenPack = claims.Events.Destinations.OpenPack,
        FindManagers = accounts.Profiles.RequestProfilesAsync,
        Faces = accounts.Profiles.Faces,
        FindManagerByName = accounts.Profiles.GetProfileIdFromNameAsync,
        OwnLevel = () => levels.Progression.Value?.CurrentLevel,
        Switches = claims.Events.Switches,
        Kickoffs = claims.Events.Kickoffs,
        Ways = ways,
        Stores = stores,
    };
}
