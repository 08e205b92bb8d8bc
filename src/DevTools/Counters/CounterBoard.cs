/*
 * Keeps the on-screen counters in one array, which the menu, the update and the drawing all walk
 * through. AddMenu toggles them, EachFrame updates those that are on, and Draw paints them. Two of
 * them also have fields, because they need calls or values that the others don't.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.DevTools.Host;
using Zarn.SceneLoading;

namespace Zarn.DevTools.Counters;

/// <summary>All counters, one below the other. A menu switches each of them on and off.</summary>
internal sealed class CounterBoard
{
    private const float RowHeight = 0.14f;

    private readonly OnScreenCPUGPUStats _times = new() { BgMinMax = new(0.42f, 0.05f) };
    private readonly OnScreenLoadingCounter _loading = new();
    private readonly (string Name, OnScreenCounter Counter)[] _all;

    public CounterBoard()
    {
        _all = [("Frames per second", new OnScreenFPSCounter()), ("CPU and GPU", _times), ("Loading", _loading), ("Memory", new OnScreenMemoryStats { BgMinMax = new(0.17f, 0.05f) })];
        // Rows start at 0.9, 0.76, 0.62 and 0.48. A counter keeps its row when others are off, so
        // gaps can appear.
        for (int i = 0; i < _all.Length; i++)
            _all[i].Counter.PositionOffset = new(0.3f, 0.9f - i * RowHeight);
    }

    public bool IsVisible => Array.Exists(_all, static one => one.Counter.IsOn);

    public void AddMenu()
    {
        foreach ((string name, OnScreenCounter counter) in _all)
            if (Gui.MenuItem(name, counter.IsOn))
                counter.Toggle();
    }

    public void EachFrame()
    {
        _loading.LoadingProgress = SceneViewerManager.Exists ? SceneViewerManager.Instance.Progress : 0;
        foreach ((_, OnScreenCounter counter) in _all)
            if (counter.IsOn)
                counter.EachFrame();
    }

    public void Draw(SKCanvas canvas, Vector2 screen)
    {
        foreach ((_, OnScreenCounter counter) in _all)
            if (counter.IsOn)
                counter.Draw(canvas, screen);
        // Comes after the loop, when the counters have been drawn as well.
        if (_times.IsOn)
            _times.EndFrame();
    }
}
