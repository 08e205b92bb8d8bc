namespace Zarn.UI.Overlays;

/// <summary>Shows one popup at a time, in the order in which they were opened, so that every question is seen and answered.</summary>
public sealed class PopupQueue : Element
{
    private readonly List<GenericModalPopup> _open = [];

    /// <summary>Whether one lies over the screens.</summary>
    public bool AreOpen => _open.Count > 0;

    public void Add(GenericModalPopup popup)
    {
        if (!_open.Contains(popup))
            _open.Add(popup);
        ShowNext();
    }

    /// <summary>Asks this one now; what it interrupts comes again afterwards.</summary>
    public void MoveToFront(GenericModalPopup popup)
    {
        if (!_open.Remove(popup))
            return;
        _open.Insert(0, popup);
        ShowNext();
    }

    public void Remove(GenericModalPopup popup)
    {
        if (_open.Remove(popup))
            ShowNext();
    }

    /// <summary>One that was answered and waits for the outcome makes way, because that may be what the next one tells.</summary>
    public void ShowNext()
    {
        GenericModalPopup? next = _open.Find(popup => !popup.IsAnswered) ?? _open.FirstOrDefault();
        foreach (GenericModalPopup popup in _open.ToArray())
            popup.Active = popup == next;
    }
}
