namespace Zarn.UI.Overlays;

/// <summary>What lies above what, over all screens. Below these are the numbers that screens use for themselves.</summary>
public static class OverlayLayers
{
    public const int Sheets = 100;

    /// <summary>What leads through a lesson.</summary>
    public const int Lessons = 400;

    /// <summary>Above what lessons light, so that a question is never out of reach.</summary>
    public const int Popups = 500;

    public const int Menus = 550;

    public const int Toasts = 600;

    /// <summary>What flies from one place to another, wherever both lie.</summary>
    public const int Flights = 650;

    public const int Waiting = 700;

    public const int Loading = 800;

    /// <summary>What stops everything else, loading too. Only tooltips lie above it.</summary>
    public const int Notices = 900;
}
