namespace Zarn.League.Accounts;

/// <summary>A player who is signed in on one device, until <paramref name="Ends"/> in real time.</summary>
internal sealed record Session(Guid SessionId, Guid ProfileId, DateTime Ends);
