using System.Runtime.CompilerServices;

namespace Zarn.Engine.Motion;

/// <summary>
/// A motion on its way. It plays by itself from the next motion phase on, reads where it starts when it begins to move, and
/// goes on while its element is hidden, because a flow may wait for its end. One that is killed, also by the end of its
/// element, never completes; who awaits its end gets an <see cref="OperationCanceledException"/>.
/// </summary>
public abstract class Tween
{
    /// <summary>For loops without end.</summary>
    public const int Endless = -1;

    /// <summary>Frame times are sums of rounded numbers: what is this close to its end, in seconds, has arrived.</summary>
    private protected const double Rounding = 1e-5;

    private readonly MotionRunner _runner = Stage.Current.Motion;
    private State _state;
    private Action? _updated;
    private Action? _completed;
    private Action? _killed;
    private Action? _awaiting;
    private double _clock;
    private double _time;
    private float _delay;
    private int _cycles = 1;
    private bool _realTime;
    private bool _isPart;
    private bool _begun;

    private protected Tween()
    {
        _clock = Clock;
        _runner.Add(this);
    }

    private enum State { Playing, Paused, Arrived, Killed }

    /// <summary>Whether it moves or waits for its delay.</summary>
    public bool IsPlaying => _state == State.Playing;

    /// <summary>Whether it moves by itself; the parts of a sequence are moved by that.</summary>
    internal bool IsOnItsOwn => IsPlaying && !_isPart;

    /// <summary>Seconds from the start to the end, with delay and all cycles; infinite for an endless one.</summary>
    public float FullDuration => _delay + (_cycles == Endless ? float.PositiveInfinity : _cycles * Length);

    /// <summary>To be awaited: <c>await panel.FadeTo(0, Motions.Panel).End</c>. Without it a motion just goes its way.</summary>
    public Ending End => new(this);

    internal MotionPhase Phase { get; private set; }

    /// <summary>True while nothing changes although it plays.</summary>
    internal virtual bool IsWaiting => _time < _delay;

    /// <summary>Whether what it moves still exists; null when it moves nothing.</summary>
    internal abstract bool? TargetExists { get; }

    /// <summary>Seconds that one cycle takes.</summary>
    private protected abstract float Length { get; }

    private protected Loop Loop { get; private set; }

    /// <summary>Cycles that are done.</summary>
    private protected int Cycle { get; private set; }

    /// <summary>Changes whenever somebody takes the motion out of its course, which a callback may do half-way through a step.</summary>
    private protected int Course { get; private set; }

    private double Clock => _runner.Clock(Phase, _realTime);

    private bool RunsBackwards => Loop == Loop.BackAndForth && Cycle % 2 == 1;

    /// <summary>Waits before it moves.</summary>
    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Repeats the motion; the delay comes once.</summary>
    public Tween Repeat(int cycles = Endless, Loop loop = Loop.Restart)
    {
        (_cycles, Loop) = (cycles < 0 ? Endless : Math.Max(1, cycles), loop);
        return this;
    }

    /// <summary>Follows real time, whatever the scale of game time.</summary>
    public Tween InRealTime()
    {
        _realTime = true;
        _clock = Clock;
        return this;
    }

    /// <summary>Moves at another place in the frame.</summary>
    public Tween In(MotionPhase phase)
    {
        Phase = phase;
        _clock = Clock;
        return this;
    }

    /// <summary>Called once it has arrived, after its last cycle.</summary>
    public Tween Then(Action completed)
    {
        _completed += completed;
        return this;
    }

    /// <summary>Called after every step.</summary>
    public Tween OnUpdate(Action updated)
    {
        _updated += updated;
        return this;
    }

    /// <summary>Called when it is killed before its end.</summary>
    public Tween OnKill(Action killed)
    {
        _killed += killed;
        return this;
    }

    /// <summary>Stops it until <see cref="Play"/>.</summary>
    public Tween Pause()
    {
        if (!IsPlaying)
            return this;
        _state = State.Paused;
        Course++;
        return this;
    }

    /// <summary>Goes on after a pause.</summary>
    public Tween Play()
    {
        if (_state != State.Paused)
            return this;
        _state = State.Playing;
        _clock = Clock;
        _runner.Resume(this);
        return this;
    }

    /// <summary>Ends it where it stands. It will not complete.</summary>
    public virtual void Kill()
    {
        if (_state is State.Killed or State.Arrived)
            return;
        _state = State.Killed;
        Course++;
        Guard.Raise(_killed);
        if (_awaiting is null)
            return;
        // Whoever waits goes on from the queue, never inside the call that killed the motion.
        foreach (Action goOn in Delegate.EnumerateInvocationList(_awaiting))
            MainThread.Post(goOn);
        _awaiting = null;
    }

    /// <summary>Goes back to where it started, before its delay, and pauses there.</summary>
    public Tween Rewind()
    {
        if (_state is State.Killed)
            return this;
        Course++;
        Reset();
        _state = State.Paused;
        return this;
    }

