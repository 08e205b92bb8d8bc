using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Who is signed in.</summary>
internal interface ISessions
{
    /// <summary>The session of a ticket that is still good.</summary>
    Session? Find(Db db, string ticket);

    /// <summary>How to refuse a ticket that isn't good.</summary>
    Refusal WhyEnded(Db db, string? ticket);

    /// <summary>Players with a valid ticket: those whom the season waits for.</summary>
    List<Guid> SignedIn(Db db);

    /// <summary>Ends a session that has heard that it was taken over.</summary>
    void EndOusted(Db db, Guid id);
}

/// <summary>A player who is signed in on one device, until <paramref name="Ends"/> in real time.</summary>
internal sealed record Session(Guid SessionId, Guid ProfileId, DateTime Ends);
