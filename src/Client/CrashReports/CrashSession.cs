namespace Zarn.CrashReports;

/// <summary>Who played where when it happened.</summary>
public sealed record CrashSession(string Environment, string SessionId, string SpaceId, string AppId, string ProfileId, string UserId, DateTime StartTime);
