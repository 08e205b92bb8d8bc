/*
 * Ties the area clients of one player together: each is built with this object and can reach the
 * shared session, space and idleness through it. The area clients build requests, and
 * ServicesRequest turns the answers into results. Open stores a session and starts a
 * SessionKeeper, which renews the ticket, polls for notices and sends signals until Close or
 * another Open cancels it.
 */
using Zarn.Online.Http;

namespace Zarn.Online.Sdk;

/// <summary>
/// A player's access to the services platform: the session, and the requests of each area. The requests are sent by
/// <see cref="OnlineSDK"/>.
/// </summary>
public sealed partial class ServicesClient : IDisposable
{
    /// <summary>
    /// Send uses it for requests outside the game's queue, and its clock decides whether the ticket
    /// has expired.
    /// </summary>
    private readonly ZarnHttpClient _http;

    /// <param name="address">The address of the services.</param>
    /// <param name="http">Sends the requests that the client makes by itself.</param>
    /// <param name="mobileUsers">The users of this device.</param>
    internal ServicesClient(string address, ZarnHttpClient http, MobileUsersStorage mobileUsers)
    {
        // These come before the area clients, whose constructors receive this object half built:
        // while Ads is created, Events is still null.
        Address = address;
        _http = http;
        MobileUsers = mobileUsers;
        Ads = new AdsClient(this);
        Authentication = new AuthenticationClient(this);
        Battlepass = new BattlepassClient(this);
        Entity = new EntityClient(this);
        Events = new EventClient(this);
        Facade = new FacadeClient(this);
        Groups = new GroupsClient(this);
        GroupsInvitations = new GroupsInvitationsClient(this);
        Leaderboard = new LeaderboardClient(this);
        News = new NewsClient(this);
        Parameters = new ParametersClient(this);
        Persona = new PersonaClient(this);
        PlayerInventory = new PlayerInventoryClient(this);
        PlayerNotification = new PlayerNotificationClient(this);
        PlayerPrivileges = new PlayerPrivilegesClient(this);
        PlayerReports = new PlayerReportsClient(this);
        PrimaryStore = new PrimaryStoreClient(this);
        Profile = new ProfileClient(this);
        User = new UserClient(this);
        VelmoraConnect = new VelmoraConnectClient(this);
    }

    internal string Address { get; }

    /// <summary>
    /// Poll reports its length to the league, and its Return token cuts a waiting poll short when
    /// the player comes back.
    /// </summary>
    internal Idleness Idleness { get; } = new();

    public AdsClient Ads { get; }

    internal AuthenticationClient Authentication { get; }

    public BattlepassClient Battlepass { get; }

    public EntityClient Entity { get; }

    /// <summary>
    /// SessionKeeper takes its batches from here, and Dispose keeps the unsent events for later if
    /// a session is open.
    /// </summary>
    public EventClient Events { get; }

    /// <summary>Opens and ends sessions.</summary>
    public FacadeClient Facade { get; }

    public GroupsClient Groups { get; }

    public GroupsInvitationsClient GroupsInvitations { get; }

    public LeaderboardClient Leaderboard { get; }

    public MobileUsersStorage MobileUsers { get; }

    public NewsClient News { get; }

    public ParametersClient Parameters { get; }

    public PersonaClient Persona { get; }

    public PlayerInventoryClient PlayerInventory { get; }

    public PlayerNotificationClient PlayerNotification { get; }

    public PlayerPrivilegesClient PlayerPrivileges { get; }

    public PlayerReportsClient PlayerReports { get; }

    public PrimaryStoreClient PrimaryStore { get; }

    public ProfileClient Profile { get; }

    public UserClient User { get; }

    public VelmoraConnectClient VelmoraConnect { get; }
}
