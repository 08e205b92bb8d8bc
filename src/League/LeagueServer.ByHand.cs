using Zarn.League.Chests;
using Zarn.League.Conduct;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Live;
using Zarn.League.Notifications;
using Zarn.League.Pacing;
using Zarn.League.Parameters;
using Zarn.League.Purchases;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.Testing;
using Zarn.League.World;

namespace Zarn.League;

// What the program that runs the league, or a test, can make it do.
public sealed partial class LeagueServer
{
    /// <summary>Spoils answers for tests. Does nothing until a test asks for it.</summary>
    public Disturbances Disturbances => Service<Disturbances>();

    /// <summary>League time.</summary>
    public DateTime Now => Service<LeagueClock>().Now;

    /// <summary>Sets league time, as the league itself does when the next game is far away.</summary>
    public Task Jump(DateTime leagueTime) =>
        Service<Database>().Write(db => Service<Announcements>().Jump(db, leagueTime));

    /// <summary>Ends when everything has happened that is due by now: games, results, rewards. For tests that move the clock.</summary>
    public async Task CatchUp()
    {
        await Service<SeasonRunner>().UpToDate();
        // While a test's clock stands still, a game would be opening for ever.
        await Service<DueEnds>().RankRivals();
        await Service<LiveFeed>().Publish();
    }

    /// <summary>Has the league catch up until this has ended: who asks about the season waits for it. For tests.</summary>
    public Task CatchUp(Task until) => Service<SeasonRunner>().Occupy(until);

    /// <summary>Takes over a game that hasn't kicked off, so that a test plays it line by line.</summary>
    public Task<GameScript> Script(string gameKey) => GameScript.Begin(Service<Database>(), Service<LeagueSeason>(), Service<SeasonRunner>(), Service<LeagueClock>(), gameKey);

    /// <summary>Closes the league for maintenance, or opens it again. Players who are signed in are told at once.</summary>
    public Task Close(bool isClosed)
    {
        // A client that hasn't signed in compares this with its own clock, and league time may be ahead of that.
        LeagueClock clock = Service<LeagueClock>();
        DateTime since = clock.Now < clock.RealNow ? clock.Now : clock.RealNow;
        Service<ParameterGroups>().ClosedSince = isClosed ? since : null;
        return TellParametersChanged();
    }

    /// <summary>Turns away versions of the game that are older than this one.</summary>
    public Task RequireVersion(string leastVersion)
    {
        Service<ParameterGroups>().LeastVersion = leastVersion;
        return TellParametersChanged();
    }

    /// <summary>Sends a notice to a player, with type and content as they stand on the wire.</summary>
    public Task Notify(Guid profile, string listener, string type, string content) =>
        Service<Database>().Write(db => Service<Notices>().Push(db, profile, listener, type, content));

    /// <summary>Adds points to the chest of the player's club, as if the player had scored them this week.</summary>
    public Task FillChest(Guid profile, decimal points) =>
        Service<Database>().Write(db => Service<ChestBook>().Add(db, Service<LeagueSeason>().Week, [(profile, points)]));

    /// <summary>Gives a player items for free: one copy each time an item is named.</summary>
    public Task Give(Guid profile, IEnumerable<Guid> items) => Service<Database>().Write(db =>
        Service<Inventory>().Give(db, profile, [.. items.GroupBy(item => item).Select(item => new ItemAmount(item.Key, item.Count()))]));

    /// <summary>Gives a player as much play money as anybody can have.</summary>
    public Task FillPurse(Guid profile) => Service<Database>().Write(db => Purse.Fill(db, profile));

    /// <summary>
    /// Takes privileges from a player, for a while or for good; without any privileges it is a warning. Returns the sanction's id.
    /// </summary>
    public async Task<Guid> Punish(Guid profile, string behavior, string description, TimeSpan? duration, params Guid[] privileges)
    {
        var sanction = new Sanction(Guid.NewGuid(), behavior, description, privileges, Now, Now + duration);
        await Service<Database>().Write(db => Service<SanctionBook>().Impose(db, profile, sanction));
        return sanction.SanctionId;
    }

    /// <summary>Takes a sanction back.</summary>
    public Task Forgive(Guid profile, Guid sanction) =>
        Service<Database>().Write(db => Service<SanctionBook>().Lift(db, profile, sanction));

    private Task TellParametersChanged() => Service<Database>().Write(db => Service<Announcements>().ParametersChanged(db));
}
