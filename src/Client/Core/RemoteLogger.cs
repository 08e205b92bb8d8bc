namespace Zarn.Core;

/// <summary>Sends messages to the league's log, at all levels and in all categories.</summary>
public sealed class RemoteLogger(IRemoteLogClient client, Version version, string? versionExtra) : LoggerInterface(LogCapacity.Remote)
{
    // The league's levels begin with "none", and so are higher by two.
    private const int LevelOffset = 2;

    private readonly string _sandboxName = string.IsNullOrWhiteSpace(versionExtra) ? $"{version}" : $"{version}-{versionExtra}";

    public override bool Takes(LogLevel level, LogCapacity reach, LogCategory category) =>
        base.Takes(level, reach, category) && client.CanSend;

    public override void Write(LogCategory category, LogLevel level, string message) =>
        client.Send((int)level + LevelOffset, $"{category}", _sandboxName, message);
}
