namespace Zarn.Engine.Motion;

/// <summary>
/// Several motions on one time line, which play as one. Motions can be added until it begins. Their own callbacks are called too, in
/// every cycle that runs forwards.
/// </summary>
public sealed class TweenSequence : Tween
{
    /// <summary>Ordered by their start; parts that start together are in the order in which they were added.</summary>
    private readonly List<Part> _parts = [];
    private readonly List<Component> _owners = [];
    private float _length;
    private double _shown;

    internal override bool? TargetExists
    {
        get
        {
            bool? exists = null;
            foreach (Component owner in _owners)
            {
                if (owner.Exists)
                    return true;
                exists = false;
            }
            foreach (Part part in _parts)
            {
                if (part.Tween.TargetExists is not { } target)
                    continue;
                if (target)
                    return true;
                exists = false;
            }
            return exists;
        }
    }

    internal override bool IsWaiting
    {
        get
        {
            if (base.IsWaiting)
                return true;
            foreach (Part part in _parts)
                if (part.Start <= _shown && part.Tween.IsPlaying && !part.Tween.IsWaiting)
                    return false;
            return true;
        }
    }

    private protected override float Length => _length;

    /// <summary>
    /// Ends the sequence when its owner is destroyed, even if it only waits or calls. With several owners it ends with the last one.
    /// </summary>
    public TweenSequence For(Component owner)
    {
        _owners.Add(owner);
        return this;
    }

    /// <summary>Adds a motion that starts with the sequence.</summary>
    public TweenSequence Join(Tween tween) => Insert(0, tween);

    /// <summary>Adds a motion that starts when all before it have ended.</summary>
    public TweenSequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Adds a pause at the end.</summary>
    public TweenSequence Interval(float seconds)
    {
        _length += seconds;
        return this;
    }

    /// <summary>Adds a call for when all parts before it have ended.</summary>
    public TweenSequence Call(Action action) => Call(_length, action);

    /// <summary>Adds a call at a time after the start.</summary>
    public TweenSequence Call(float at, Action action) => Insert(at, new Moment(action));

    /// <summary>Adds a motion that starts at a time after the sequence's start.</summary>
    public TweenSequence Insert(float at, Tween tween)
    {
        tween.BecomePart();
        int index = _parts.Count;
        while (index > 0 && _parts[index - 1].Start > at)
            index--;
        _parts.Insert(index, new(at, tween));
        _length = Math.Max(_length, at + tween.FullDuration);
        return this;
    }

    public override void Kill()
    {
        base.Kill();
        foreach (Part part in _parts)
            part.Tween.Kill();
    }

    private protected override void Begin() { }

    private protected override void GoOn(double time)
    {
        _shown = time;
        int course = Course;
        for (int i = 0; i < _parts.Count && _parts[i].Start <= time + Rounding; i++)
        {
            (float start, Tween tween) = _parts[i];
            if (tween.IsPlaying)
                tween.Advance(time - start);
            // A callback may destroy the elements that the sequence moves. That kills it, except in its last part, when it has arrived anyway.
            if (i < _parts.Count - 1 && TargetExists == false)
                Kill();
            if (course != Course)
                return;
        }
    }

    private protected override void Show(double time)
    {
        _shown = time;
        // From the last one backwards: when several parts move the same thing, the value from before the earliest one must remain.
        for (int i = _parts.Count - 1; i >= 0 && _parts[i].Start > time; i--)
            _parts[i].Tween.Reset();
        foreach ((float start, Tween tween) in _parts)
            if (start <= time)
                tween.Jump(time - start);
    }

    private protected override void ShowStart(bool begun)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
            _parts[i].Tween.Reset();
    }

    private protected override void BeginCycle(bool forwards)
    {
        if (Loop == Loop.Incremental)
            foreach (Part part in _parts)
                part.Tween.Renew();
        else if (forwards)
            ShowStart(begun: true);
    }

    private readonly record struct Part(float Start, Tween Tween);

    /// <summary>A part that calls an action and takes no time.</summary>
    private sealed class Moment(Action action) : Tween
    {
        internal override bool? TargetExists => null;
        private protected override float Length => 0;
        private protected override void Begin() { }
        private protected override void GoOn(double time) => Guard.Call(action);
        private protected override void Show(double time) { }
        private protected override void ShowStart(bool begun) { }
    }
}
