namespace Zarn.UI.Overlays;

/// <summary>Shows one popup at a time, in the order in which they were opened, so that the player answers each.</summary>
public sealed class PopupQueue : Element
{
    private readonly List<GenericModalPopup> _open = [];
    private readonly Live<bool> _areOpen = new(false);

    /// <summary>Whether a popup is open.</summary>
    public ILive<bool> AreOpen => _areOpen;

    public void Add(GenericModalPopup popup)
    {
        if (!_open.Contains(popup))
            _open.Add(popup);
        ShowNext();
    }

    /// <summary>Shows this popup now. The one that it interrupts is shown again afterwards.</summary>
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

    /// <summary>
    /// Shows the first popup that isn't answered. One whose action is still running makes way, as the next may be about its result.
    /// </summary>
    public void ShowNext()
    {
        GenericModalPopup? next = _open.Find(popup => !popup.IsAnswered) ?? _open.FirstOrDefault();
        foreach (GenericModalPopup popup in _open.ToArray())
            popup.Active = popup == next;
        _areOpen.Value = next is not null;
    }
}
