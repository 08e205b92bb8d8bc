using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Input;

/// <summary>
/// Lets the player drag an element out of its place, such as a page, tabs, a sheet or a toast. It follows the pointer. When it is
/// released after a fifth of its way, or thrown, it goes on by itself; otherwise it comes back.
/// </summary>
/// <example><code>
/// page.Add(new Draggable(() => page.Position, at => page.Position = at)
/// {
///     Way = towards => towards.X > 0 ? page.Width : 0,
///     GoesOn = thrown => page.MoveTo(page.Width, 0, thrown.Over(page.Width - page.Position.X, Motions.Screen)).Then(page.Destroy),
/// });
/// </code></example>
/// <param name="get">The element's distance from its place of rest, also while it is moving by itself.</param>
/// <param name="set">Moves the element to a distance from its place of rest.</param>
public sealed class Draggable(Func<Vector2> get, Action<Vector2> set) : Behaviour, IPointerDrag
{
    /// <summary>Share of the way after which a released element goes on by itself.</summary>
    public const float EnoughOfTheWay = 0.2f;

    /// <summary>Speed, in units a second, above which it goes on from anywhere.</summary>
    public const float EnoughSpeed = 1000;

    private Vector2 _axis, _from;
    private Tween? _comingBack;

    /// <summary>
    /// How far the element can go in a direction, which is a vector of length 1. Where that is 0, the drag goes to the elements around
    /// it.
    /// </summary>
    public required Func<Vector2, float> Way { get; init; }

    /// <summary>
    /// Called when the element was released far enough or fast enough. If it can't go yet, for example because the player must be asked
    /// first, call <see cref="ComeBack"/>.
    /// </summary>
    public required Action<Throw> GoesOn { get; init; }

    /// <summary>Called when a drag begins. A motion of the element's own must end here.</summary>
    public Action? Taken { get; init; }

    /// <summary>Whether it is being dragged.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Moves the element back to its place of rest.</summary>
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
        // An element at rest can be thrown to either side.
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

/// <summary>How an element was released: the direction, as a vector of length 1, and the speed in units a second.</summary>
public readonly record struct Throw(Vector2 Towards, float Speed)
{
    private const float Beginning = 0.01f;

    /// <summary>
    /// The pace for the rest of the way: the usual one, or a quicker one, so that the element doesn't become slower when it is
    /// released.
    /// </summary>
    public Pace Over(float distance, Pace usual)
    {
        if (Speed <= 0 || usual.Ease is not { } ease)
            return usual;
        float steepness = ease(Beginning) / Beginning;
        return usual with { Seconds = Math.Min(usual.Seconds, steepness * Math.Abs(distance) / Speed) };
    }
}
