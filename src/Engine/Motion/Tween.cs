using System.Runtime.CompilerServices;

namespace Zarn.Engine.Motion;

/// <summary>
/// A motion. It starts by itself in the next motion phase, from the value that it finds then, and goes on while its element is hidden,
/// because code may await its end. When it is killed, or its element destroyed, it never completes, and code that awaits it gets an
/// <see cref="OperationCanceledException"/>.
/// </summary>
public abstract class Tween
{
    /// <summary>A number of cycles for <see cref="Repeat"/>: without end.</summary>
    public const int Endless = -1;

    /// <summary>In seconds. Frame times are rounded, so a motion that is this close to its end has arrived.</summary>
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

    /// <summary>Whether it is moving or waiting for its delay.</summary>
    public bool IsPlaying => _state == State.Playing;

    /// <summary>Whether it is updated by itself. The parts of a sequence are updated by the sequence.</summary>
    internal bool IsOnItsOwn => IsPlaying && !_isPart;

    /// <summary>Seconds from start to end, with its delay and all cycles; infinite when it repeats without end.</summary>
    public float FullDuration => _delay + (_cycles == Endless ? float.PositiveInfinity : _cycles * Length);

    /// <summary>The end of the motion, for <c>await panel.FadeTo(0, Motions.Panel).End</c>. Motions needn't be awaited.</summary>
    public Ending End => new(this);

    internal MotionPhase Phase { get; private set; }

    /// <summary>Whether it is playing but still waiting for its delay.</summary>
    internal virtual bool IsWaiting => _time < _delay;

    /// <summary>Whether the element that it moves still exists; null when it moves none.</summary>
    internal abstract bool? TargetExists { get; }

    /// <summary>The seconds of one cycle.</summary>
    private protected abstract float Length { get; }

    private protected Loop Loop { get; private set; }

    /// <summary>The number of finished cycles.</summary>
    private protected int Cycle { get; private set; }

    /// <summary>
    /// Changes when the motion is killed, rewound or sent elsewhere. A callback may do that in the middle of an update, which must then
    /// stop.
    /// </summary>
    private protected int Course { get; private set; }

    private double Clock => _runner.Clock(Phase, _realTime);

    private bool RunsBackwards => Loop == Loop.BackAndForth && Cycle % 2 == 1;

    /// <summary>Delays the start.</summary>
    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Repeats the motion. The delay is only at the start.</summary>
    public Tween Repeat(int cycles = Endless, Loop loop = Loop.Restart)
    {
        (_cycles, Loop) = (cycles < 0 ? Endless : Math.Max(1, cycles), loop);
        return this;
    }

    /// <summary>Makes it follow real time instead of game time.</summary>
    public Tween InRealTime()
    {
        _realTime = true;
        _clock = Clock;
        return this;
    }

    /// <summary>Has it updated at another point in the frame.</summary>
    public Tween In(MotionPhase phase)
    {
        Phase = phase;
        _clock = Clock;
        return this;
    }

    /// <summary>Adds a call for when it has arrived, after its last cycle.</summary>
    public Tween Then(Action completed)
    {
        _completed += completed;
        return this;
    }

    /// <summary>Adds a call for every update.</summary>
    public Tween OnUpdate(Action updated)
    {
        _updated += updated;
        return this;
    }

    /// <summary>Adds a call for when it is killed before its end.</summary>
    public Tween OnKill(Action killed)
    {
        _killed += killed;
        return this;
    }

    /// <summary>Stops the motion until <see cref="Play"/>.</summary>
    public Tween Pause()
    {
        if (!IsPlaying)
            return this;
        _state = State.Paused;
        Course++;
        return this;
    }

    /// <summary>Continues after a pause.</summary>
    public Tween Play()
    {
        if (_state != State.Paused)
            return this;
        _state = State.Playing;
        _clock = Clock;
        _runner.Resume(this);
        return this;
    }

    /// <summary>Ends the motion where it is. It will never complete.</summary>
    public virtual void Kill()
    {
        if (_state is State.Killed or State.Arrived)
            return;
        _state = State.Killed;
        Course++;
        Guard.Raise(_killed);
        if (_awaiting is null)
            return;
        // Code that awaits the end continues from the queue, not inside the call that kills the motion.
        foreach (Action goOn in Delegate.EnumerateInvocationList(_awaiting))
            MainThread.Post(goOn);
        _awaiting = null;
    }

    /// <summary>Goes back to the start, before the delay, and pauses there.</summary>
    public Tween Rewind()
    {
        if (_state is State.Killed)
            return this;
        Course++;
        Reset();
        _state = State.Paused;
        return this;
    }

    /// <summary>Goes to a time since the start and pauses there. Callbacks on the way aren't called.</summary>
    public Tween GoTo(float seconds)
    {
        if (_state is State.Killed)
            return this;
        Course++;
        Jump(seconds);
        _state = State.Paused;
        return this;
    }

    /// <summary>Reads the value from which the motion starts.</summary>
    private protected abstract void Begin();

    /// <summary>Shows a later moment of the cycle than the last one, and calls the callbacks in between.</summary>
    private protected abstract void GoOn(double time);

    /// <summary>Shows any moment of the cycle, without callbacks.</summary>
    private protected abstract void Show(double time);

    /// <summary>Shows the state before the motion began, as far as it is known.</summary>
    private protected abstract void ShowStart(bool begun);

    /// <summary>Called between two cycles.</summary>
    private protected virtual void BeginCycle(bool forwards) { }

    /// <summary>Makes the motion a part of a sequence, which updates it from now on.</summary>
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

    /// <summary>Updates the motion to a time since its start. It is killed when that throws or its element is gone.</summary>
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

    /// <summary>Does at once what is due at this moment.</summary>
    internal void ShowNow() => Advance(_time);

    /// <summary>Goes to a time since the start, without callbacks.</summary>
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

    /// <summary>Goes back to before the start. The value from which the motion started is kept.</summary>
    internal void Reset()
    {
        if (_state == State.Killed)
            return;
        ShowStart(_begun);
        (_time, Cycle, _state) = (0, 0, State.Playing);
    }

    /// <summary>Starts the motion again from the current value.</summary>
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
            // Endless cycles of no length would never be done.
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

    /// <summary>The end of a motion, which can be awaited.</summary>
    public readonly struct Ending(Tween tween) : ICriticalNotifyCompletion
    {
        /// <summary>Whether the motion has arrived or was killed.</summary>
        public bool IsCompleted => tween._state is State.Arrived or State.Killed;

        /// <summary>Makes it awaitable; it is its own awaiter.</summary>
        public Ending GetAwaiter() => this;

        /// <summary>Throws if the motion was killed.</summary>
        public void GetResult()
        {
            if (tween._state == State.Killed)
                throw new OperationCanceledException("The motion was killed before its end.");
        }

        public void OnCompleted(Action continuation) => tween._awaiting += continuation;

        public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    }
}
