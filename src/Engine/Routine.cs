namespace Zarn.Engine;

/// <summary>A function that runs in steps and belongs to a component. It ends when the component's element is hidden or destroyed.</summary>
public sealed class Routine
{
    private readonly Component _owner;
    private IEnumerator<Wait>? _steps;

    internal Routine(Component owner, IEnumerator<Wait> steps) => (_owner, _steps) = (owner, steps);

    /// <summary>False once it has ended, failed or been stopped.</summary>
    public bool IsRunning => _steps is not null;

    internal Wait Waiting { get; private set; }

    /// <summary>The frame in which the current wait began. A wait for the next frame can't end in it.</summary>
    internal long Since { get; private set; }

    /// <summary>Ends it at its current step.</summary>
    public void Stop()
    {
        IEnumerator<Wait>? steps = _steps;
        if (steps is null)
            return;
        _steps = null;
        _owner.Forget(this);
        try { steps.Dispose(); }
        catch (NotSupportedException) { /* it stops itself from inside: its own step goes on to the next yield */ }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    internal void Step()
    {
        IEnumerator<Wait>? steps = _steps;
        if (steps is null)
            return;
        try
        {
            if (steps.MoveNext())
            {
                Waiting = steps.Current;
                Since = Time.Frame;
                return;
            }
        }
        catch (Exception error) { EngineLog.Exception(error); }
        Stop();
    }
}

/// <summary>Runs routines and awaited waits when their time in the frame has come.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> _routines = [];
    private readonly List<Pending> _awaited = [];
    private readonly List<Action> _due = [];

    /// <summary>Seconds until the next wait may end; infinite when there is none.</summary>
    public double NextDue
    {
        get
        {
            double next = double.PositiveInfinity;
            foreach (Routine routine in _routines)
                next = Math.Min(next, Left(routine.Waiting));
            foreach (Pending pending in _awaited)
                next = Math.Min(next, Left(pending.Wait));
            return Math.Max(0, next);

            static double Left(in Wait wait) => wait.What switch
            {
                Wait.Kind.Real => wait.Due - Time.Real.TotalSeconds,
                // Game time advances by at most this much in one frame.
                Wait.Kind.Game => Time.Scale > 0 ? Math.Min((wait.Due - Time.Game) / Time.Scale, Time.LongestFrame) : double.PositiveInfinity,
                Wait.Kind.Routine => double.PositiveInfinity,
                _ => Stage.WatchfulFrame,
            };
        }
    }

    public void Begin(Routine routine)
    {
        routine.Step();
        if (routine.IsRunning)
            _routines.Add(routine);
    }

    public void Await(Wait wait, Action continuation, CancellationToken token) =>
        _awaited.Add(new Pending(wait, continuation, Time.Frame, token));

    /// <summary>Continues all waits for this point in the frame that have ended.</summary>
    public void Step(Wait.Kind place)
    {
        // Routines that are started meanwhile have had their first step already.
        for (int i = 0, count = _routines.Count; i < count; i++)
        {
            Routine routine = _routines[i];
            if (routine.IsRunning && IsDue(routine.Waiting, routine.Since, place))
                routine.Step();
        }
        _routines.RemoveAll(static r => !r.IsRunning);

        for (int i = 0; i < _awaited.Count;)
        {
            Pending pending = _awaited[i];
            if (pending.Token.IsCancellationRequested || IsDue(pending.Wait, pending.Since, place))
            {
                _due.Add(pending.GoOn);
                _awaited.RemoveAt(i);
            }
            else
                i++;
        }
        if (_due.Count == 0)
            return;
        Action[] due = [.. _due];
        _due.Clear();
        foreach (Action goOn in due)
            Guard.Call(goOn);
    }

    private static bool IsDue(in Wait wait, long since, Wait.Kind place) => place switch
    {
        Wait.Kind.EndOfFrame => wait.What == Wait.Kind.EndOfFrame,
        Wait.Kind.FixedStep => wait.What == Wait.Kind.FixedStep,
        _ => wait.What is not (Wait.Kind.EndOfFrame or Wait.Kind.FixedStep) && since < Time.Frame && IsOver(wait),
    };

    private static bool IsOver(in Wait wait)
    {
        try { return wait.IsOver; }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return true;
        }
    }

    private readonly record struct Pending(Wait Wait, Action GoOn, long Since, CancellationToken Token);
}
