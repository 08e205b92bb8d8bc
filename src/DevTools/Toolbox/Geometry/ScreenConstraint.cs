using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Keeps a panel where it can be read.</summary>
public static class ScreenConstraint
{
    /// <summary>Moves the panel so far that no side of the canvas cuts it off, nor its top. What is too high for it goes on below.</summary>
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
