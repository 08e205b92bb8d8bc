namespace Zarn.Engine.Motion;

/// <summary>Updates all motions, in the order in which they were started.</summary>
internal sealed class MotionRunner
{
    private readonly List<Tween> _tweens = [];
    private double _fixedTime;

    /// <summary>Whether any motion is moving. One that is still waiting for its delay doesn't count.</summary>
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

    /// <summary>Whether a motion is waiting for its delay.</summary>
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
        // A motion that is started by the end of another one begins in the next frame.
        for (int i = 0, count = _tweens.Count; i < count; i++)
            if (_tweens[i].IsOnItsOwn && _tweens[i].Phase == phase)
                _tweens[i].Move();
        _tweens.RemoveAll(static tween => !tween.IsOnItsOwn);
    }

    /// <summary>The clock of a motion. When the program has stalled, motions go on from where they were, whichever clock they follow.</summary>
    public double Clock(MotionPhase phase, bool realTime) =>
        phase == MotionPhase.Fixed ? _fixedTime : realTime ? Time.RealWithoutStalls : Time.Game;
}
