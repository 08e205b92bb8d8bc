using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Windows;
using Zarn.UI.Pictures;

namespace Zarn.Gallery;

/// <summary>Takes every frame of a motion, finds those that jump, and puts some of them side by side.</summary>
internal sealed class FilmCamera : IDisposable
{
    public const float FrameTime = 0.01f;

    /// <summary>How many frames stand side by side.</summary>
    private const int RowLength = 8;

    private const float Scale = 1 / 4f;
    private const int Gap = 6;

    private readonly Strip _strip;
    private readonly MemoryWindow _window;
    private readonly Stage _stage;
    private readonly List<FilmFrame> _frames = [];

    public FilmCamera(Strip strip)
    {
        _strip = strip;
        _window = new MemoryWindow((int)(strip.Size.X * Scale), (int)(strip.Size.Y * Scale)) { IsMinimised = true };
        _stage = new Stage(_window, new ManualTime(), strip.Size) { Background = Palette.BackGround, LegiblePixels = 0 };
    }

    /// <summary>Plays it, and says at which moments more changed than the frames around explain.</summary>
    public IReadOnlyList<string> Film()
    {
        Element element = _strip.Build();
        _stage.Root.Children.Add(element);
        Settle();
        if (_strip.Before is { } before)
        {
            before(new Hand(_stage, Pass), element);
            Settle();
        }
        Take();
        Hand hand = new(_stage, PassSeen);
        _strip.Begin(hand, element);
        hand.Wait(_strip.Seconds);
        return IsStill() ? ["nothing moves in it"] : [.. JumpFinder.Find(_frames, _strip.HasLights)];
    }

    /// <summary>The strip as a picture: from the first frame to the last, more of them where more changes.</summary>
    public SKImage Develop()
    {
        const float stillness = 0.005f;
        float[] passed = new float[_frames.Count];
        for (int i = 1; i < passed.Length; i++)
            passed[i] = passed[i - 1] + _frames[i].ChangeSince(_frames[i - 1]) + stillness;
        int width = _window.Size.Width + Gap, height = _window.Size.Height + Gap, shown = _strip.Rows * RowLength;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(RowLength * width - Gap, _strip.Rows * height - Gap));
        for (int i = 0; i < shown; i++)
        {
            float due = passed[^1] * i / (shown - 1);
            SKBitmap picture = _frames[i < shown - 1 ? Array.FindIndex(passed, at => at >= due) : ^1].Picture;
            surface.Canvas.DrawBitmap(picture, i % RowLength * width, i / RowLength * height, SKSamplingOptions.Default);
        }
        return surface.Snapshot();
    }

    public void Dispose()
    {
        _stage.Dispose();
        _window.Dispose();
        foreach (FilmFrame frame in _frames)
            frame.Dispose();
    }

    /// <summary>Whether all it shows is a press: some of the picture changes for a moment, stays where it is, and looks as before at the end.</summary>
    private bool IsStill()
    {
        const float press = 0.1f, difference = 0.01f, nudge = 24;
        FilmFrame first = _frames[0];
        return _frames[^1].ChangeSince(first) < difference && _frames.All(frame => frame.ChangeSince(first) < press
            && frame.Seen.All(element => !first.Places.TryGetValue(element, out Vector2 from) || Vector2.Distance(from, frame.Places[element]) < nudge));
    }

    private void Settle()
    {
        for (float passed = 0; passed < 1.2f; passed += FrameTime)
            Pass();
    }

    private void Pass() => _stage.Step(TimeSpan.FromSeconds(FrameTime));

    private void PassSeen()
    {
        Pass();
        Take();
    }

    private void Take() => _frames.Add(new FilmFrame(_stage));
}
