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
/// The running engine: one tree of elements in one window, moved on frame by frame. The window's loop steps it in real time;
/// tests step it by hand, with a clock of their own.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The least size of the canvas unless told otherwise; the direction that the window has to spare gets more units.</summary>
    public static readonly Vector2 UsualCanvas = new(1080, 1920);

    /// <summary>From this width on the canvas is as wide as the window, and two screens have room beside each other.</summary>
    public const float WideCanvas = 2200;

    /// <summary>In wider windows that aren't wide enough for two screens the canvas stands in the middle.</summary>
    public const float WidestOfOneScreen = 1440;

    private const int MostFixedStepsPerFrame = 5;

    /// <summary>As wide as the side margins, so that nothing fades that one reads.</summary>
    private const float SoftSide = 40;

    /// <summary>Seconds from frame to frame while nothing moves but somebody waits for something to happen.</summary>
    internal const double WatchfulFrame = 1 / 30.0;

    /// <summary>Seconds from frame to frame while nobody waits for anything.</summary>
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

    /// <summary>Sets up an empty stage in a window. There is one at a time.</summary>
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
        Root = new Element { Name = "Stage" };
        FitWindow();
        Root.BecomeRoot();
    }

    /// <summary>The stage that runs now.</summary>
    public static Stage Current => _current ?? throw new InvalidOperationException("No stage is running.");

    /// <summary>Whether a stage runs.</summary>
    public static bool IsRunning => _current is not null;

    /// <summary>The element that holds everything, as large as the canvas.</summary>
    public Element Root { get; }

    /// <summary>The window that shows the stage.</summary>
    public IWindow Window { get; }

    /// <summary>What the player does.</summary>
    public InputState Input { get; }

    /// <summary>Size of the canvas in units.</summary>
    public Vector2 Canvas { get; private set; }

    /// <summary>Whether the window has room for two screens beside each other.</summary>
    public bool IsWide => Canvas.X >= WideCanvas;

    /// <summary>Pixels per unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>How large letters are at least, in pixels. Set before there are any, where nobody reads them.</summary>
    public float LegiblePixels { private get; init; } = 11;

    /// <summary>The same in units.</summary>
    public float SmallestText => LegiblePixels / PixelsPerUnit;

    /// <summary>Plays what motion sounds like; null is silence.</summary>
    public ISounds? Sounds { get; set; }

    /// <summary>Fires when the program ends.</summary>
    public CancellationToken Quitting => _quitting.Token;

    /// <summary>How many elements the last picture took.</summary>
    public int ElementsDrawn => _painter.Visited;

    /// <summary>Raised when the canvas has another size.</summary>
    public event Action? CanvasChanged;

    /// <summary>Raised in pairs when the window is minimised and restored.</summary>
    public event Action<bool>? Paused;

    /// <summary>What lies around the canvas and behind everything.</summary>
    public ColorSetting Background { get; set; } = Color.Rgb(0x0A0F1C);

    /// <summary>What lies over everything, or nothing.</summary>
    public IOverlay? Overlay { get; set; }

    /// <summary>The colours in which it answers the hand.</summary>
    public HandColors Hand { get; set; } = new(Color.Rgb(0x8FB0FF).Fade(0.165f), Color.Rgb(0xF5F7FC), Color.Rgb(0x44536F));

    internal RoutineRunner Routines { get; } = new();

    internal MotionRunner Motion { get; } = new();

    /// <summary>Whether the next frame will draw.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>
    /// Whether something happens by itself, frame after frame, beside what merely waits. What was drawn just now may go on:
    /// a list glides in its own per-frame call, of which nobody else knows.
    /// </summary>
    public bool IsMoving => NeedsDrawing || _hasDrawn || Motion.IsMoving || MainThread.HasWork || Input.HasReports;

    /// <summary>
    /// How long nothing will happen by itself on a stage that doesn't move: until the next wait is over. Who hands something on in frames
    /// or fixed steps waits for the next one when there is something.
    /// </summary>
    public TimeSpan Rest => TimeSpan.FromSeconds(Math.Min(Motion.IsAboutToMove ? WatchfulFrame : Input.IsDown ? Time.LongestFrame : LongestRest, Routines.NextDue));

    /// <summary>
    /// One frame, in an order that game code relies on: input, queued work, fixed steps, starts and per-frame calls, routines,
    /// motion, late calls, layout, drawing, end-of-frame waits.
    /// </summary>
    public void Step(TimeSpan elapsed)
    {
        // Whoever steps it may have laid a context of their own over this one. What awaits here would go on there, or nowhere.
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

    /// <summary>Lays out now everything that changed.</summary>
    public void LayOut()
    {
        const int mostPasses = 8;
        for (int pass = 0; pass < mostPasses && Root.NeedsLayout; pass++)
            Root.LayOut();
    }

    /// <summary>Draws the stage on any canvas, whether it changed or not.</summary>
    public void DrawOn(SKCanvas canvas)
    {
        canvas.Clear(Background.GetColor());
        int saved = canvas.Save();
        // What comes and goes at the sides isn't seen beside the canvas.
        if (Offset.X > 0)
            canvas.ClipRect(SKRect.Create(Offset.X, 0, Canvas.X * PixelsPerUnit, _windowSize.Height));
        _painter.Paint(canvas, Root, CanvasToPixels);
        Input.Focus.Draw(canvas, CanvasToPixels);
        canvas.RestoreToCount(saved);
        if (Offset.X > 0)
            SoftenSides(canvas);
        Overlay?.Draw(canvas);
    }

    /// <summary>A point of the window in canvas units.</summary>
    public Vector2 ToCanvas(Vector2 pixels) => (pixels - Offset) / PixelsPerUnit;

    /// <summary>A point of the canvas in pixels of the window.</summary>
    public Vector2 ToPixels(Vector2 canvas) => canvas * PixelsPerUnit + Offset;

    /// <summary>Ends the program in order: everybody is told, and what waits for <see cref="Quitting"/> is given up.</summary>
    public void Quit()
    {
        if (_quitting.IsCancellationRequested)
            return;
        foreach (Component component in Everything(shownOnly: true))
            component.Quit();
        Guard.Call(_quitting, static quitting => quitting.Cancel());
    }

    /// <summary>Takes everything down. Another stage may follow.</summary>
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

    /// <summary>Lights and pictures that reach over the canvas fade into what lies beside it, so that they end without an edge.</summary>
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
        // Who was hidden in the meantime still hears of the end.
        foreach (Component component in Everything(shownOnly: paused))
            component.Pause(paused);
    }

    private void FixedSteps()
    {
        _fixedTime = Math.Min(_fixedTime + Time.Delta, MostFixedStepsPerFrame * Time.FixedStep);
        // Rounding must not swallow a step that is due.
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
        // Who comes when everybody has been told of the end would never hear of it, and go on without a window.
        while (!_quitting.IsCancellationRequested && _toStart.TryDequeue(out Component? component))
            component.Start();
    }

    private void Draw()
    {
        if (Window.BeginDrawing() is not { } canvas)
            return;
        // What asks for another picture while this one is drawn gets it in the next frame.
        NeedsDrawing = false;
        DrawOn(canvas);
        Window.EndDrawing();
    }
}
