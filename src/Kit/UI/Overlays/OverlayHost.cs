namespace Zarn.UI.Overlays;

/// <summary>The parent of everything that lies over the screens. It outlives them, and is created at the first use.</summary>
public sealed class OverlayHost : UISingleton<OverlayHost>
{
    public OverlayHost()
    {
        Place = Place.Fill();
        Children = [Sheets, Lessons, Popups, Menus, Toasts, Flights, Waiting, Loading];
    }

    public static OverlayHost Current
    {
        get
        {
            if (Instance is { } host)
                return host;
            host = new OverlayHost();
            // After the end of the stage, a task may still want to show something. The host then stays without a parent, so nobody sees it.
            if (Stage.Current.Root.Exists)
            {
                Stage.Current.Root.Children.Add(host);
                Tooltips.Prepare();
            }
            return host;
        }
    }

    /// <summary>Whether something blocks the screens.</summary>
    public static bool IsCovering => Instance is { } host && (host.FindAll<Blocker>().Any() || host.FindAll<LoadingScreen>().Any());

    /// <summary>Whether toasts can be read: not while the window is minimised, nor under a loading screen.</summary>
    public static bool ShowsToasts => !Stage.Current.Window.IsMinimised && !Current.Loading.Children.Any(static screen => screen.Active);

    /// <summary>Closes everything, because the player signs out.</summary>
    public static void CloseAll()
    {
        // Waiting popups are closed first, or each would be shown when the one before it closes.
        foreach (Modal modal in Current.FindAll<Modal>(withHidden: true).Reverse().ToArray())
            modal.MakeWay();
        Toast.CloseAll();
        // Whoever comes next needn't wait for answers to the player before.
        Current.Waiting.Children = null;
    }

    /// <summary>
    /// Called when another screen opens: closes the sheets and menus over the present one, the popup whose button has opened it, and what had
    /// opened by itself: the player has followed the toast of a kick-off above it. Other popups stay until they are answered.
    /// </summary>
    /// <param name="column">The column of the new screen; sheets over the other column then stay. Null closes all.</param>
    internal static void MakeWay(ScreenColumn? column = null)
    {
        if (Instance is not { } host)
            return;
        foreach (Modal modal in host.FindAll<Modal>().Reverse().ToArray())
        {
            bool isElsewhere = column is not null && modal is Sheet sheet && sheet.Column != column;
            if (!isElsewhere && (modal is not GenericModalPopup || modal.IsUnasked || Stage.Current.Input.WasLastIn(modal)))
                modal.MakeWay();
        }
    }

    public Element Sheets { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Sheets };

    public Element Lessons { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Lessons };

    public PopupQueue Popups { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Popups };

    public Element Menus { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Menus };

    public ToastStack Toasts { get; } = new() { Layer = OverlayLayers.Toasts };

    public Element Flights { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Flights };

    public Element Loading { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Loading };

    public Element Waiting { get; } = new() { Place = Place.Fill(), Layer = OverlayLayers.Waiting };
}
