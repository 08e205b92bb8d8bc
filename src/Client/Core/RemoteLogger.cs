namespace Zarn.Core;

/// <summary>Sends the log to the league, whatever its level and category.</summary>
public sealed class RemoteLogger(IRemoteLogClient client, Version version, string? versionExtra) : LoggerInterface(LogCapacity.Remote)
{
    // The league counts its levels from 1, which means none.
    private const int LevelOffset = 2;

    private readonly string _sandboxName = string.IsNullOrWhiteSpace(versionExtra) ? $"{version}" : $"{version}-{versionExtra}";

    public override bool Takes(LogLevel level, LogCapacity reach, LogCategory category) =>
        base.Takes(level, reach, category) && client.CanSend;

    public override void Write(LogCategory category, LogLevel level, string message) =>
        client.Send((int)level + LevelOffset, $"{category}", _sandboxName, message);
}
