using System.Diagnostics;
using SkiaSharp;
using Zarn.Engine.Windows;

namespace Zarn.Bench;

/// <summary>
/// Compares the engine's frames with the time that Skia alone needs to draw the same pictures. The difference is the engine's own cost.
/// </summary>
internal static class SamePictures
{
    private const int Frames = 600;
    private const double MostTimes = 1.3;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    /// <summary>Whether frames take little longer than drawing their pictures with Skia alone.</summary>
    /// <param name="change">Changes something before each frame. Gets the frame's number.</param>
    public static bool Compare(string name, MemoryWindow window, Stage stage, Action<int> change)
    {
        List<double> engine = [], direct = [];
        for (int i = 0; i < Frames; i++)
        {
            change(i);
            stage.Root.Redraw();
            long start = Stopwatch.GetTimestamp();
            stage.Step(_frame);
            engine.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);

            using SKPictureRecorder recorder = new();
            stage.DrawOn(recorder.BeginRecording(new SKRect(0, 0, window.Size.Width, window.Size.Height)));
            using SKPicture picture = recorder.EndRecording();
            SKCanvas canvas = window.BeginDrawing()!;
            start = Stopwatch.GetTimestamp();
            canvas.DrawPicture(picture);
            direct.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        engine.Sort();
        direct.Sort();
        double times = engine[Frames / 2] / direct[Frames / 2];
        Console.WriteLine($"{name}: {engine[Frames / 2]:0.00} ms a frame, drawn directly {direct[Frames / 2]:0.00} ms: {times:0.00} times; slowest in a hundred {engine[Frames * 99 / 100]:0.00} ms");
        return times < MostTimes;
    }

    /// <summary>Whether frames allocate next to no memory while nothing new comes into view.</summary>
    public static bool LeaveNoGarbage(Stage stage, Action<int> change)
    {
        const int few = 64;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            change(i);
            stage.Root.Redraw();
            stage.Step(_frame);
        }
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        Console.WriteLine($"  {bytes} bytes a frame");
        return bytes < few;
    }
}
