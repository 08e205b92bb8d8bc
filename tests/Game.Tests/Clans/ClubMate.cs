using Zarn.Clans;
using Zarn.EventScreens;
using Zarn.Game.Tests.Online;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Game.Tests.Clans;

/// <summary>A player's client with all that it knows of clubs, and without the rest. As many as a test wants play on one league.</summary>
internal sealed class ClubMate : IDisposable
{
    private readonly OnlinePlay _play;

    /// <param name="play">Where they play.</param>
    /// <param name="address">Where this one finds the league, if not at its own address.</param>
    /// <param name="add">Gives the client more to know.</param>
    public ClubMate(OnlinePlay play, Uri? address = null, Action<ClubMate, BasicManagers>? add = null)
    {
        _play = play;
        BasicManagers basics = Online.Prepare(new OnlineSettings(address ?? play.League.Address, play.Connection, new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" })));
        Clans = Online.Add(new ClanManager(Online, basics.Errands, basics.Clock, basics.Switches, basics.Notices, basics.Cache, basics.Entities, Claims));
        add?.Invoke(this, basics);
        Online.Initialize();
        play.Wait(Online.PostInitialize());
        OnlineQueuedAsyncResult<Session> opened = play.Wait(Online.RegisterAsyncRequest(Online.Services.Facade.CreateSession(new PlayerCredentials(Guid.NewGuid()))));
        Assert.True(opened.IsSuccess, $"{opened.Error}");
        Online.PostLogin();
        play.Wait(Online.OnGameplayStart([basics.Parameters], [basics.Clock]));
        Online.SetConfigFlag(OnlineRequiredConfig.All);
        play.Until(() => Clans.Clan.Value.IsKnown);
    }

    public OnlineSDK Online { get; } = new();

    public IClanManager Clans { get; }

    public EventWeekend.ClaimList Claims { get; } = new();

    public Guid Id => Online.ProfileId;

    public OwnClan Clan => Clans.Clan.Value;

    /// <summary>Does something that the league doesn't refuse.</summary>
    public OwnClan Do(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> done = _play.Wait(deed(Clans));
        Assert.True(done.IsSuccess, done.Error?.InFull);
        return done.Result;
    }

    /// <summary>Does something that can't be done, and reads why.</summary>
    public TextData Fail(Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> refused = _play.Wait(deed(Clans));
        Assert.True(refused is { Failed: true, End: null });
        return ErrorTexts.GetErrorCodeDescription(refused.Error!);
    }

    /// <summary>The next thing that a captain has done to this player.</summary>
    public ClanNews Hear()
    {
        _play.Until(() => Clans.CustomNotifications.Value.Count > 0);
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

    public void Dispose() => Online.Shutdown();

    private static string Tell(ClanStanding standing) => $"{standing.Clan.Clan}\n{Join(standing.Clan.Clan?.Members)}\n{Join(standing.Invitations)}\n{Join(standing.OwnRequests)}\n{Join(standing.Requests)}";

    private static string Join<T>(IEnumerable<T>? all) => string.Join(", ", all ?? []);
}
