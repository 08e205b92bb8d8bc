using System.Numerics;
using System.Runtime.CompilerServices;
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// The changes of one element in a transition. Each property that is set changes to its value, from its start value if that is set too.
/// Properties that the element doesn't have are ignored.
/// </summary>
public sealed class TransitionStep(Element? element = null)
{
    private const float FullTurn = 360;

    /// <summary>Turns the shorter way round.</summary>
    private static readonly Property<float> _shorterTurn = Property.Rotation with
    {
        Arithmetic = Arithmetic.Floats with { Mix = static (from, to, share) => to - (1 - share) * MathF.IEEERemainder(to - from, FullTurn) },
    };

    private float? _drawnDelay;

    /// <summary>Duration and curve of all changes.</summary>
    public Pace Pace { get; init; }

    /// <summary>Curves of single properties, by their names: <c>nameof(Opacity)</c>. The others have that of <see cref="Pace"/>.</summary>
    public IReadOnlyDictionary<string, Ease> Curves { get; init; } = new Dictionary<string, Ease>();

    /// <summary>Seconds before the step begins.</summary>
    public float Delay { get; init; }

    /// <summary>Uses a random delay of at most <see cref="Delay"/>. It is chosen once, so all runs are the same.</summary>
    public bool RandomDelay { get; init; }

    /// <summary>How often the changes are repeated; <see cref="Tween.Endless"/> for no end.</summary>
    public int Cycles { get; init; } = 1;

    /// <summary>How each cycle begins.</summary>
    public Loop Loop { get; init; }

    /// <summary>Whether the values are differences to the element's current ones.</summary>
    public bool Relative { get; init; }

    /// <summary>Whether the element is shown after the delay.</summary>
    public bool SwitchOn { get; init; }

    /// <summary>Whether the element is hidden at the end of the step.</summary>
    public bool SwitchOff { get; init; }

    /// <summary>Called after the delay.</summary>
    public Action? Action { get; init; }

    /// <summary>Called instead when the transition is skipped.</summary>
    public Action? ActionWhenSkipped { get; init; }

    /// <summary>An additional motion. It begins without the delay.</summary>
    public CustomTransition? Custom { get; init; }

    /// <summary>Distance from the anchors.</summary>
    public Vector2? Position { get; set; }

    /// <summary>Start of <see cref="Position"/>.</summary>
    public Vector2? FromPosition { get; init; }

    /// <summary>Clockwise, in degrees.</summary>
    public float? Rotation { get; set; }

    /// <summary>Start of <see cref="Rotation"/>.</summary>
    public float? FromRotation { get; init; }

    /// <summary>The way to <see cref="Rotation"/>.</summary>
    public RotateMode RotateMode { get; init; }

    /// <summary>1 is the size from the layout.</summary>
    public Vector2? Scale { get; set; }

    /// <summary>Start of <see cref="Scale"/>.</summary>
    public Vector2? FromScale { get; init; }

    /// <summary>The colour of the element itself, without its children.</summary>
    public ColorSetting? Tint { get; init; }

    /// <summary>Start of <see cref="Tint"/>.</summary>
    public ColorSetting? FromTint { get; init; }

    /// <summary>Opacity of the whole subtree, from 0 to 1.</summary>
    public float? Opacity { get; init; }

    /// <summary>Start of <see cref="Opacity"/>.</summary>
    public float? FromOpacity { get; init; }

    /// <summary>Width and height.</summary>
    public Vector2? Size { get; set; }

    /// <summary>Start of <see cref="Size"/>.</summary>
    public Vector2? FromSize { get; init; }

    /// <summary>The share of the graphic that is visible.</summary>
    public float? Fill { get; init; }

    /// <summary>Start of <see cref="Fill"/>.</summary>
    public float? FromFill { get; init; }

    /// <summary>The element's pivot.</summary>
    public Vector2? Pivot { get; set; }

    /// <summary>Start of <see cref="Pivot"/>.</summary>
    public Vector2? FromPivot { get; init; }

    /// <summary>The upper left anchor.</summary>
    public Vector2? AnchorMin { get; set; }

    /// <summary>Start of <see cref="AnchorMin"/>.</summary>
    public Vector2? FromAnchorMin { get; init; }

    /// <summary>The lower right anchor.</summary>
    public Vector2? AnchorMax { get; set; }

    /// <summary>Start of <see cref="AnchorMax"/>.</summary>
    public Vector2? FromAnchorMax { get; init; }

    internal Element? Element => element;

