using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.UI.Behaviours;

/// <summary>Makes an element grow and shrink a few times to draw the player's attention.</summary>
public sealed class PulsationComponent : Behaviour
{
    private const int LoopCount = 6;
    private const float LoopSpeed = 0.25f, Size = 1.05f;

    private Vector2 _initialSize = Vector2.One;
    private Tween? _pulsation;

    /// <summary>Starts from the beginning, at the element's own size.</summary>
    public void StartPulsation()
    {
        TryStopPulsation();
        _initialSize = Owner.Scale;
        _pulsation = Owner.ScaleTo(_initialSize * Size, new Pace(LoopSpeed, Eases.InOutSine)).Repeat(LoopCount, Loop.BackAndForth).Then(TryStopPulsation);
    }

    /// <summary>Stops, and gives the element its own size back.</summary>
    public void TryStopPulsation()
    {
        if (_pulsation is null)
            return;
        _pulsation.Kill();
        _pulsation = null;
        Owner.Scale = _initialSize;
    }
}
