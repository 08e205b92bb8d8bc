using System.Numerics;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Motion;

/// <summary>The motions of elements, such as <c>panel.FadeTo(1, Motions.Panel)</c>.</summary>
public static class ElementMotions
{
    /// <summary>Moves the element to a distance from its anchors.</summary>
    public static ValueTween<Vector2> MoveTo(this Element element, float x, float y, Pace pace) => element.To(Property.Position, new(x, y), pace);

    /// <inheritdoc cref="MoveTo(Element, float, float, Pace)"/>
    public static ValueTween<Vector2> MoveTo(this Element element, Vector2 position, Pace pace) => element.To(Property.Position, position, pace);

    /// <summary>Moves the element by a distance.</summary>
    public static ValueTween<Vector2> MoveBy(this Element element, float x, float y, Pace pace) => element.MoveTo(x, y, pace).Relative();

    /// <summary>Moves the element on an arc, like a thrown ball.</summary>
    public static ValueTween<Vector2> ThrowTo(this Element element, Vector2 position, Pace pace) => element.To(Property.ThrownPosition, position, pace);

    /// <summary>Turns the element to an angle, clockwise in degrees.</summary>
    public static ValueTween<float> TurnTo(this Element element, float degrees, Pace pace) => element.To(Property.Rotation, degrees, pace);

    /// <summary>Scales the element around its pivot.</summary>
    public static ValueTween<Vector2> ScaleTo(this Element element, float scale, Pace pace) => element.ScaleTo(new Vector2(scale), pace);

    /// <inheritdoc cref="ScaleTo(Element, float, Pace)"/>
    public static ValueTween<Vector2> ScaleTo(this Element element, Vector2 scale, Pace pace) => element.To(Property.Scale, scale, pace);

    /// <summary>Fades the element with everything on it.</summary>
    public static ValueTween<float> FadeTo(this Element element, float opacity, Pace pace) => element.To(Property.Opacity, opacity, pace);

    /// <summary>Makes the element appear like a floodlight: at once and too bright, then at its normal brightness.</summary>
    public static ValueTween<float> LightUp(this Element element)
    {
        const float glare = 1.3f;
        element.Opacity = 1;
        return element.To(Property.Brightness, 1, Motions.Quick).From(glare);
    }

    /// <summary>Gives the graphic another colour.</summary>
    public static ValueTween<ColorSetting> TintTo<T>(this T graphic, ColorSetting tint, Pace pace) where T : Element, ITinted =>
        graphic.To(Property.Tint, tint, pace);

    /// <summary>Changes how much of the graphic is shown.</summary>
    public static ValueTween<float> FillTo<T>(this T graphic, float fill, Pace pace) where T : Element, IFilled =>
        graphic.To(Property.Fill, fill, pace);

    /// <summary>Changes the element's size; the anchors stay.</summary>
    public static ValueTween<Vector2> SizeTo(this Element element, float width, float height, Pace pace) =>
        element.To(Property.Size, new(width, height), pace);

    /// <summary>Gives the element another width.</summary>
    public static ValueTween<float> WidthTo(this Element element, float width, Pace pace) => element.To(Property.Width, width, pace);

    /// <summary>Gives the element another height.</summary>
    public static ValueTween<float> HeightTo(this Element element, float height, Pace pace) => element.To(Property.Height, height, pace);

    /// <summary>Changes the smallest size that a layout group may give the element.</summary>
    public static ValueTween<Vector2> LeastTo(this Element element, float width, float height, Pace pace) =>
        element.To(Property.Least, new(width, height), pace);

    /// <summary>Moves the element's pivot.</summary>
    public static ValueTween<Vector2> PivotTo(this Element element, Vector2 pivot, Pace pace) => element.To(Property.Pivot, pivot, pace);

    /// <summary>Moves the anchors in the parent.</summary>
    public static TweenSequence AnchorsTo(this Element element, Vector2 min, Vector2 max, Pace pace) =>
        new TweenSequence().Join(element.To(Property.AnchorMin, min, pace)).Join(element.To(Property.AnchorMax, max, pace));

    /// <summary>
    /// Scrolls to an offset. When the player scrolls meanwhile, the view isn't moved any more, but the motion still ends at its time.
    /// </summary>
    public static ValueTween<Vector2> ScrollTo(this ScrollView view, Vector2 offset, Pace pace)
    {
        int takeovers = view.Takeovers;
        return view.Animate(() => view.Offset, value => { if (view.Takeovers == takeovers) view.Offset = value; }, offset, pace);
    }

    /// <summary>Scrolls so that an element is in the middle, as far as the ends allow.</summary>
    public static ValueTween<Vector2> ScrollTo(this ScrollView view, Element element, Pace pace)
    {
        Stage.Current.LayOut();
        return view.ScrollTo(view.OffsetThatCentres(element), pace);
    }

    /// <summary>
    /// Turns the element over like a card. <paramref name="turned"/> is called half-way, when nothing of it is visible, to change its
    /// face.
    /// </summary>
    public static TweenSequence Flip(this Element element, Pace pace, Action turned)
    {
        // The width may be squeezed by another flip, so the scale is taken from the height.
        Vector2 upright = new(element.Scale.Y);
        return new TweenSequence()
            .Append(element.ScaleTo(upright with { X = 0 }, new(pace.Seconds / 2, Eases.InSine)))
            .Call(turned)
            .Append(element.ScaleTo(upright, new(pace.Seconds / 2, Eases.OutSine)));
    }

    /// <summary>Animates any number with a getter and a setter, as long as its owner exists.</summary>
    public static ValueTween<float> Animate(this Component owner, Func<float> get, Action<float> set, float to, Pace pace) =>
        owner.Animate(Arithmetic.Floats, get, set, to, pace);

    /// <inheritdoc cref="Animate(Component, Func{float}, Action{float}, float, Pace)"/>
    public static ValueTween<int> Animate(this Component owner, Func<int> get, Action<int> set, int to, Pace pace) =>
        owner.Animate(Arithmetic.Integers, get, set, to, pace);

    /// <summary>Animates any vector with a getter and a setter, as long as its owner exists.</summary>
    public static ValueTween<Vector2> Animate(this Component owner, Func<Vector2> get, Action<Vector2> set, Vector2 to, Pace pace) =>
        owner.Animate(Arithmetic.Pairs, get, set, to, pace);

    /// <summary>Animates any colour with a getter and a setter, as long as its owner exists.</summary>
    public static ValueTween<Color> Animate(this Component owner, Func<Color> get, Action<Color> set, Color to, Pace pace) =>
        owner.Animate(Arithmetic.Colors, get, set, to, pace);

    private static ValueTween<T> Animate<T>(this Component owner, Arithmetic<T> arithmetic, Func<T> get, Action<T> set, T to, Pace pace) =>
        new(owner, new(arithmetic, _ => get(), (_, value) => set(value)), to, pace);

    private static ValueTween<T> To<T>(this Element element, Property<T> property, T target, Pace pace) => new(element, property, target, pace);
}
