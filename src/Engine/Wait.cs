using System.Runtime.CompilerServices;

namespace Zarn.Engine;

/// <summary>
/// What a routine or an await waits for: <c>yield return Wait.Frame</c> and <c>await Wait.Seconds(0.5f, Gone)</c> mean the
/// same moment. A wait shorter than a frame ends in the next one.
/// </summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, EndOfFrame, FixedStep, Game, Real, Condition, Routine }

    internal Kind What { get; private init; }
    internal double Due { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal Routine? Other { get; private init; }
    private CancellationToken Token { get; init; }

    /// <summary>The next frame, never the current one.</summary>
    public static Wait Frame => default;

    /// <summary>After layout and drawing of this frame.</summary>
    public static Wait EndOfFrame => new() { What = Kind.EndOfFrame };

    /// <summary>The next fixed step.</summary>
    public static Wait FixedStep => new() { What = Kind.FixedStep };

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(float seconds, CancellationToken token = default) =>
        new() { What = Kind.Game, Due = Time.Game + seconds, Token = token };

    /// <summary>Real time, whatever happens to game time.</summary>
    public static Wait RealTime(TimeSpan time, CancellationToken token = default) =>
        new() { What = Kind.Real, Due = Time.Real.TotalSeconds + time.TotalSeconds, Token = token };

    /// <summary>Until the condition holds; it is tested once per frame.</summary>
    public static Wait Until(Func<bool> condition, CancellationToken token = default) =>
        new() { What = Kind.Condition, Condition = condition, Token = token };

    /// <summary>Until another routine has ended or was stopped.</summary>
    public static Wait For(Routine routine) => new() { What = Kind.Routine, Other = routine };

    /// <summary>The same wait, given up with an <see cref="OperationCanceledException"/> when the token fires.</summary>
    public Wait Or(CancellationToken token) =>
        new() { What = What, Due = Due, Condition = Condition, Other = Other, Token = token };

    /// <summary>Goes on on the main thread.</summary>
    public Awaiter GetAwaiter() => new(this);

    internal bool IsOver => What switch
    {
        Kind.Game => Time.Game >= Due,
        Kind.Real => Time.Real.TotalSeconds >= Due,
        Kind.Condition => Condition!(),
        Kind.Routine => !Other!.IsRunning,
        _ => true,
    };

    /// <summary>Joins an await to the routines of the frame.</summary>
    public readonly struct Awaiter(Wait wait) : ICriticalNotifyCompletion
    {
        /// <summary>Only one that was given up before it began: every other lasts into another part of the frame at least.</summary>
        public bool IsCompleted => wait.Token.IsCancellationRequested;

        /// <summary>Throws when the wait was given up.</summary>
        public void GetResult() => wait.Token.ThrowIfCancellationRequested();

        public void OnCompleted(Action continuation) => Stage.Current.Routines.Await(wait, continuation, wait.Token);

        public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    }
}
