using System.Numerics;

namespace Zarn.UI.Overlays;

/// <summary>The place of a toast in the stack. It has the toast's height even while the toast is still moving there.</summary>
internal sealed class ToastPlace : Element
{
    public ToastPlace(Toast toast)
    {
        Place = Place.Top();
        Children = [toast];
    }

    protected override Vector2 MeasureContent(float width) => Children is [var toast] ? toast.Measure(width) : Vector2.Zero;
}
