using System.Numerics;

namespace Zarn.UI.Overlays;

/// <summary>The room that a toast takes among others. It is as high as the toast, also while that is still on its way up.</summary>
internal sealed class ToastPlace : Element
{
    public ToastPlace(Toast toast)
    {
        Place = Place.Top();
        Children = [toast];
    }

    protected override Vector2 MeasureContent(float width) => Children is [var toast] ? toast.Measure(width) : Vector2.Zero;
}
