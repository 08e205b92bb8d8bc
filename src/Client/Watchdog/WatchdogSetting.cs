namespace Zarn.Watchdog;

/// <summary>Whether the watchdog runs, and how patient it is.</summary>
public sealed record WatchdogSetting
{
    public bool Enable { get; init; }

    /// <summary>An operation that stays open longer than this many milliseconds is frozen.</summary>
    public int FreezableTimeThresholdMs { get; init; } = 60_000;

    /// <summary>Milliseconds between two looks at what is open.</summary>
    public int CooldownBetweenCheck { get; init; } = 10_000;

    /// <summary>Milliseconds that the report of a freeze has to get away before the program ends.</summary>
    public int TimeToSendReportMs { get; init; } = 10_000;
}
