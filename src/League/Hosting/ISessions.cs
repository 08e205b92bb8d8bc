using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Knows the players who are signed in.</summary>
internal interface ISessions
{
    /// <summary>The session of a ticket, or null when the ticket isn't valid.</summary>
    Session? Find(Db db, string ticket);

    /// <summary>The refusal that fits a ticket that isn't valid.</summary>
    Refusal WhyEnded(Db db, string? ticket);

    /// <summary>All players with a valid ticket, also those who have left their games open and are away.</summary>
    List<Guid> SignedIn(Db db);

    /// <summary>Ends a session once its client has been told that another device has taken it over.</summary>
    void EndOusted(Db db, Guid id);
}

/// <summary>A player's sign-in on one device. It lasts until <paramref name="Ends"/>, in real time.</summary>
internal sealed record Session(Guid SessionId, Guid ProfileId, DateTime Ends);
