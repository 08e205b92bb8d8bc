using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine;

/// <summary>How the element is drawn and whether it takes the pointer.</summary>
public partial class Element
{
    private float _opacity = 1;
    private int? _layer;
    private Mask _mask;

    /// <summary>0 to 1 for the whole subtree, which fades as one picture. At 0 nothing is drawn, but the element still takes input.</summary>
    public float Opacity { get => _opacity; set => Redraw(ref _opacity, value); }

    /// <summary>A factor for <see cref="Opacity"/> that depends on the element's state, such as being disabled.</summary>
    protected internal virtual float StateOpacity => 1;

    /// <summary>Brightness of the subtree: 1 is normal, more shines, less is darker.</summary>
    public float Brightness { get; set => Redraw(ref field, value); } = 1;

    /// <summary>
    /// Lifts the subtree above all others with a lower number, for drawing and input alike; null leaves it in the tree's order. A
    /// lifted subtree isn't cut off by the masks above it, but still fades with them.
    /// </summary>
    public int? Layer { get => _layer; set => Redraw(ref _layer, value); }

    /// <summary>Whether lifted parts of this subtree stay below the elements that lie over it. For a screen that another one covers.</summary>
    public bool KeepsLayers { get; set => Redraw(ref field, value); }

    /// <summary>Cuts off all that reaches beyond the element, for drawing and input alike.</summary>
    public Mask Mask { get => _mask; set => Redraw(ref _mask, value); }

    /// <summary>
    /// Whether the element takes the pointer, so that nothing below it does. Set by itself for elements that handle the pointer.
    /// </summary>
    public bool CatchesInput { get; set; }

    /// <summary>Whether the element takes the pointer at this point. Override it where that differs between points.</summary>
    protected internal virtual bool CatchesInputAt(Vector2 point) => CatchesInput;

    /// <summary>False lets the pointer through the whole subtree, to the elements below.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>False disables every control of the subtree.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            TellInteractable();
        }
    } = true;

    /// <summary>Called when <see cref="InteractableInTree"/> may have changed.</summary>
    protected virtual void OnInteractableChanged() { }

    /// <summary>Whether the element and all above it are interactable.</summary>
    public bool InteractableInTree
    {
        get
        {
            for (Element? element = this; element is not null; element = element.Parent)
                if (!element.Interactable)
                    return false;
            return true;
        }
    }

    /// <summary>Set for the content of long lists: children outside the mask are skipped when drawing.</summary>
    protected internal bool SkipsHiddenChildren { get; set; }

    /// <summary>How far the element draws beyond its rectangle, as for shadows and glows.</summary>
    protected internal float Overhang { get; init; }

    /// <summary>
    /// Draws the element itself in its own units, with (0, 0) at its top left; the children are drawn after it. Called only when
    /// something on the screen has changed, so whatever changes the drawing must call <see cref="Redraw()"/>.
    /// </summary>
    protected internal virtual void Draw(SKCanvas canvas) { }

    /// <summary>
    /// Draws the element with this paint, which makes it fade or shine, instead of <see cref="Draw"/>. Only elements that are a single
    /// picture can do that, and it saves a layer. False when it can't be done.
    /// </summary>
    protected internal virtual bool DrawThrough(SKCanvas canvas, SKPaint veil) => false;

    /// <summary>Draws above the children.</summary>
    protected internal virtual void DrawOver(SKCanvas canvas) { }

    /// <summary>Whether the element is drawn over the other one where they overlap: it is lifted higher, or comes later in the tree.</summary>
    public bool LiesAbove(Element other)
    {
        (int lift, int depth) = Standing(this);
        (int otherLift, int otherDepth) = Standing(other);
        if (lift != otherLift)
            return lift > otherLift;
        Element one = this, two = other;
        for (int i = depth; i > otherDepth; i--)
            one = one.Parent!;
        for (int i = otherDepth; i > depth; i--)
            two = two.Parent!;
        if (one == two)
            return depth > otherDepth;
        while (one.Parent != two.Parent)
            (one, two) = (one.Parent!, two.Parent!);
        return one.Index > two.Index;

        static (int Lift, int Depth) Standing(Element element)
        {
            int? lift = null;
            int depth = 0;
            for (Element? above = element; above is not null; above = above.Parent, depth++)
                lift ??= above.Layer;
            return (lift ?? int.MinValue, depth);
        }
    }

    /// <summary>Has the screen drawn again.</summary>
    public void Redraw()
    {
        if (ActiveInTree)
            Stage.Current.Redraw();
    }

    /// <summary>For setters of properties that are drawn: sets the field, and has the screen drawn again if the value is new.</summary>
    protected void Redraw<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }

    private void TellInteractable()
    {
        OnInteractableChanged();
        if (_children is null)
            return;
        foreach (Element child in _children.Items)
            child.TellInteractable();
    }

    /// <summary>Whether drawing it has failed, which is logged only once. It is tried again for every picture.</summary>
    internal bool FailedToDraw { get; set; }

    /// <summary>Whether the element may draw into an area of its parent.</summary>
    internal bool ReachesInto(in Area area)
    {
        if (!IsUpright)
            return true;
        Vector2 corner = Corner;
        return corner.Y - Overhang <= area.Bottom && corner.Y + Height + Overhang >= area.Top
            && corner.X - Overhang <= area.Right && corner.X + Width + Overhang >= area.Left;
    }

    internal bool HasChildren => _children is { Count: > 0 };
}
