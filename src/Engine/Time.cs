namespace Zarn.Engine;

/// <summary>The clocks of the running stage. In tests all of them are moved by hand.</summary>
public static class Time
{
    /// <summary>Length of a fixed step, in seconds of game time.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>Longest step that game time and motion take at once, so that nothing jumps after a stall.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>Game time of this frame, in seconds.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real time of this frame, in seconds; never capped or scaled.</summary>
    public static float RealDelta { get; internal set; }

    /// <summary>Game time since the start, in seconds.</summary>
    public static double Game { get; internal set; }

    /// <summary>Real time since the start: monotonic, for everything that measures a duration.</summary>
    public static TimeSpan Real { get; internal set; }

    /// <summary>Real time for motion: capped like game time, but never scaled. In seconds.</summary>
    internal static double RealWithoutStalls { get; private set; }

    /// <summary>How fast game time runs: 1 in play, 0 only from the debug tools.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Number of the current frame.</summary>
    public static long Frame { get; internal set; }

    /// <summary>The device's clock.</summary>
    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;

    /// <summary>
    /// How long the machine has been on. It counts sleep, which timers don't, and nobody can set it: for what ends at a certain moment elsewhere.
    /// </summary>
    public static TimeSpan Uptime => Provider == TimeProvider.System ? Devices.Machine.Uptime : Provider.GetElapsedTime(0);

    /// <summary>For timers and delays away from the frames: <c>Task.Delay(delay, Time.Provider, token)</c> obeys a clock moved by hand.</summary>
    public static TimeProvider Provider { get; internal set; } = TimeProvider.System;

    /// <summary>
    /// For who waits until a certain moment and then looks at the clock. Timers leave out what is less than a millisecond, so that one would
    /// be there too early, and with nothing left to wait for go round and round.
    /// </summary>
    public static Task Pass(TimeSpan time, CancellationToken cancelled) => Task.Delay(TimeSpan.FromMilliseconds(Math.Ceiling(time.TotalMilliseconds)), Provider, cancelled);

    internal static void Advance(TimeSpan elapsed)
    {
        Frame++;
        Real += elapsed;
        RealDelta = (float)elapsed.TotalSeconds;
        Delta = Math.Min(RealDelta, LongestFrame) * Scale;
        Game += Delta;
        RealWithoutStalls += Math.Min(RealDelta, LongestFrame);
    }

    internal static void Reset()
    {
        (Delta, RealDelta, Game, Real, RealWithoutStalls, Scale, Frame) = (0, 0, 0, TimeSpan.Zero, 0, 1, 0);
        Provider = TimeProvider.System;
    }
}
