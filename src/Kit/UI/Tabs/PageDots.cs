using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Tabs;

/// <summary>A dot for each page, the current one lit. A press on a dot, or an arrow key, opens its page.</summary>
public sealed class PageDots : ButtonBase
{
    private const float Radius = 8, Distance = 32, FieldHeight = 72, Side = 28;

    public PageDots(int count)
    {
        Count = count;
        Place = Place.TopCentre(0, Distance * (count - 1) + 2 * (Radius + Side), FieldHeight);
    }

    /// <summary>Raised with the index of the page that the player has chosen.</summary>
    public event Action<int>? Chosen;

    /// <summary>Number of pages.</summary>
    public int Count { get; }

    /// <summary>The index of the current page.</summary>
    public int Current { get; set => Redraw(ref field, value); }

    protected override bool HasListeners => Chosen is not null;

    public override void PointerClick(PointerEvent pointer)
    {
        base.PointerClick(pointer);
        Choose((int)MathF.Round((FromCanvas(pointer.Position).X - Side - Radius) / Distance));
    }

    public override bool KeyDown(Key key, KeyModifiers modifiers)
    {
        if (key is not (Key.Left or Key.Right))
            return base.KeyDown(key, modifiers);
        Choose(Current + (key == Key.Left ? -1 : 1));
        return true;
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        for (int i = 0; i < Count; i++)
            canvas.DrawCircle(Side + Radius + i * Distance, Height / 2, Radius, Brush.Fill(i == Current ? Palette.Light : Palette.Default_4));
    }

    private void Choose(int page)
    {
        page = Math.Clamp(page, 0, Count - 1);
        if (page != Current)
            Guard.Raise(Chosen, page);
    }
}
