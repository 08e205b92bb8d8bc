using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Input;

/// <summary>
/// Lets the hand drag something out of its place: a page, tabs, a sheet, a toast. It stays under the pointer. Let go after a
/// fifth of its way, or thrown, it goes on from there; else it comes back.
/// </summary>
/// <example><code>
/// page.Add(new Draggable(() => page.Position, at => page.Position = at)
/// {
///     Way = towards => towards.X > 0 ? page.Width : 0,
///     GoesOn = thrown => page.MoveTo(page.Width, 0, thrown.Over(page.Width - page.Position.X, Motions.Screen)).Then(page.Destroy),
/// });
/// </code></example>
/// <param name="get">How far it is from where it rests, also in the middle of a motion of its own.</param>
/// <param name="set">Moves it there.</param>
public sealed class Draggable(Func<Vector2> get, Action<Vector2> set) : Behaviour, IPointerDrag
{
    /// <summary>Share of its way after which something goes on by itself.</summary>
    public const float EnoughOfTheWay = 0.2f;

    /// <summary>Units a second above which it does so wherever it is.</summary>
    public const float EnoughSpeed = 1000;

    private Vector2 _axis, _from;
    private Tween? _comingBack;

    /// <summary>How far it can go to a side, which is a vector of length 1. Where that is 0, the drag is for what lies around it.</summary>
    public required Func<Vector2, float> Way { get; init; }

    /// <summary>It was let go far enough or fast enough. Who can't go yet, say because there is something to ask first, calls <see cref="ComeBack"/>.</summary>
    public required Action<Throw> GoesOn { get; init; }

    /// <summary>The hand has taken hold of it: a motion of its own ends here.</summary>
    public Action? Taken { get; init; }

    /// <summary>Whether the hand holds it.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Back to where it rests.</summary>
    public void ComeBack()
    {
        _comingBack?.Kill();
        if (Owner.ActiveInTree)
            _comingBack = Owner.Animate(get, set, Vector2.Zero, Motions.Panel);
        else
            set(Vector2.Zero);
    }

    public bool TakesDrag(Vector2 direction) => Way(SideOf(direction)) > 0;

    public void BeginDrag(PointerEvent pointer)
    {
        _comingBack?.Kill();
        Taken?.Invoke();
        _axis = Vector2.Abs(SideOf(pointer.Position - pointer.PressPosition));
        _from = get();
        IsHeld = true;
    }

    public void Drag(PointerEvent pointer)
    {
        float wanted = Vector2.Dot(_from + pointer.Position - pointer.PressPosition, _axis);
        set(_axis * Math.Clamp(wanted, -Way(-_axis), Way(_axis)));
    }

    public void EndDrag(PointerEvent pointer)
    {
        IsHeld = false;
        float at = Vector2.Dot(get(), _axis), speed = Vector2.Dot(pointer.Velocity, _axis);
        // Thrown from where it rests, it flies where the hand went.
        float side = at != 0 ? MathF.Sign(at) : MathF.Sign(speed);
        speed *= side;
        float way = Way(_axis * side);
        bool isThrown = speed > EnoughSpeed, isThrownBack = speed < -EnoughSpeed;
        if (Owner.ActiveInTree && way > 0 && !isThrownBack && (isThrown || Math.Abs(at) >= way * EnoughOfTheWay))
            GoesOn(new Throw(_axis * side, Math.Max(0, speed)));
        else
            ComeBack();
    }

    private static Vector2 SideOf(Vector2 direction) =>
        Math.Abs(direction.X) > Math.Abs(direction.Y) ? new(MathF.Sign(direction.X), 0) : new(0, MathF.Sign(direction.Y));
}

/// <summary>How something was let go: to which side, as a vector of length 1, and how many units a second.</summary>
public readonly record struct Throw(Vector2 Towards, float Speed)
{
    private const float Beginning = 0.01f;

    /// <summary>The usual pace for what is left of the way, or a quicker one, so that it never gets slower than the hand was.</summary>
    public Pace Over(float distance, Pace usual)
    {
        if (Speed <= 0 || usual.Ease is not { } ease)
            return usual;
        float steepness = ease(Beginning) / Beginning;
        return usual with { Seconds = Math.Min(usual.Seconds, steepness * Math.Abs(distance) / Speed) };
    }
}