    /// <summary>Goes to a time since the start, without calling anybody on the way, and pauses there.</summary>
    public Tween GoTo(float seconds)
    {
        if (_state is State.Killed)
            return this;
        Course++;
        Jump(seconds);
        _state = State.Paused;
        return this;
    }

    /// <summary>Reads where the motion starts.</summary>
    private protected abstract void Begin();

    /// <summary>Shows a moment of the cycle, coming from an earlier one.</summary>
    private protected abstract void GoOn(double time);

    /// <summary>Shows any moment of the cycle and calls nobody.</summary>
    private protected abstract void Show(double time);

    /// <summary>Shows what was before the motion began, as far as that is known.</summary>
    private protected abstract void ShowStart(bool begun);

    /// <summary>Called between two cycles.</summary>
    private protected virtual void BeginCycle(bool forwards) { }

    /// <summary>Makes it a part of a sequence, which moves it from now on.</summary>
    internal void BecomePart()
    {
        if (_isPart || !IsPlaying || _begun)
            throw new InvalidOperationException("Only a fresh motion can join a sequence.");
        _isPart = true;
    }

    internal void Move()
    {
        double now = Clock, passed = now - _clock;
        _clock = now;
        Advance(_time + passed);
    }

    /// <summary>Moves on to a time since the start. What fails or has lost its target ends alone.</summary>
    internal void Advance(double to)
    {
        if (TargetExists == false)
        {
            Kill();
            return;
        }
        try { AdvanceTo(to); }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            Kill();
        }
    }

    /// <summary>Does now what is due at this moment.</summary>
    internal void ShowNow() => Advance(_time);

    /// <summary>Stands at a time since the start, as if it had come there by itself.</summary>
    internal void Jump(double to)
    {
        if (_state == State.Killed)
            return;
        if (to < _delay)
        {
            Reset();
            _time = to;
            return;
        }
        BeginOnce();
        _time = to;
        float length = Length;
        double moving = to - _delay;
        Cycle = length <= Rounding ? Math.Max(0, _cycles) : (int)Math.Min((moving + Rounding) / length, int.MaxValue);
        bool arrived = _cycles != Endless && Cycle >= _cycles;
        if (arrived)
            Cycle = _cycles - 1;
        double time = arrived ? length : moving - CycleStart(length);
        Show(RunsBackwards ? length - time : time);
        _state = arrived ? State.Arrived : State.Playing;
    }

    /// <summary>Back to before the start. Where it started is kept, so that it takes the same way again.</summary>
    internal void Reset()
    {
        if (_state == State.Killed)
            return;
        ShowStart(_begun);
        (_time, Cycle, _state) = (0, 0, State.Playing);
    }

    /// <summary>Makes it start anew from where things are.</summary>
    internal void Renew()
    {
        if (_state == State.Killed)
            return;
        (_time, Cycle, _state, _begun) = (0, 0, State.Playing, false);
    }

    private void AdvanceTo(double to)
    {
        _time = to;
        double moving = to - _delay;
        if (moving < -Rounding)
            return;
        BeginOnce();
        float length = Length;
        int course = Course;
        while (moving - CycleStart(length) >= length - Rounding)
        {
            ShowNext(length, length);
            if (course != Course)
                return;
            Cycle++;
            if (Cycle == _cycles)
            {
                Arrive();
                return;
            }
            BeginCycle(!RunsBackwards);
            // Without a length there is no end to the cycles that fit into a frame.
            if (length <= Rounding && _cycles == Endless)
                break;
        }
        if (length > Rounding)
            ShowNext(Math.Max(0, moving - CycleStart(length)), length);
        if (course == Course)
            Guard.Raise(_updated);
    }

    private void ShowNext(double time, float length)
    {
        if (RunsBackwards)
            Show(length - time);
        else
            GoOn(time);
    }

    private void BeginOnce()
    {
        if (_begun)
            return;
        Begin();
        _begun = true;
    }

    private double CycleStart(float length) => Cycle == 0 ? 0 : (double)Cycle * length;

    private void Arrive()
    {
        _state = State.Arrived;
        Guard.Raise(_updated);
        Guard.Raise(_completed);
        Action? awaiting = _awaiting;
        _awaiting = null;
        Guard.Raise(awaiting);
    }

    /// <summary>The moment at which a motion has arrived, after its last cycle.</summary>
    public readonly struct Ending(Tween tween) : ICriticalNotifyCompletion
    {
        /// <summary>Whether the motion is over, one way or the other.</summary>
        public bool IsCompleted => tween._state is State.Arrived or State.Killed;

        /// <summary>It is its own awaiter.</summary>
        public Ending GetAwaiter() => this;

        /// <summary>Throws when the motion was killed.</summary>
        public void GetResult()
        {
            if (tween._state == State.Killed)
                throw new OperationCanceledException("The motion was killed before its end.");
        }

        public void OnCompleted(Action continuation) => tween._awaiting += continuation;

        public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    }
}