    private IEnumerable<StepChange> Changes => new StepChange?[]
    {
        Change(Property.Position, FromPosition, Position),
        Change(RotateMode == RotateMode.Fast && !Relative ? _shorterTurn : Property.Rotation, FromRotation, Rotation, RotateMode is RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd),
        Change(Property.Scale, FromScale, Scale),
        Change(Property.Tint, FromTint, Tint),
        Change(Property.Opacity, FromOpacity, Opacity),
        Change(Property.Size, FromSize, Size),
        Change(Property.Fill, FromFill, Fill),
        Change(Property.Pivot, FromPivot, Pivot),
        Change(Property.AnchorMin, FromAnchorMin, AnchorMin),
        Change(Property.AnchorMax, FromAnchorMax, AnchorMax),
    }.OfType<StepChange>();

    /// <summary>
    /// Takes the element's present place and shape as the target, for tools in which one arranges the end of a transition by hand. Only
    /// values that the step changes anyway are taken.
    /// </summary>
    public void TakeSnapshot()
    {
        if (element is null)
            return;
        Position = Now(Property.Position, Position);
        Rotation = Now(Property.Rotation, Rotation) is { } turned ? turned - FullTurn * MathF.Floor(turned / FullTurn) : null;
        Scale = Now(Property.Scale, Scale);
        Size = Now(Property.Size, Size);
        Pivot = Now(Property.Pivot, Pivot);
        AnchorMin = Now(Property.AnchorMin, AnchorMin);
        AnchorMax = Now(Property.AnchorMax, AnchorMax);

        T? Now<T>(Property<T> property, T? target) where T : struct => target is null ? null : property.Read(element);
    }

    /// <summary>Adds the step to a timeline and returns its end. Showing and hiding the element is left to the timeline.</summary>
    internal float AddTo(TweenSequence line, float at)
    {
        if (element is not null)
            line.For(element);
        if (Action is not null)
            line.Call(at, Action);
        float end = at;
        foreach (StepChange change in Changes)
        {
            Tween tween = change.Start(element!).Repeat(Cycles, Loop);
            end = at + tween.FullDuration;
            line.Insert(at, tween);
        }
        if (Custom?.Start() is { } own)
        {
            float begin = at - DelayOfEveryRun();
            end = Math.Max(end, begin + own.FullDuration);
            line.Insert(begin, own);
        }
        return end;
    }

    /// <summary>Puts the element into its state after the step.</summary>
    internal void Skip()
    {
        if (SwitchOn)
            Switch(true);
        if (element is { Exists: true })
            foreach (StepChange change in Changes)
                change.Skip(element);
        if (ActionWhenSkipped is not null)
            Guard.Call(ActionWhenSkipped);
        if (Custom is not null)
            Guard.Call(Custom.Skip);
        if (SwitchOff)
            Switch(false);
    }

    /// <summary>Adds actions that undo all changes of the step. If the element is the animator's own, its visibility isn't restored.</summary>
    internal void Remember(List<Action> restore, Element player)
    {
        if (element is null)
            return;
        foreach (StepChange change in Changes)
            restore.Add(change.Remember(element));
        // An automatic size must become automatic again.
        Vector2 size = element.Place.Size;
        if (Size is not null)
            restore.Add(() => element.Place = element.Place with { Size = size });
        bool active = element.Active;
        if ((SwitchOn || SwitchOff) && !element.Holds(player))
            restore.Add(() => Switch(active));
    }

    internal void Switch(bool on)
    {
        if (element is { Exists: true })
            element.Active = on;
    }

    internal float DelayOfEveryRun() => RandomDelay ? _drawnDelay ??= Random.Shared.NextSingle() * Delay : Delay;

    private StepChange<T>? Change<T>(Property<T> property, T? from, T? to, bool isAdded = false, [CallerArgumentExpression(nameof(to))] string name = "") where T : struct
    {
        if (to is { } target && element is not null)
            return new(property, from, target, Pace with { Ease = Curves.GetValueOrDefault(name) ?? Pace.Ease }, Relative || isAdded);
        if (from is null && to is null)
            return null;
        throw new InvalidOperationException("A step needs an element, and a start value needs a target.");
    }
}

/// <summary>How an element turns to its new rotation.</summary>
public enum RotateMode
{
    /// <summary>The shorter way round.</summary>
    Fast = 0,

    /// <summary>Through all angles between the two, also more than a full turn.</summary>
    FastBeyond360 = 1,

    /// <summary>Further by the new rotation.</summary>
    WorldAxisAdd = 2,

    /// <summary>The same as <see cref="WorldAxisAdd"/>, because a flat element has only one axis.</summary>
    LocalAxisAdd = 3,
}
