using Zarn.Events;

namespace Zarn.EventScreens.Panels;

/// <summary>A column of event panels.</summary>
internal sealed class HubPanels<TPanel> : Column where TPanel : HubPanel
{
    private readonly Func<ZarnEvent, TPanel> _make;
    private List<TPanel> _panels = [];

    /// <param name="make">Makes the panel of an event. <see cref="HubPanel.Show"/> fills it afterwards.</param>
    public HubPanels(Func<ZarnEvent, TPanel> make)
    {
        _make = make;
        Gap = 24;
    }

    /// <summary>The panels from top to bottom.</summary>
    public IReadOnlyList<TPanel> Panels => _panels;

    /// <summary>Shows exactly these events. Panels of events that were there before are kept.</summary>
    public void Show(IEnumerable<ZarnEvent> events)
    {
        List<TPanel> before = _panels;
        _panels = [];
        foreach (ZarnEvent one in events)
        {
            TPanel? panel = before.Find(panel => panel.Event.Equals(one));
            if (panel is null)
                Children.Add(panel = _make(one));
            panel.Show(one);
            panel.Index = _panels.Count;
            _panels.Add(panel);
        }
        foreach (TPanel gone in before.Except(_panels))
            gone.Destroy();
        Active = _panels.Count > 0;
    }
}
