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

/// <summary>A player's client with all that it knows of clubs, and without the rest. As many as a test wants play on one league.</summary>
internal sealed class ClanMate : IDisposable
{
    private static readonly OnlineCall _rename = new(FeatureCode.Profile, FeatureProfileCode.UpdatePersona, LogCategory.PlayerProfile);

    private readonly Action<Func<bool>> _until;

    /// <param name="play">Where they play.</param>
    /// <param name="address">Where this one finds the league, if not at its own address.</param>
    /// <param name="add">Gives the client more to know.</param>
    public ClanMate(OnlinePlay play, Uri? address = null, Action<ClanMate, BasicManagers>? add = null)
        : this(address ?? play.League.Address, play.Connection, play.Until, add) { }

    /// <summary>Somebody whom the player of the real game meets.</summary>
    /// <param name="play">Where they meet.</param>
    /// <param name="name">How the others know them.</param>
    /// <param name="address">Where this one finds the league, if not at its own address.</param>
    /// <param name="add">Gives the client more to know.</param>
    /// <param name="device">Of somebody who was there before.</param>
    public ClanMate(Playthrough play, string name, Uri? address = null, Action<ClanMate, BasicManagers>? add = null, Guid? device = null)
        : this(address ?? play.Address, MakeConnection(), holds => play.Until(holds, $"{name} waits in vain"), add, device) =>
        Rename(name);

    private ClanMate(Uri league, NetworkConnection connection, Action<Func<bool>> until, Action<ClanMate, BasicManagers>? add = null, Guid? device = null)
    {
        _until = until;
        // What is kept on this machine belongs to whoever plays the real game on it.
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
        Wait(Online.OnGameplayStart([basics.Parameters], [basics.Clock]));
        Online.SetConfigFlag(OnlineRequiredConfig.All);
        Until(() => Clan.IsKnown);
    }

    public OnlineSDK Online { get; } = new();

    public IClanManager Clans { get; }

    public EventWeekend.ClaimList Claims { get; } = new();

    public Guid Id => Online.ProfileId;

    public OwnClan Clan => Clans.Clan.Value;

    /// <summary>Does something that the league doesn't refuse.</summary>
    public OwnClan Do(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> done = Wait(deed(Clans));
        Assert.True(done.IsSuccess, done.Error?.InFull);
        return done.Result;
    }

    /// <summary>Is known by another name from now on.</summary>
    public void Rename(string name) => Assert.True(Wait(Online.Send(Online.Services.Persona.UpdatePersona(name), _rename)).IsSuccess);

    /// <summary>Does something that can't be done, and reads why.</summary>
    public TextData Fail(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> refused = Wait(deed(Clans));
        Assert.True(refused is { Failed: true, End: null });
        return ErrorTexts.GetErrorCodeDescription(refused.Error!);
    }

    /// <summary>The next thing that a captain has done to this player.</summary>
    public ClanNews Hear()
    {
        Until(() => Clans.CustomNotifications.Value.Count > 0);
        return Assert.Single(Clans.FlushCustomNotifications());
    }

    /// <summary>How the player stands with clubs, as this client shows it.</summary>
    public string Tell() => Tell(new ClanStanding
    {
        Clan = Clan,
        Invitations = Clans.ProfilePendingInvitations.Value,
        OwnRequests = Clans.ProfilePendingJoinRequests.Value,
        Requests = Clans.ClanPendingJoinRequests.Value,
    });

    /// <summary>The same as the league has it.</summary>
    public async Task<string> Ask() => (await new ClanReader(Online).Read(CancellationToken.None)).Result is { } held ? Tell(held) : "";

    /// <summary>Lets frames pass until something holds.</summary>
    public void Until(Func<bool> holds) => _until(holds);

    public void Dispose() => Online.Shutdown();

    /// <summary>The player of the real game may lose theirs.</summary>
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
