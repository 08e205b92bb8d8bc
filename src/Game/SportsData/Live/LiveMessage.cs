namespace Zarn.SportsData.Live;

/// <summary>One message of the live channel. <paramref name="Latency"/>: its way from the league to here.</summary>
public sealed record LiveMessage(string Subject, LiveMessageType MessageType, string Content, TimeSpan Latency);
