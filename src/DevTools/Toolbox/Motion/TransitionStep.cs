using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// What one element does during a transition: the properties that are set go to their values, from the start values where
/// those are set too. A property that the element lacks is passed over.
/// </summary>
public sealed class TransitionStep(Element? element = null)
{
    private List<StepChange>? _changes;
    private float? _drawnDelay;

    /// <summary>Time and curve of every change.</summary>
    public Pace Pace { get; init; }

    /// <summary>Seconds before anything happens.</summary>
    public float Delay { get; init; }

    /// <summary>Takes a random delay of at most <see cref="Delay"/>, drawn once, so that every run has the same rhythm.</summary>
    public bool RandomDelay { get; init; }

    /// <summary>How often every change runs; <see cref="Tween.Endless"/> for ever.</summary>
    public int Cycles { get; init; } = 1;

    /// <summary>How each new cycle begins.</summary>
    public Loop Loop { get; init; }

    /// <summary>Takes the values as distances from where the element is.</summary>
    public bool Relative { get; init; }

    /// <summary>Shows the element once the delay is over.</summary>
    public bool SwitchOn { get; init; }

    /// <summary>Hides the element at the step's end.</summary>
    public bool SwitchOff { get; init; }

    /// <summary>Called once the delay is over.</summary>
    public Action? Action { get; init; }

    /// <summary>Called in its place when the transition is skipped.</summary>
    public Action? ActionWhenSkipped { get; init; }

    /// <summary>What else happens beside the changes below.</summary>
    public CustomTransition? Custom { get; init; }

    /// <summary>Distance from the anchors.</summary>
    public Vector2? Position { get; init; }

    /// <summary>Start of <see cref="Position"/>.</summary>
    public Vector2? FromPosition { get; init; }

    /// <summary>Clockwise, in degrees.</summary>
    public float? Rotation { get; init; }

    /// <summary>Start of <see cref="Rotation"/>.</summary>
    public float? FromRotation { get; init; }

    /// <summary>1 is as large as laid out.</summary>
    public Vector2? Scale { get; init; }

    /// <summary>Start of <see cref="Scale"/>.</summary>
    public Vector2? FromScale { get; init; }

    /// <summary>Colour of the graphic itself, not of what lies on it.</summary>
    public ColorSetting? Tint { get; init; }

    /// <summary>Start of <see cref="Tint"/>.</summary>
    public ColorSetting? FromTint { get; init; }

    /// <summary>Of the whole subtree, from 0 to 1.</summary>
    public float? Opacity { get; init; }

    /// <summary>Start of <see cref="Opacity"/>.</summary>
    public float? FromOpacity { get; init; }

    /// <summary>Width and height.</summary>
    public Vector2? Size { get; init; }

    /// <summary>Start of <see cref="Size"/>.</summary>
    public Vector2? FromSize { get; init; }

    /// <summary>Share of the graphic that is shown.</summary>
    public float? Fill { get; init; }

    /// <summary>Start of <see cref="Fill"/>.</summary>
    public float? FromFill { get; init; }

    /// <summary>The point that the element stands on.</summary>
    public Vector2? Pivot { get; init; }

    /// <summary>Start of <see cref="Pivot"/>.</summary>
    public Vector2? FromPivot { get; init; }

    /// <summary>Upper left of the anchors.</summary>
    public Vector2? AnchorMin { get; init; }

    /// <summary>Start of <see cref="AnchorMin"/>.</summary>
    public Vector2? FromAnchorMin { get; init; }

    /// <summary>Lower right of the anchors.</summary>
    public Vector2? AnchorMax { get; init; }

    /// <summary>Start of <see cref="AnchorMax"/>.</summary>
    public Vector2? FromAnchorMax { get; init; }

    internal Element? Element => element;

    private List<StepChange> Changes => _changes ??= [.. SetChanges()];

    /// <summary>Puts the step on a time line and tells where it ends. The line shows and hides the element.</summary>
    internal float AddTo(TweenSequence line, float at)
    {
        if (element is not null)
            line.For(element);
        if (Action is not null)
            line.Call(at, Action);
        float end = at;
        foreach (StepChange change in Changes)
        {
            Tween tween = change.Start(element!, this).Repeat(Cycles, Loop);
            end = at + tween.FullDuration;
            line.Insert(at, tween);
        }
        if (Custom?.Start() is { } own)
        {
            end = Math.Max(end, at + own.FullDuration);
            line.Insert(at, own);
        }
        return end;
    }

    /// <summary>Puts the element where the step would leave it.</summary>
    internal void Skip()
    {
        if (SwitchOn)
            Switch(true);
        if (element is { Exists: true })
            foreach (StepChange change in Changes)
                change.Skip(element, this);
        if (ActionWhenSkipped is not null)
            Guard.Call(ActionWhenSkipped);
        if (Custom is not null)
            Guard.Call(Custom.Skip);
        if (SwitchOff)
            Switch(false);
    }

    /// <summary>Notes how to bring back everything that the step changes, except that it may have hidden who plays it.</summary>
    internal void Remember(List<Action> restore, Element player)
    {
        if (element is null)
            return;
        foreach (StepChange change in Changes)
            restore.Add(change.Remember(element));
        // A size that follows from the content or the parent must do so again.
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

    private IEnumerable<StepChange> SetChanges() => new StepChange?[]
    {
        Change(Property.Position, FromPosition, Position),
        Change(Property.Rotation, FromRotation, Rotation),
        Change(Property.Scale, FromScale, Scale),
        Change(Property.Tint, FromTint, Tint),
        Change(Property.Opacity, FromOpacity, Opacity),
        Change(Property.Size, FromSize, Size),
        Change(Property.Fill, FromFill, Fill),
        Change(Property.Pivot, FromPivot, Pivot),
        Change(Property.AnchorMin, FromAnchorMin, AnchorMin),
        Change(Property.AnchorMax, FromAnchorMax, AnchorMax),
    }.OfType<StepChange>();

    private StepChange<T>? Change<T>(Property<T> property, T? from, T? to) where T : struct
    {
        if (to is { } target && element is not null)
            return new(property, from, target);
        if (from is null && to is null)
            return null;
        throw new InvalidOperationException("A step needs an element, and a start value needs a target.");
    }
}
