/*
 * Owns the menu bar and decides in each frame what is drawn. Draw shows the bar first, whose
 * entries flip the windows' flags, then the windows whose flags are set, and finally the overlays,
 * which don't depend on the bar. Setting IsOpen also tells the two window menus that they were
 * enabled or disabled. The flags, the log and the bar's height are static, so they are shared by
 * all instances and need the registered reset.
 */
using Zarn.DevTools.Counters;
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

/// <summary>The menu bar at the top, through which everything else is reached.</summary>
internal sealed partial class ImGuiMenu : IImGuiDrawer
{
    private const int MostLines = 300;
    private const float UsualBarHeight = 20;

    /// <summary>
    /// Static, so that Log can be called without a menu, and while the menu is closed. The 301st
    /// line pushes out the first.
    /// </summary>
    private static readonly LatestLines<(LogLevel Level, string Text)> _logs = new(MostLines);

    private readonly ImGuiOnlineDebugMenu _onlineDebugMenu = new();
    private readonly ImGuiClientDebugMenu _clientDebugMenu = new();
    private readonly CounterBoard _counters;
    private bool _isOpen;

    public ImGuiMenu(CounterBoard counters) => _counters = counters;

    /// <summary>
    /// Field initialisers run before this constructor, so the log exists when the reset is
    /// registered. A new static field that holds state belongs in this reset too.
    /// </summary>
    static ImGuiMenu() => Statics.OnReset(static () =>
    {
        (_isStoreMenuOpen, _isLogMenuOpen, ImGuiMenuBarHeight) = (false, false, UsualBarHeight);
        _logs.Clear();
    });

    /// <summary>Height of the bar in pixels. Windows stay below it.</summary>
    public static float ImGuiMenuBarHeight { get; private set; } = UsualBarHeight;

    /// <summary>Information that is shown over the game even while the menu is closed.</summary>
    public static List<ImGuiOverlayBase> Overlays { get; } = [new ImGuiGameCenterOverlay()];

    /// <summary>Whether the bar and its windows are visible.</summary>
    public bool IsOpen
    {
        get => _isOpen;
        set
        {
            // Setting the same value again does nothing, so OnEnable and OnDisable take turns.
            if (value == _isOpen)
                return;
            // Changes before the calls below, so code that they reach already sees the new state.
            _isOpen = value;
            if (value)
                OnEnable();
            else
                OnDisable();
        }
    }

    /// <summary>
    /// Also true while the bar is closed, if overlays are enabled and at least one has something to
    /// show.
    /// </summary>
    public bool IsVisible => IsOpen || (ImGuiOverlayBase.IsEnabled() && Overlays.Exists(static one => one.IsVisible));

    /// <summary>The windows of both menus.</summary>
    public IEnumerable<ImGuiBaseDebugWindow> Windows => _onlineDebugMenu.Windows.Concat(_clientDebugMenu.Windows);

    /// <summary>Saves a line of the log. Thread-safe.</summary>
    public static void Log(LogLevel level, string line) => _logs.Add((level, line));

    public void Draw()
    {
        if (IsOpen)
        {
            ShowMainHeaderBar();
            // Read after the bar was drawn, so a click on the entry opens the window in the same
            // frame.
            if (_isStoreMenuOpen)
                ShowStoreMenu();
            if (_isLogMenuOpen)
                ShowLogMenu();
            if (_rendering.IsMenuOpen)
                _rendering.Render();
            _onlineDebugMenu.Render();
            _clientDebugMenu.Render();
        }
        if (ImGuiOverlayBase.IsEnabled())
            foreach (ImGuiOverlayBase overlay in Overlays.Where(static one => one.IsVisible))
                Guard.Call(overlay, static one => one.Render());
    }

    private void OnEnable()
    {
        _onlineDebugMenu.OnEnable();
        _clientDebugMenu.OnEnable();
    }

    private void OnDisable()
    {
        _onlineDebugMenu.OnDisable();
        _clientDebugMenu.OnDisable();
    }

    private void ShowMainHeaderBar()
    {
        using Scope bar = Gui.MenuBar();
        if (!bar.IsOpen)
            return;
        // Measured from the bar itself. While the bar isn't drawn, the last height stays.
        ImGuiMenuBarHeight = Gui.WindowSize.Y;
        AddCheatsMenu();
        AddDataMenu();
        AddDebugMenu();
        _onlineDebugMenu.AddMenu();
        _clientDebugMenu.AddMenu();
        ImGuiGameCenterDebugMenu.AddMenu();
    }
}
