namespace Zarn.UI.Overlays;

/// <summary>The order of everything above the screens. Screens use lower numbers for their own parts.</summary>
public static class OverlayLayers
{
    public const int Sheets = 100;

    /// <summary>The guide of a lesson.</summary>
    public const int Lessons = 400;

    /// <summary>Above the lessons, so that a question can always be answered.</summary>
    public const int Popups = 500;

    public const int Menus = 550;

    public const int Toasts = 600;

    /// <summary>Elements that fly from one place to another.</summary>
    public const int Flights = 650;

    public const int Waiting = 700;

    public const int Loading = 800;

    /// <summary>Notices that interrupt everything, even loading. Only tooltips lie above them.</summary>
    public const int Notices = 900;
}
