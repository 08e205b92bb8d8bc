using System.Numerics;
using Zarn.App;
using Zarn.App.Menu;
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

/// <summary>
/// A window of the developer menu. A derived class gives its name, and describes its content in every frame in which the window is
/// open.
/// </summary>
/// <remarks>
/// Windows must not keep managers, because each start of the game makes new ones: use <see cref="World"/> while drawing. When nobody is
/// signed in, it throws, and the window stays empty.
/// </remarks>
internal abstract class ImGuiBaseDebugWindow
{
    private const float LeastSize = 200;

    private bool _isMenuOpen;
    private string? _failure;

    public bool IsMenuOpen => _isMenuOpen;

    /// <summary>The managers of the signed-in player.</summary>
    /// <exception cref="OperationCanceledException">Nobody is signed in.</exception>
    protected static GameplayUniverse World => Known(Game).Universe;

    /// <summary>The objects with which the game's own screens are opened.</summary>
    /// <exception cref="OperationCanceledException">Nobody is signed in.</exception>
    protected static MenuWays Ways => new(Known(Game));

    /// <summary>The game while a player is signed in; otherwise null.</summary>
    internal static GameManager? Game =>
        GameManager.Instance is { CurrentState: EGameState.Ftue or EGameState.Download or EGameState.Gameplay } game ? game : null;

    /// <summary>The name of its menu entry, and its title. Windows with the same name are merged into one.</summary>
    public abstract string GetDebugName();

    /// <summary>Called when the menu is opened.</summary>
    public virtual void OnEnable() { }

    /// <summary>Called when the menu is closed.</summary>
    public virtual void OnDisable() { }

    /// <summary>Describes its menu entry.</summary>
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
            // Nobody is signed in, so there is nothing to show.
        }
        catch (Exception error)
        {
            TellOnce(error);
        }
        ClampDebugWindow();
    }

    public void OnMenuClicked() => _isMenuOpen = !_isMenuOpen;

    /// <summary>Describes the window's content.</summary>
    protected abstract void ShowDebugUI();

    /// <summary>Keeps the window's title below the menu bar.</summary>
    private static void ClampDebugWindow()
    {
        Vector2 position = Gui.WindowPosition;
        if (position.Y < ImGuiMenu.ImGuiMenuBarHeight)
            Gui.WindowPosition = position with { Y = ImGuiMenu.ImGuiMenuBarHeight };
    }

    private static GameManager Known(GameManager? game) => game ?? throw new OperationCanceledException("Nobody is signed in.");

    // Logs an error once, because it may happen again in every frame.
    private void TellOnce(Exception error)
    {
        if (_failure == error.Message)
            return;
        _failure = error.Message;
        Logger.ErrorLocal(LogCategory.Core, "The window {0} can't be drawn: {1}", GetDebugName(), error);
    }
}
