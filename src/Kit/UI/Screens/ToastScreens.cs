using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Tells toasts on which of the player's screens they stand.</summary>
internal static class ToastScreens
{
    /// <summary>To be called by whatever brings screens into the window.</summary>
    public static void Tell() => OverlayHost.Current.Toasts.FindScreens = Find;

    private static (float Told, float Asked, bool AreHeld) Find()
    {
        Columns columns = new(Stage.Current.Canvas.X);
        PageStack? pages = PageStack.Instance;
        PageFrame? top = pages?.Top;
        float right = columns.Right + (columns.Width - columns.Window) / 2;
        if (columns.AreTwo && top is { Page.IsScene: false })
        {
            return pages!.Below(top) is { Page.KeepsQuestionsAway: true }
                ? (right, right, top.Page.KeepsQuestionsAway)
                : (right, -right, false);
        }
        if (columns.AreTwo && top is null && MainMenu.Instance is not null)
            return (-right, -right, false);
        bool isAtGame = false;
        for (PageFrame? page = top; page is not null; page = pages!.Below(page))
            isAtGame |= page.Page.KeepsQuestionsAway;
        return (0, 0, isAtGame);
    }
}
