using System.Globalization;
using Material.Icons;

namespace Zarn.UI.Overlays;

/// <summary>Toasts that stay until they are answered. One is visible at a time, at first the newest; arrows lead to the others.</summary>
internal sealed class WaitingToasts : Column
{
    private const float BarHeight = 80, BarWidth = 320;

    private readonly Column _places = new();
    private readonly Label _count = new(TextStyle.Label) { Place = Place.Fill(), Align = Align.Centre, Color = Palette.TextDiamond2 };
    private readonly IconButton _back, _on;
    private readonly Box _bar;
    private int _shown;

    public WaitingToasts()
    {
        _back = new IconButton(MaterialIconKind.ChevronLeft) { Place = Place.Left(), Press = () => SwapToNext(-1) };
        _on = new IconButton(MaterialIconKind.ChevronRight) { Place = Place.Right(), Press = () => SwapToNext(1) };
        _bar = new Box(Palette.Default_2, radius: 16)
        {
            Place = Place.At(0, 0, BarWidth, BarHeight),
            Shadow = Shadows.Passing,
            CatchesInput = true,
            Children = [_count, _back, _on],
        };
        (Gap, Active) = (16, false);
        Children = [_places, new Row { Along = Align.Centre, Children = [_bar] }];
    }

    /// <summary>Whether they are hidden for now.</summary>
    public bool AreHeld
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    }

    public int Count => _places.Children.Count;

    /// <summary>Shows a toast. It hears nothing for a moment: a press may be meant for what it covers, or for the toast before.</summary>
    public void Add(Toast toast)
    {
        _places.Children.Add(new ToastPlace(toast));
        Show(_places.Children.Count - 1);
        toast.Children.Add(new FirstLook());
    }

    /// <summary>Shows the next toast after one has gone.</summary>
    public void Refresh() => Show(_shown);

    private void SwapToNext(int direction) => Show(_shown + direction);

    private void Show(int index)
    {
        // Whoever comes back to the toast has seen it.
        if (index != _shown)
            _places.Find<FirstLook>()?.Destroy();
        int count = _places.Children.Count;
        _shown = Math.Clamp(index, 0, Math.Max(0, count - 1));
        foreach ((int at, Element place) in _places.Children.Index())
            place.Active = at == _shown;
        _count.Text = string.Create(CultureInfo.InvariantCulture, $"{_shown + 1}/{count}");
        (_back.Interactable, _on.Interactable) = (_shown > 0, _shown < count - 1);
        _bar.Parent!.Active = count > 1;
        Active = count > 0 && !AreHeld;
    }
}
