using Zarn.Engine.Input;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Reads the screen as a player does: elements that are hidden, faded out, cut off or covered don't count.</summary>
internal sealed class ScreenReader(Stage stage)
{
    private const float Readable = 0.5f;

    /// <summary>All readable texts.</summary>
    public IEnumerable<Label> Texts => stage.Root.FindAll<Label>().Where(label => label.Text.Length > 0 && IsSeen(label));

    /// <summary>The button with this text, if it can be pressed.</summary>
    public Pressable? Control(string text) => Texts.Where(label => label.Text == text).Select(label => label.FindAbove<Pressable>()).FirstOrDefault(control =>
        control is { InteractableInTree: true } && stage.Input.Reaches(control));

    /// <summary>Whether a screen is visible and nothing covers it.</summary>
    public bool IsOpen(Element screen) => screen.ActiveInTree && IsSeen(screen);

    private bool IsSeen(Element element)
    {
        Area area = element.CanvasArea;
        // Elements that are drawn above their mask aren't cut off by it.
        bool canBeCut = true;
        for (Element? above = element; above is not null; above = above.Parent)
        {
            if (above.Opacity < Readable || (canBeCut && above.Mask.Cuts && !above.CanvasArea.Contains(area.Centre)))
                return false;
            canBeCut &= above.Layer is null;
        }
        return new Area(0, 0, stage.Canvas.X, stage.Canvas.Y).Contains(area.Centre) && IsUppermost(element, area);
    }

    private bool IsUppermost(Element element, in Area area) =>
        stage.Input.HitsAt(area.Centre) is not [var top, ..] || IsAbove(top, element) || IsAbove(element, top) || !IsDrawnLater(top, element);

    private static bool IsAbove(Element ancestor, Element element)
    {
        for (Element? above = element; above is not null; above = above.Parent)
        {
            if (above == ancestor)
                return true;
        }
        return false;
    }

    private bool IsDrawnLater(Element one, Element other)
    {
        if (LayerOf(one) != LayerOf(other))
            return LayerOf(one) > LayerOf(other);
        Element[] all = [.. stage.Root.FindAll<Element>()];
        return Array.IndexOf(all, one) > Array.IndexOf(all, other);
    }

    private static int LayerOf(Element element)
    {
        for (Element? above = element; above is not null; above = above.Parent)
        {
            if (above.Layer is { } layer)
                return layer;
        }
        return int.MinValue;
    }
}
