namespace Zarn.Engine.Motion;

/// <summary>Moves everything that is on its way, in the order in which it was started.</summary>
internal sealed class MotionRunner
{
    private readonly List<Tween> _tweens = [];
    private double _fixedTime;

    /// <summary>Whether anything changes from frame to frame; what waits for its delay doesn't.</summary>
    public bool IsMoving
    {
        get
        {
            foreach (Tween tween in _tweens)
                if (tween.IsOnItsOwn && !tween.IsWaiting)
                    return true;
            return false;
        }
    }

    /// <summary>Whether something waits for its delay to pass.</summary>
    public bool IsAboutToMove
    {
        get
        {
            foreach (Tween tween in _tweens)
                if (tween.IsOnItsOwn)
                    return true;
            return false;
        }
    }

    public void Add(Tween tween) => _tweens.Add(tween);

    public void Resume(Tween tween)
    {
        if (!_tweens.Contains(tween))
            _tweens.Add(tween);
    }

    public void Step(MotionPhase phase)
    {
        if (phase == MotionPhase.Fixed)
            _fixedTime += Time.FixedStep;
        // What is begun by a motion's end moves from the next frame on.
        for (int i = 0, count = _tweens.Count; i < count; i++)
            if (_tweens[i].IsOnItsOwn && _tweens[i].Phase == phase)
                _tweens[i].Move();
        _tweens.RemoveAll(static tween => !tween.IsOnItsOwn);
    }

    /// <summary>The time that a motion goes by. After a stall it goes on where it was, whichever clock it follows.</summary>
    public double Clock(MotionPhase phase, bool realTime) =>
        phase == MotionPhase.Fixed ? _fixedTime : realTime ? Time.RealWithoutStalls : Time.Game;
}
