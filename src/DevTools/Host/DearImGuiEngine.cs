using System.Numerics;
using ImGuiNET;
using SkiaSharp;
using Zarn.DevTools.Counters;
using Zarn.Engine.Input;

namespace Zarn.DevTools.Host;

/// <summary>
/// Runs an immediate-mode GUI over the stage. What its drawers describe in a frame is drawn above everything else. The library is
/// loaded in the first frame in which there is something to show.
/// </summary>
internal sealed class DearImGuiEngine : Behaviour, IEachFrame, IOverlay
{
    /// <summary>From this window height on, in pixels, the usual font would be too small to read.</summary>
    private const int FineScreen = 1500;

    private readonly List<IImGuiDrawer> _drawers = [];
    private DearImGuiInputManager? _input;
    private ImGuiFonts? _fonts;
    private ImGuiRenderer? _renderer;
    private bool _isVisible;

    /// <summary>Raised when F12 is pressed.</summary>
    public event Action? MenuKeyPressed;

    /// <summary>The counters on the screen, below the windows.</summary>
    public CounterBoard Counters { get; } = new();

    public bool WantsText => _isVisible && _input is { WantsText: true };

    public void Add(IImGuiDrawer drawer) => _drawers.Add(drawer);

    public void EachFrame()
    {
        if (Counters.IsVisible)
        {
            Counters.EachFrame();
            Owner.Redraw();
        }
        bool wasVisible = _isVisible;
        _isVisible = _drawers.Exists(static one => one.IsVisible);
        if (!_isVisible && !wasVisible)
            return;
        // Also when nothing is shown any more, to remove what was there.
        Owner.Redraw();
        if (_isVisible)
            Describe();
        else
            _input!.Forget();
        Stage.Current.Input.SettleText();
    }

    public void Draw(SKCanvas canvas)
    {
        if (Counters.IsVisible)
            Counters.Draw(canvas, new(Stage.Current.Window.Size.Width, Stage.Current.Window.Size.Height));
        if (_isVisible)
            _renderer?.Draw(canvas);
    }

    public bool PointerMoved(Vector2 position) => _isVisible && _input?.PointerMoved(position) == true;

    public bool ButtonChanged(PointerButton button, bool isDown, Vector2 position) => _isVisible && _input?.ButtonChanged(button, isDown, position) == true;

    public bool WheelTurned(Vector2 wheel) => _isVisible && _input?.WheelTurned(wheel) == true;

    public bool KeyDown(Key key, KeyModifiers modifiers, bool held)
    {
        if (key != Key.F12)
            return _isVisible && _input?.KeyDown(key, modifiers) == true;
        if (!held)
            Guard.Raise(MenuKeyPressed);
        return true;
    }

    public bool TextTyped(string text) => _isVisible && _input?.TextTyped(text) == true;

    protected override void OnEnabled() => Stage.Current.Overlay = this;

    protected override void OnDisabled() => Stage.Current.Overlay = null;

    protected override void OnDestroyed()
    {
        if (_input is null)
            return;
        _renderer?.Dispose();
        ImGui.DestroyContext();
        _fonts?.Dispose();
    }

    private void Describe()
    {
        if (_input is null)
            Begin();
        ImGuiIOPtr io = ImGui.GetIO();
        SKSizeI size = Stage.Current.Window.Size;
        Vector2 room = new(Math.Max(1, size.Width), Math.Max(1, size.Height));
        Gui.IsResized = io.DisplaySize != room;
        io.DisplaySize = room;
        io.DeltaTime = Math.Max(Time.RealDelta, 1e-4f);
        ImGui.NewFrame();
        try
        {
            ImGui.PushFont(size.Height >= FineScreen ? _fonts!.Large : _fonts!.Usual);
            foreach (IImGuiDrawer drawer in _drawers)
                if (drawer.IsVisible)
                    Guard.Call(drawer, static d => d.Draw());
            ImGui.PopFont();
        }
        finally
        {
            ImGui.Render();
        }
    }

    private void Begin()
    {
        ImGui.CreateContext();
        _input = new DearImGuiInputManager();
        _fonts = new ImGuiFonts();
        _renderer = new ImGuiRenderer();
        ImGuiStyle.Apply();
    }
}
