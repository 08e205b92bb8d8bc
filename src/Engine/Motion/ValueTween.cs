/*
 * Moves one property of an element from a start to an end value along an ease. The base class
 * keeps the time and calls Begin once before the first Show, which turns time into a share of the
 * way and writes the mixed value.
 */
namespace Zarn.Engine.Motion;

/// <summary>A motion that changes one value.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Component _owner;
    private readonly Property<T> _property;
    private readonly Pace _pace;
    private readonly Ease _ease;
    private readonly T _target;
    private bool _hasFrom;
    private bool _relative;
    private T _start;
    private T _end;

    internal ValueTween(Component owner, Property<T> property, T target, Pace pace)
    {
        (_owner, _property, _target, _pace) = (owner, property, target, pace);
        // A default Pace has no ease.
        _ease = pace.Ease ?? Eases.Linear;
        _start = _end = target;
    }

    internal override bool? TargetExists => _owner.Exists;

    /// <summary>
    /// A hidden element makes the motion count as waiting, though its time goes on.
    /// </summary>
    internal override bool IsWaiting => base.IsWaiting || !_owner.Owner.ActiveInTree;

    private protected override float Length => _pace.Seconds;

    /// <summary>Sets the value from which the motion starts, and shows it at once.</summary>
    public ValueTween<T> From(T start)
    {
        StartFrom(start);
        ShowStart(begun: false);
        return this;
    }

    /// <summary>Takes the target as a distance from the start instead of a value.</summary>
    public ValueTween<T> Relative()
    {
        _relative = true;
        return this;
    }

    internal void StartFrom(T start) => (_start, _hasFrom) = (start, true);

    private protected override void Begin()
    {
        // Read only now, so changes made during the delay count.
        if (!_hasFrom)
            _start = _property.Read(_owner.Owner);
        _end = _relative ? _property.Arithmetic.Add(_start, _target) : _target;
    }

    private protected override void GoOn(double time) => Show(time);

    private protected override void Show(double time)
    {
        // A motion of no length goes straight to its end, which also avoids dividing by zero.
        float share = _ease(Length <= Rounding ? 1 : (float)(time / Length));
        // Each finished cycle adds a whole distance: from 0 to 10, halfway through the third
        // cycle, a linear share is 2.5 and the value 25.
        if (Loop == Loop.Incremental)
            share += Cycle;
        Write(share == 1 ? _end : _property.Arithmetic.Mix(_start, _end, share));
    }

    private protected override void ShowStart(bool begun)
    {
        // Before Begin and without From, _start still holds the target, and writing it would jump
        // to the end.
        if (begun || _hasFrom)
            Write(_start);
    }

    private void Write(T value) => _property.Write(_owner.Owner, value);
}
