using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.Engine.Sound;
using Zarn.Engine.Text;
using Zarn.Engine.Windows;

namespace Zarn.Engine;

/// <summary>
/// The running engine: one tree of elements in one window, updated frame by frame. The window's loop calls <see cref="Step"/> in real
/// time; tests call it themselves, with a clock of their own.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The smallest size of the canvas. If the window has other proportions, the canvas is larger in one direction.</summary>
    public static readonly Vector2 UsualCanvas = new(1080, 1920);

    /// <summary>From this width on, the canvas is as wide as the window and has room for two screens side by side.</summary>
    public const float WideCanvas = 2200;

    /// <summary>The widest canvas for one screen. In a wider window without room for two, the canvas stands in the middle.</summary>
    public const float WidestOfOneScreen = 1440;

    private const int MostFixedStepsPerFrame = 5;

    /// <summary>The width of the soft edge at the sides of such a canvas. Screens have margins of this width, so no text fades.</summary>
    private const float SoftSide = 40;

    /// <summary>Seconds between frames while nothing moves but a condition is being watched.</summary>
    internal const double WatchfulFrame = 1 / 30.0;

    /// <summary>Seconds between frames while nothing is being waited for.</summary>
    private const double LongestRest = 1;

    private static Stage? _current;

    private readonly FrameCalls<IEachFrame> _eachFrame = new(static c => c.EachFrame());
    private readonly FrameCalls<ILateFrame> _lateFrame = new(static c => c.LateFrame());
    private readonly FrameCalls<IFixedStep> _fixedStep = new(static c => c.FixedStep());
    private readonly Queue<Component> _toStart = new();
    private readonly Painter _painter = new();
    private readonly CancellationTokenSource _quitting = new();
    private readonly Vector2 _leastCanvas;
    private SKShader? _softSide;
    private Color _softened;
    private SKSizeI _windowSize;
    private double _fixedTime;
    private bool _paused;
    private bool _hasDrawn;

    /// <summary>Sets up an empty stage in a window. There can be only one at a time.</summary>
    public Stage(IWindow window, TimeProvider? time = null, Vector2? leastCanvas = null)
    {
        if (_current is not null)
            throw new InvalidOperationException("There is one stage at a time; dispose the other first.");
        _current = this;
        Window = window;
        _leastCanvas = leastCanvas ?? UsualCanvas;
        Time.Reset();
        Time.Provider = time ?? TimeProvider.System;
        MainThread.Claim();
        Input = new InputState(this);
        // What lies below all pages gets its focus back as they do.
        Root = new Element { Name = "Stage", Behaviours = [new FocusScope { Holds = false }] };
        FitWindow();
        Root.BecomeRoot();
    }

    /// <summary>The running stage.</summary>
    public static Stage Current => _current ?? throw new InvalidOperationException("No stage is running.");

    /// <summary>Whether there is a running stage.</summary>
    public static bool IsRunning => _current is not null;

    /// <summary>The root of the tree, as large as the canvas.</summary>
    public Element Root { get; }

    /// <summary>The window that shows the stage.</summary>
    public IWindow Window { get; }

    /// <summary>The player's input.</summary>
    public InputState Input { get; }

    /// <summary>Size of the canvas in units.</summary>
    public Vector2 Canvas { get; private set; }

    /// <summary>Whether the window has room for two screens beside each other.</summary>
    public bool IsWide => Canvas.X >= WideCanvas;

    /// <summary>Pixels per unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The smallest height of letters, in pixels. It can only be set with the stage, before there are any texts.</summary>
    public float LegiblePixels { private get; init; } = 11;

    /// <summary>The smallest height of letters, in units.</summary>
    public float SmallestText => LegiblePixels / PixelsPerUnit;

    /// <summary>Plays the sounds that elements make; null for silence.</summary>
    public ISounds? Sounds { get; set; }

    /// <summary>Cancelled when the program ends.</summary>
    public CancellationToken Quitting => _quitting.Token;

    /// <summary>How many elements were drawn for the last picture.</summary>
    public int ElementsDrawn => _painter.Visited;

    /// <summary>Raised when the size of the canvas has changed.</summary>
    public event Action? CanvasChanged;

    /// <summary>Raised with true when the window is minimised, and with false when it is restored.</summary>
    public event Action<bool>? Paused;

    /// <summary>The colour behind all elements and around the canvas.</summary>
    public ColorSetting Background { get; set; } = Color.Rgb(0x0A0F1C);

    /// <summary>An overlay above the whole window, or null.</summary>
    public IOverlay? Overlay { get; set; }

    /// <summary>The colours by which elements react to the player.</summary>
    public HandColors Hand { get; set; } = new(Color.Rgb(0x8FB0FF).Fade(0.165f), Color.Rgb(0xF5F7FC), Color.Rgb(0x44536F));

    internal RoutineRunner Routines { get; } = new();

    internal MotionRunner Motion { get; } = new();

    /// <summary>Whether the next frame draws a new picture.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>
    /// Whether the next frame must follow at once, because something moves. After each picture there is one more frame, because an
    /// element may be moving in its own per-frame call, as a scrolling list does.
    /// </summary>
    public bool IsMoving => NeedsDrawing || _hasDrawn || Motion.IsMoving || MainThread.HasWork || Input.HasReports;

    /// <summary>How long a stage on which nothing moves can sleep: until the next wait may end.</summary>
    public TimeSpan Rest => TimeSpan.FromSeconds(Math.Min(Motion.IsAboutToMove ? WatchfulFrame : Input.IsDown ? Time.LongestFrame : LongestRest, Routines.NextDue));

    /// <summary>
    /// Runs one frame. Game code relies on the order: input, queued work, fixed steps, starts and per-frame calls, routines, motions,
    /// late calls, layout, drawing, end-of-frame waits.
    /// </summary>
    public void Step(TimeSpan elapsed)
    {
        // The caller may have set another synchronization context, in which the awaits of this frame would continue, or never do.
        MainThread.Claim();
        if (Time.Provider is ManualTime manual)
            manual.Advance(elapsed);
        Time.Advance(elapsed);
        Pause(Window.IsMinimised);
        FitWindow();
        Input.Deliver();
        MainThread.Drain();
        FixedSteps();
        StartPending();
        _eachFrame.Run();
        Routines.Step(Wait.Kind.Frame);
        Motion.Step(MotionPhase.Frame);
        _lateFrame.Run();
        Motion.Step(MotionPhase.Late);
        StartPending();
        Input.GoOnWithSuccessors();
        LayOut();
        _hasDrawn = NeedsDrawing && !Window.IsMinimised;
        if (_hasDrawn)
            Draw();
        Routines.Step(Wait.Kind.EndOfFrame);
    }

    /// <summary>Lays out at once everything that has changed.</summary>
    public void LayOut()
    {
        const int mostPasses = 8;
        for (int pass = 0; pass < mostPasses && Root.NeedsLayout; pass++)
            Root.LayOut();
    }

    /// <summary>Draws the stage on any canvas, even if nothing has changed.</summary>
    public void DrawOn(SKCanvas canvas)
    {
        canvas.Clear(Background.GetColor());
        int saved = canvas.Save();
        // Screens that slide in or out at the sides must not be visible beside the canvas.
        if (Offset.X > 0)
            canvas.ClipRect(SKRect.Create(Offset.X, 0, Canvas.X * PixelsPerUnit, _windowSize.Height));
        _painter.Paint(canvas, Root, CanvasToPixels);
        Input.Focus.Draw(canvas, CanvasToPixels);
        canvas.RestoreToCount(saved);
        if (Offset.X > 0)
            SoftenSides(canvas);
        Overlay?.Draw(canvas);
    }

    /// <summary>Converts a point of the window to canvas units.</summary>
    public Vector2 ToCanvas(Vector2 pixels) => (pixels - Offset) / PixelsPerUnit;

    /// <summary>Converts a point of the canvas to pixels of the window.</summary>
    public Vector2 ToPixels(Vector2 canvas) => canvas * PixelsPerUnit + Offset;

    /// <summary>Ends the program: tells all components, and cancels whatever waits for <see cref="Quitting"/>.</summary>
    public void Quit()
    {
        if (_quitting.IsCancellationRequested)
            return;
        foreach (Component component in Everything(shownOnly: true))
            component.Quit();
        Guard.Call(_quitting, static quitting => quitting.Cancel());
    }

    /// <summary>Destroys all elements. Another stage can be set up afterwards.</summary>
    public void Dispose()
    {
        if (_current != this)
            return;
        Quit();
        Root.Destroy();
        MainThread.Drain();
        MainThread.Release();
        _painter.Dispose();
        _softSide?.Dispose();
        _quitting.Dispose();
        _current = null;
    }

    internal void Redraw() => NeedsDrawing = true;

    internal void Enlist(Component component)
    {
        if (!component.Started)
            _toStart.Enqueue(component);
        if (component is IEachFrame each)
            _eachFrame.Add(each);
        if (component is ILateFrame late)
            _lateFrame.Add(late);
        if (component is IFixedStep step)
            _fixedStep.Add(step);
        Redraw();
    }

    internal void Dismiss(Component component)
    {
        if (component is IEachFrame each)
            _eachFrame.Remove(each);
        if (component is ILateFrame late)
            _lateFrame.Remove(late);
        if (component is IFixedStep step)
            _fixedStep.Remove(step);
        Redraw();
    }

    private Vector2 Offset => new(MathF.Round((_windowSize.Width - Canvas.X * PixelsPerUnit) / 2), 0);

    private Matrix3x2 CanvasToPixels => Matrix3x2.CreateScale(PixelsPerUnit) * Matrix3x2.CreateTranslation(Offset);

    private List<Component> Everything(bool shownOnly)
    {
        List<Component> all = [];
        Root.Collect(all, shownOnly);
        return all;
    }

    /// <summary>Fades the sides of the canvas into the background, so that pictures that reach them don't end with an edge.</summary>
    private void SoftenSides(SKCanvas canvas)
    {
        Color ground = Background.GetColor();
        if (_softSide is null || _softened != ground)
        {
            _softSide?.Dispose();
            _softSide = SKShader.CreateLinearGradient(new(0, 0), new(1, 0), [ground, ground.Fade(0)], SKShaderTileMode.Clamp);
            _softened = ground;
        }
        float depth = MathF.Floor(SoftSide * PixelsPerUnit);
        DrawSide(Offset.X, depth);
        DrawSide(Offset.X + Canvas.X * PixelsPerUnit, -depth);

        void DrawSide(float edge, float inwards)
        {
            int saved = canvas.Save();
            canvas.Translate(edge, 0);
            canvas.Scale(inwards, _windowSize.Height);
            canvas.DrawRect(0, 0, 1, 1, Brush.Fill(_softSide));
            canvas.RestoreToCount(saved);
        }
    }

    private void FitWindow()
    {
        SKSizeI size = Window.Size;
        if (size == _windowSize || size.Width <= 0 || size.Height <= 0)
            return;
        _windowSize = size;
        PixelsPerUnit = Math.Min(size.Width / _leastCanvas.X, size.Height / _leastCanvas.Y);
        float width = size.Width / PixelsPerUnit;
        Canvas = new(width < WideCanvas ? Math.Min(width, WidestOfOneScreen) : width, size.Height / PixelsPerUnit);
        Root.Resize(Canvas);
        foreach (Label text in Root.FindAll<Label>(withHidden: true))
            text.FitWindow();
        NeedsDrawing = true;
        Guard.Raise(CanvasChanged);
    }

    private void Pause(bool paused)
    {
        if (_paused == paused)
            return;
        _paused = paused;
        NeedsDrawing = true;
        if (paused)
            Input.TakeHandOff();
        Guard.Raise(Paused, paused);
        // The end of a pause is told to hidden components too, because they may have been told of its beginning.
        foreach (Component component in Everything(shownOnly: paused))
            component.Pause(paused);
    }

    private void FixedSteps()
    {
        _fixedTime = Math.Min(_fixedTime + Time.Delta, MostFixedStepsPerFrame * Time.FixedStep);
        // A step that is due must not be missed by a rounding error.
        while (_fixedTime >= Time.FixedStep - 1e-6)
        {
            _fixedTime -= Time.FixedStep;
            _fixedStep.Run();
            Routines.Step(Wait.Kind.FixedStep);
            Motion.Step(MotionPhase.Fixed);
        }
    }

    private void StartPending()
    {
        // Components that were added after the program began to quit would never be told of it, so they aren't started.
        while (!_quitting.IsCancellationRequested && _toStart.TryDequeue(out Component? component))
            component.Start();
    }

    private void Draw()
    {
        if (Window.BeginDrawing() is not { } canvas)
            return;
        // An element that asks for another picture during the drawing gets it in the next frame.
        NeedsDrawing = false;
        DrawOn(canvas);
        Window.EndDrawing();
    }
}
