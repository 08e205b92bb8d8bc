namespace Zarn.Engine;

/// <summary>The clocks of the running stage. In tests all of them are moved by hand.</summary>
public static class Time
{
    /// <summary>Length of a fixed step, in seconds of game time.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>The most that game time and motions advance in one frame, so that nothing jumps after a stall.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>How much game time has passed since the last frame, in seconds.</summary>
    public static float Delta { get; internal set; }

    /// <summary>How much real time has passed since the last frame, in seconds; never capped or scaled.</summary>
    public static float RealDelta { get; internal set; }

    /// <summary>Game time since the start, in seconds.</summary>
    public static double Game { get; internal set; }

    /// <summary>Real time since the start, for measuring durations. Setting the machine's clock doesn't change it.</summary>
    public static TimeSpan Real { get; internal set; }

    /// <summary>Real time for motions, in seconds: capped like game time, but never scaled.</summary>
    internal static double RealWithoutStalls { get; private set; }

    /// <summary>The speed of game time: 1 in play. Only debug tools set it to 0.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Number of the current frame.</summary>
    public static long Frame { get; internal set; }

    /// <summary>The time of the machine's clock.</summary>
    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;

    /// <summary>
    /// How long the machine has been on. Unlike timers it includes sleep, and setting the clock doesn't change it. For deadlines that
    /// the league sets.
    /// </summary>
    public static TimeSpan Uptime => Provider == TimeProvider.System ? Devices.Machine.Uptime : Provider.GetElapsedTime(0);

    /// <summary>
    /// The clock for timers and delays outside of frames, as in <c>Task.Delay(delay, Time.Provider, token)</c>. In tests it is moved by
    /// hand.
    /// </summary>
    public static TimeProvider Provider { get; internal set; } = TimeProvider.System;

    /// <summary>
    /// Waits for a time, rounded up to whole milliseconds. Timers round down, so code that waits for a moment would wake up too early,
    /// and then again and again.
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
