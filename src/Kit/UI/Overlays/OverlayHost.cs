namespace Zarn.UI.Overlays;

/// <summary>Holds everything that lies over the screens. It outlives them and comes into being when it is first needed.</summary>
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
            // What ends with the program may still have something to say. Nobody sees it any more.
            if (Stage.Current.Root.Exists)
            {
                Stage.Current.Root.Children.Add(host);
                Tooltips.Prepare();
            }
            return host;
        }
    }

    /// <summary>Whether anything lies over the screens that keeps the player from them.</summary>
    public static bool IsCovering => Instance is { } host && (host.FindAll<Blocker>().Any() || host.FindAll<LoadingScreen>().Any());

    /// <summary>Takes away all that is open, because the player leaves whom it was for. The screens come back without any of it.</summary>
    public static void CloseAll()
    {
        // Those that wait go first, or each would have its turn.
        foreach (Modal modal in Current.FindAll<Modal>(withHidden: true).Reverse().ToArray())
            modal.Close();
        Toast.CloseAll();
    }

    /// <summary>
    /// Another screen comes: closes the sheets and menus that lie over this one, and the popup that it comes from. One that merely
    /// happens to be open stays until it is answered.
    /// </summary>
    /// <param name="column">Where it comes, if what lies over the screen beside that is to stay.</param>
    internal static void MakeWay(ScreenColumn? column = null)
    {
        if (Instance is not { } host)
            return;
        foreach (Modal modal in host.FindAll<Modal>().Reverse().ToArray())
        {
            bool isElsewhere = column is not null && modal is Sheet sheet && sheet.Column != column;
            if (!isElsewhere && (modal is not GenericModalPopup || Stage.Current.Input.WasLastIn(modal)))
                modal.Close();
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
