using Zarn.Engine.Motion;

namespace Zarn.UI.Panels;

/// <summary>A place below a row that unfolds to show details. It follows the height of its content.</summary>
public sealed class Drawer : Element
{
    private Tween? _folding;

    public Drawer()
    {
        Place = Place.Top(height: 0);
        Mask = Mask.Rectangle;
        Active = false;
    }

    /// <summary>The details. Other details replace them at once; null folds the drawer up.</summary>
    public Element? Content
    {
        get;
        set
        {
            if (field == value)
                return;
            Element? before = field;
            field = value;
            if (value is not null)
            {
                Children = [value];
                value.Place = Place.Top();
            }
            Fold(before is not null && value is not null);
        }
    }

    private void Fold(bool isOpen)
    {
        _folding?.Kill();
        Active = true;
        if (!ActiveInTree || isOpen)
            Rest();
        else
            _folding = this.HeightTo(Content?.Measure(Width) is { } size ? size.Y : 0, Motions.Panel).Then(Rest);
    }

    private void Rest()
    {
        Height = Content is null ? 0 : Place.Auto;
        Active = Content is not null;
        if (Content is null)
            Children = null;
    }
}
