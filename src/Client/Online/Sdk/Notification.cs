namespace Zarn.Online.Sdk;

/// <summary>A notice from the league: its type, by which subscribers choose, and its content, usually JSON.</summary>
public readonly record struct Notification(string Type, string Content);
