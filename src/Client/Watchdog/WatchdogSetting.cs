namespace Zarn.Watchdog;

/// <summary>Whether the watchdog runs, and its time limits.</summary>
public sealed record WatchdogSetting
{
    public bool Enable { get; init; }

    /// <summary>An operation that takes more milliseconds than this counts as frozen.</summary>
    public int FreezableTimeThresholdMs { get; init; } = 60_000;

    /// <summary>Milliseconds between two checks.</summary>
    public int CooldownBetweenCheck { get; init; } = 10_000;

    /// <summary>Milliseconds for sending the report, before the program is ended.</summary>
    public int TimeToSendReportMs { get; init; } = 10_000;
}
