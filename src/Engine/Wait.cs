using System.Runtime.CompilerServices;

namespace Zarn.Engine;

/// <summary>
/// Something that a routine or an await waits for. <c>yield return Wait.Frame</c> and <c>await Wait.Seconds(0.5f, Gone)</c> continue at
/// the same point of a frame. A wait that is shorter than a frame ends in the next one.
/// </summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, EndOfFrame, FixedStep, Game, Real, Condition, Routine }

    internal Kind What { get; private init; }
    internal double Due { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal Routine? Other { get; private init; }
    private CancellationToken Token { get; init; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Until this frame has been laid out and drawn.</summary>
    public static Wait EndOfFrame => new() { What = Kind.EndOfFrame };

    /// <summary>Until the next fixed step.</summary>
    public static Wait FixedStep => new() { What = Kind.FixedStep };

    /// <summary>For some seconds of game time.</summary>
    public static Wait Seconds(float seconds, CancellationToken token = default) =>
        new() { What = Kind.Game, Due = Time.Game + seconds, Token = token };

    /// <summary>For some real time, which doesn't depend on game time.</summary>
    public static Wait RealTime(TimeSpan time, CancellationToken token = default) =>
        new() { What = Kind.Real, Due = Time.Real.TotalSeconds + time.TotalSeconds, Token = token };

    /// <summary>Until the condition is true. It is tested once per frame.</summary>
    public static Wait Until(Func<bool> condition, CancellationToken token = default) =>
        new() { What = Kind.Condition, Condition = condition, Token = token };

    /// <summary>Until another routine has ended or been stopped.</summary>
    public static Wait For(Routine routine) => new() { What = Kind.Routine, Other = routine };

    /// <summary>The same wait, but when the token is cancelled, it ends with an <see cref="OperationCanceledException"/>.</summary>
    public Wait Or(CancellationToken token) =>
        new() { What = What, Due = Due, Condition = Condition, Other = Other, Token = token };

    /// <summary>Makes the wait awaitable. The code continues on the main thread.</summary>
    public Awaiter GetAwaiter() => new(this);

    internal bool IsOver => What switch
    {
        Kind.Game => Time.Game >= Due,
        Kind.Real => Time.Real.TotalSeconds >= Due,
        Kind.Condition => Condition!(),
        Kind.Routine => !Other!.IsRunning,
        _ => true,
    };

    /// <summary>Continues an await at the right point of a frame.</summary>
    public readonly struct Awaiter(Wait wait) : ICriticalNotifyCompletion
    {
        /// <summary>True only when it was cancelled before it began. All others end at a later point of the frame, or in another one.</summary>
        public bool IsCompleted => wait.Token.IsCancellationRequested;

        /// <summary>Throws when the wait was cancelled.</summary>
        public void GetResult() => wait.Token.ThrowIfCancellationRequested();

        public void OnCompleted(Action continuation) => Stage.Current.Routines.Await(wait, continuation, wait.Token);

        public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    }
}
