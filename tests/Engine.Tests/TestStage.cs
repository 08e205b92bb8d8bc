/*
 * Lets a test drive a whole stage by hand: it shows elements, sends pointer input, runs frames of
 * a chosen length and reads pixels back. Errors from EngineLog are gathered from construction to
 * Dispose, which fails the test if some were not taken. The log and Time.Real are static, so tests
 * must not overlap, and the assembly attribute turns parallel runs off.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Windows;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Zarn.Engine.Tests;

/// <summary>A stage without a real window, whose frames the test runs. Canvas units are pixels.</summary>
internal sealed class TestStage : IDisposable
{
    private readonly List<string> _errors = [];

    public TestStage(int width = 1080, int height = 1920)
    {
        // Comes before the window and the stage, so that errors logged while they are created
        // count too.
        EngineLog.Logged += Note;
        Window = new MemoryWindow(width, height);
        Stage = new Stage(Window, new ManualTime());
    }

    public Stage Stage { get; }
    public MemoryWindow Window { get; }

    /// <summary>The errors logged since the last call. Tests take the errors that they expect.</summary>
    public IReadOnlyList<string> TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    public T Show<T>(T element) where T : Element
    {
        Stage.Root.Children.Add(element);
        return element;
    }

    /// <summary>Rounds to whole microseconds, so that ten steps of 0.01 seconds are exactly 0.1.</summary>
    public void Step(float seconds = 0.01f) => Stage.Step(TimeSpan.FromMicroseconds(Math.Round(seconds * 1e6)));

    public void Run(float seconds, float frame = 0.01f)
    {
        // The microsecond taken off keeps a rounding remainder from adding a frame: 0.1 seconds in
        // frames of 0.01 are ten steps. Zero seconds run none.
        for (double end = Time.Real.TotalSeconds + seconds - 1e-6; Time.Real.TotalSeconds < end;)
            Step(frame);
    }

    public void Press(Element element)
    {
        // An element that was just shown or changed has no current area until it is laid out.
        Stage.LayOut();
        Press(element.CanvasArea.Centre);
    }

    public void Press(Vector2 at)
    {
        Stage.Input.PointerPressed(at.X, at.Y);
        Stage.Input.PointerReleased(at.X, at.Y);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int steps = 5)
    {
        Stage.Input.PointerPressed(from.X, from.Y);
        for (int i = 1; i <= steps; i++)
        {
            // Counts from 1, so the last move lands exactly on the target before the release.
            Vector2 at = Vector2.Lerp(from, to, (float)i / steps);
            Stage.Input.PointerMoved(at.X, at.Y);
            Step();
        }
        Stage.Input.PointerReleased(to.X, to.Y);
        Step();
    }

    public SKColor ColorAt(int x, int y)
    {
        using SKImage picture = Window.Snapshot();
        using SKPixmap pixels = picture.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }

    public void Dispose()
    {
        Stage.Dispose();
        Window.Dispose();
        EngineLog.Logged -= Note;
        // Stands last, so that everything is already released when it throws.
        Assert.Empty(_errors);
    }

    private void Note(EngineLogLevel level, string message, string? stack)
    {
        if (level == EngineLogLevel.Error)
            _errors.Add(stack ?? message);
    }
}
