using System.Numerics;
using Zarn.App;
using Zarn.App.Menu;
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

/// <summary>
/// A window of the developer menu. It says its name and describes its content in every frame in which it is open; everything else is
/// done here.
/// </summary>
/// <remarks>
/// It keeps no manager, since each start of the game makes all of them anew: it asks <see cref="World"/> while it draws. Where nobody is
/// signed in the description ends there, and the window stays empty.
/// </remarks>
internal abstract class ImGuiBaseDebugWindow
{
    private const float LeastSize = 200;

    private bool _isMenuOpen;
    private string? _failure;

    public bool IsMenuOpen => _isMenuOpen;

    /// <summary>All that knows the player who is here.</summary>
    /// <exception cref="OperationCanceledException">Nobody is signed in.</exception>
    protected static GameplayUniverse World => Known(Game).Universe;

    /// <summary>What the game's own screens are given, to open them from here.</summary>
    /// <exception cref="OperationCanceledException">Nobody is signed in.</exception>
    protected static MenuWays Ways => new(Known(Game));

    /// <summary>The game while somebody is signed in, or none.</summary>
    internal static GameManager? Game =>
        GameManager.Instance is { CurrentState: EGameState.Ftue or EGameState.Download or EGameState.Gameplay } game ? game : null;

    /// <summary>Its entry in the menu and its title. Two of the same name share one window.</summary>
    public abstract string GetDebugName();

    /// <summary>The menu has come up.</summary>
    public virtual void OnEnable() { }

    /// <summary>The menu has gone.</summary>
    public virtual void OnDisable() { }

    /// <summary>Describes its entry in the menu.</summary>
    public virtual void RenderMenu()
    {
        if (Gui.MenuItem(GetDebugName(), _isMenuOpen))
            OnMenuClicked();
    }

    /// <summary>Describes the window.</summary>
    public virtual void Render()
    {
        using Scope window = Gui.Window(GetDebugName(), ref _isMenuOpen);
        if (!window.IsOpen)
            return;
        Gui.WindowSize = Vector2.Max(Gui.WindowSize, new(LeastSize));
        try
        {
            ShowDebugUI();
            _failure = null;
        }
        catch (OperationCanceledException)
        {
            // There is nobody to tell of.
        }
        catch (Exception error)
        {
            TellOnce(error);
        }
        ClampDebugWindow();
    }

    public void OnMenuClicked() => _isMenuOpen = !_isMenuOpen;

    /// <summary>Describes what stands in the window.</summary>
    protected abstract void ShowDebugUI();

    /// <summary>Keeps the window's title below the menu bar.</summary>
    private static void ClampDebugWindow()
    {
        Vector2 position = Gui.WindowPosition;
        if (position.Y < ImGuiMenu.ImGuiMenuBarHeight)
            Gui.WindowPosition = position with { Y = ImGuiMenu.ImGuiMenuBarHeight };
    }

    private static GameManager Known(GameManager? game) => game ?? throw new OperationCanceledException("Nobody is signed in.");

    // It may well fail again in the next frame.
    private void TellOnce(Exception error)
    {
        if (_failure == error.Message)
            return;
        _failure = error.Message;
        Logger.ErrorLocal(LogCategory.Core, "The window {0} can't be drawn: {1}", GetDebugName(), error);
    }
}
