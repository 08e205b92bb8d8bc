namespace Zarn.Online.Sdk;

/// <summary>
/// One player's way to the services platform: the session and, by area, the operations. Asking an area gives a request,
/// which the online facade sends.
/// </summary>
public sealed partial class ServicesClient
{
    public ServicesClient()
    {
        Ads = new AdsClient(this);
        Battlepass = new BattlepassClient(this);
        Entity = new EntityClient(this);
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

    public AdsClient Ads { get; }

    public BattlepassClient Battlepass { get; }

    public EntityClient Entity { get; }

    public GroupsClient Groups { get; }

    public GroupsInvitationsClient GroupsInvitations { get; }

    public LeaderboardClient Leaderboard { get; }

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

    /// <summary>The open session; absent before sign-in and after signing out.</summary>
    public Session? Session { get; private set; }

    /// <summary>The space that the player plays in; empty without a session.</summary>
    public Guid SpaceId => Session?.SpaceId ?? Guid.Empty;

    /// <summary>The player; empty without a session.</summary>
    public Guid ProfileId => Session?.ProfileId ?? Guid.Empty;

    internal void UpdateParameters(Dictionary<string, ParametersGroupInfo> groups)
    {
        if (Session is { } session)
            Session = session with { ParametersGroups = groups };
    }
}
