using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Keeps panels inside the screen.</summary>
public static class ScreenConstraint
{
    /// <summary>Moves a panel so that its sides and its top are inside the canvas. If it is too high, its bottom stays outside.</summary>
    public static void ConstrainToScreen(Element panel, Element canvas)
    {
        Area area = panel.CanvasArea, screen = canvas.CanvasArea;
        Vector2 shift = new(
            area.Left < screen.Left ? screen.Left - area.Left : MathF.Min(0, screen.Right - area.Right),
            MathF.Max(0, screen.Top - area.Top));
        if (panel.Parent is { } parent)
            panel.Position += parent.FromCanvas(parent.ToCanvas(Vector2.Zero) + shift);
    }
}
