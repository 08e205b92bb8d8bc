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

    /// <summary>0 to 1 for the whole subtree, which fades as one picture. At 0 nothing is drawn, but input still arrives.</summary>
    public float Opacity { get => _opacity; set => Redraw(ref _opacity, value); }

    /// <summary>The share of <see cref="Opacity"/> that its own state leaves it, such as being out of use.</summary>
    protected internal virtual float StateOpacity => 1;

    /// <summary>1 for the subtree as it is drawn; above that it shines, below it dims.</summary>
    public float Brightness { get; set => Redraw(ref field, value); } = 1;

    /// <summary>
    /// Lifts the subtree above everything of a lower number, for drawing and input alike; null leaves it in the order of the
    /// tree. A lifted subtree leaves the masks above it but keeps their opacity.
    /// </summary>
    public int? Layer { get => _layer; set => Redraw(ref _layer, value); }

    /// <summary>Whether what is lifted out of the subtree stays below what lies on it: a screen that another one just covers.</summary>
    public bool KeepsLayers { get; set => Redraw(ref field, value); }

    /// <summary>Cuts off what reaches beyond the element, for drawing and input alike.</summary>
    public Mask Mask { get => _mask; set => Redraw(ref _mask, value); }

    /// <summary>Whether the pointer stops here. Set by itself on elements that handle it.</summary>
    public bool CatchesInput { get; set; }

    /// <summary>Whether the pointer stops at this point of the element, which only those override that catch it in places.</summary>
    protected internal virtual bool CatchesInputAt(Vector2 point) => CatchesInput;

    /// <summary>False lets the pointer through the whole subtree to what lies below.</summary>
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

    /// <summary>Whether the element and everything above it is interactable.</summary>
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

    /// <summary>True on the content of long lists: children outside the mask are not even visited.</summary>
    protected internal bool SkipsHiddenChildren { get; set; }

    /// <summary>How far the element draws beyond its rectangle, for shadows, glows and what sticks out.</summary>
    protected internal float Overhang { get; init; }

    /// <summary>
    /// Draws the element itself in its own units, (0, 0) at its top left; the children follow. Called only when something
    /// on the screen has changed; whoever changes what it draws says so with <see cref="Redraw"/>.
    /// </summary>
    protected internal virtual void Draw(SKCanvas canvas) { }

    /// <summary>
    /// Draws the element in place of <see cref="Draw"/> while it fades or shines, for those that are a single picture and can do so with this
    /// paint. False leaves it to a layer.
    /// </summary>
    protected internal virtual bool DrawThrough(SKCanvas canvas, SKPaint veil) => false;

    /// <summary>Draws above the children.</summary>
    protected internal virtual void DrawOver(SKCanvas canvas) { }

    /// <summary>Whether the element lies over the other one where they meet: it is lifted higher, or comes later in the tree.</summary>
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

    /// <summary>Asks for a new picture.</summary>
    public void Redraw()
    {
        if (ActiveInTree)
            Stage.Current.Redraw();
    }

    /// <summary>For the setter of something that is drawn: takes the value, and asks for a new picture when it is another one.</summary>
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

    /// <summary>Set once it failed to draw itself, which is told only once: it is tried again for every picture.</summary>
    internal bool FailedToDraw { get; set; }

    /// <summary>Whether anything that it draws may lie in an area of its parent.</summary>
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
