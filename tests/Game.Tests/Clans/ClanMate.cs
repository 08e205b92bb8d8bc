using Zarn.App;
using Zarn.Clans;
using Zarn.Connectivity;
using Zarn.EventScreens;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Game.Tests.Clans;

/// <summary>A player's client with only the managers that clubs need. A test can have many of them in one league.</summary>
internal sealed class ClanMate : IDisposable
{
    private static readonly OnlineCall _rename = new(FeatureCode.Profile, FeatureProfileCode.UpdatePersona, LogCategory.PlayerProfile);

    private readonly Action<Func<bool>> _until;

    /// <param name="play">The league and its clock.</param>
    /// <param name="address">The address of the league for this client, if it isn't the usual one.</param>
    /// <param name="add">Adds more managers.</param>
    public ClanMate(OnlinePlay play, Uri? address = null, Action<ClanMate, BasicManagers>? add = null)
        : this(address ?? play.League.Address, play.Connection, play.Until, add) { }

    /// <summary>Another player, whom the player of the real game meets.</summary>
    /// <param name="play">The real game.</param>
    /// <param name="name">The other player's name.</param>
    /// <param name="address">The address of the league for this client, if it isn't the usual one.</param>
    /// <param name="add">Adds more managers.</param>
    /// <param name="device">The device of an existing player; null for a new one.</param>
    public ClanMate(Playthrough play, string name, Uri? address = null, Action<ClanMate, BasicManagers>? add = null, Guid? device = null)
        : this(address ?? play.Address, MakeConnection(), holds => play.Until(holds, $"{name} waits in vain"), add, device) =>
        Rename(name);

    private ClanMate(Uri league, NetworkConnection connection, Action<Func<bool>> until, Action<ClanMate, BasicManagers>? add = null, Guid? device = null)
    {
        _until = until;
        // The files on this machine belong to the player of the real game.
        Func<PlayerSpace>? player = LiteLocalStorageManager.CurrentPlayer;
        BasicManagers basics = Online.Prepare(new OnlineSettings(league, connection, new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" })));
        Clans = Online.Add(new ClanManager(Online, basics.Errands, basics.Clock, basics.Switches, basics.Notices, basics.Cache, basics.Entities, Claims));
        add?.Invoke(this, basics);
        LiteLocalStorageManager.CurrentPlayer = player;
        Online.Initialize();
        Wait(Online.PostInitialize());
        OnlineQueuedAsyncResult<Session> opened = Wait(Online.RegisterAsyncRequest(Online.Services.Facade.CreateSession(new PlayerCredentials(device ?? Guid.NewGuid()))));
        Assert.True(opened.IsSuccess, $"{opened.Error}");
        Online.PostLogin();
        Wait(Online.OnGameplayStart());
        Wait(Online.Start(basics.Clock));
        Online.SetConfigFlag(OnlineRequiredConfig.All);
        Until(() => Online.State == EOnlineSDKState.Ready);
        Wait(Online.MenuOpened(CancellationToken.None));
        Until(() => Clan.IsKnown);
    }

    public OnlineSDK Online { get; } = new();

    public IClanManager Clans { get; }

    public EventWeekend.ClaimList Claims { get; } = new();

    public Guid Id => Online.ProfileId;

    public OwnClan Clan => Clans.Clan.Value;

    /// <summary>Carries out an action that must succeed.</summary>
    public OwnClan Do(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> done = Wait(deed(Clans));
        Assert.True(done.IsSuccess, done.Error?.InFull);
        return done.Result;
    }

    /// <summary>Changes the player's name.</summary>
    public void Rename(string name) => Assert.True(Wait(Online.Send(Online.Services.Persona.UpdatePersona(name), _rename)).IsSuccess);

    /// <summary>Carries out an action that must fail, and returns the reason.</summary>
    public TextData Fail(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> refused = Wait(deed(Clans));
        Assert.True(refused is { Failed: true, End: null });
        return ErrorTexts.GetErrorCodeDescription(refused.Error!);
    }

    /// <summary>The next notice about a captain's decision on this player.</summary>
    public ClanNews Hear()
    {
        Until(() => Clans.CustomNotifications.Value.Count > 0);
        return Assert.Single(Clans.FlushCustomNotifications());
    }

    /// <summary>The clubs, invitations and requests that this client knows, as a text.</summary>
    public string Tell() => Tell(new ClanStanding
    {
        Clan = Clan,
        Invitations = Clans.ProfilePendingInvitations.Value,
        OwnRequests = Clans.ProfilePendingJoinRequests.Value,
        Requests = Clans.ClanPendingJoinRequests.Value,
    });

    /// <summary>The same as the league has it.</summary>
    public async Task<string> Ask() => (await new ClanReader(Online).Read(CancellationToken.None)).Result is { } held ? Tell(held) : "";

    /// <summary>Lets frames pass until a condition is met.</summary>
    public void Until(Func<bool> holds) => _until(holds);

    public void Dispose() => Online.Shutdown();

    /// <summary>A connection of its own, because the player of the real game may lose theirs.</summary>
    private static NetworkConnection MakeConnection()
    {
        NetworkConnection connection = new();
        connection.Determine(ConnectivityStatus.ConnectedAndOnline);
        return connection;
    }

    private T Wait<T>(Task<T> question)
    {
        Wait((Task)question);
        return question.GetAwaiter().GetResult();
    }

    private void Wait(Task work) => Until(() => work.IsCompleted);

    private static string Tell(ClanStanding standing) => $"{standing.Clan.Clan}\n{Join(standing.Clan.Clan?.Members)}\n{Join(standing.Invitations)}\n{Join(standing.OwnRequests)}\n{Join(standing.Requests)}";

    private static string Join<T>(IEnumerable<T>? all) => string.Join(", ", all ?? []);
}
