/*
 * Draws curves of frame time and managed memory. Each drawn frame adds one value to both arrays,
 * so they only advance while the window is drawn.
 */
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

/// <summary>Small curves of the latest frames' times.</summary>
internal sealed class RenderingWindow : ImGuiBaseDebugWindow
{
    private const int Frames = 240;
    private const float Megabyte = 1_000_000;

    private readonly float[] _milliseconds = new float[Frames], _megabytes = new float[Frames];

    public override string GetDebugName() => "Rendering Debug Window Toggle";

    protected override void ShowDebugUI()
    {
        Push(_milliseconds, Time.RealDelta * 1000);
        // Passing false avoids forcing a collection in each frame, which would distort the times.
        Push(_megabytes, GC.GetTotalMemory(forceFullCollection: false) / Megabyte);
        Gui.Graph("Frame", _milliseconds, $"{_milliseconds[^1]:0.0} ms");
        Gui.Graph("Memory", _megabytes, $"{_megabytes[^1]:0} MB");
        Gui.Text($"Elements drawn: {Stage.Current.ElementsDrawn}");
    }

    private static void Push(float[] values, float value)
    {
        // Moves all values one place forward, which drops the oldest: 1, 2, 3 becomes 2, 3, 4 when
        // 4 is pushed. CopyTo handles the overlap.
        values.AsSpan(1).CopyTo(values);
        values[^1] = value;
    }
}
