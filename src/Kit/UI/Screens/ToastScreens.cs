using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Finds the screen over which a toast is shown. In a wide window there are two to choose from.</summary>
internal static class ToastScreens
{
    /// <summary>Called by the main menu and the stack of pages, because the toasts' area can't use them.</summary>
    public static void Tell() => OverlayHost.Current.Toasts.FindScreens = Find;

    private static (float Told, float Asked, bool AreHeld) Find()
    {
        Columns columns = new(Stage.Current.Canvas.X);
        PageStack? pages = PageStack.Instance;
        PageFrame? top = pages?.Top;
        float right = columns.Right + (columns.Width - columns.Window) / 2;
        if (columns.AreTwo && top is { Page.IsScene: false })
        {
            return pages!.Below(top) is { Page.Allows: < Disturbance.Question }
                ? (right, right, top.Page.Allows < Disturbance.Question)
                : (right, -right, false);
        }
        if (columns.AreTwo && top is null && MainMenu.Instance is not null)
            return (-right, -right, false);
        return (0, 0, Pages.Allow < Disturbance.Question);
    }
}
