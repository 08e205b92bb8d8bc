using Zarn.Clans;
using Zarn.EventScreens;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Game.Tests.Clans;

/// <summary>A player's client with all that it knows of clubs, and without the rest. As many as a test wants play on one league.</summary>
internal sealed class ClubMate : IDisposable
{
    private readonly OnlinePlay _play;

    public ClubMate(OnlinePlay play)
    {
        _play = play;
        BasicManagers basics = Online.Prepare(new OnlineSettings(play.League.Address, play.Connection, new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" })));
        Clans = Online.Add(new ClanManager(Online, basics.Errands, basics.Clock, basics.Switches, basics.Notices, basics.Cache, basics.Entities, Claims));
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

    public void Dispose() => Online.Shutdown();
}
