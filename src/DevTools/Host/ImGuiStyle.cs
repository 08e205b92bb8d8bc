/*
 * Sets the colours and shapes of the library's windows from one table. Apply writes straight into
 * the style of the current context, so a context must exist first, and what is written holds for
 * later frames until something overwrites it.
 */
using System.Numerics;
using ImGuiNET;

namespace Zarn.DevTools.Host;

/// <summary>The look of developer windows: cyan on black, so that nobody takes them for a part of the game.</summary>
internal static class ImGuiStyle
{
    /// <summary>
    /// Colours are red, green, blue and alpha from 0 to 1. An entry with default has zero in all
    /// four, so it is fully transparent. A part without an entry keeps the colour it had before.
    /// </summary>
    private static readonly (ImGuiCol Part, Vector4 Color)[] _colors =
    [
        (ImGuiCol.Text, new(0, 1, 1, 1)),
        (ImGuiCol.TextDisabled, new(0, 0.4f, 0.41f, 1)),
        (ImGuiCol.WindowBg, new(0, 0, 0, 1)),
        (ImGuiCol.ChildBg, default),
        (ImGuiCol.Border, new(0, 1, 1, 0.65f)),
        (ImGuiCol.BorderShadow, default),
        (ImGuiCol.FrameBg, new(0.44f, 0.8f, 0.8f, 0.18f)),
        (ImGuiCol.FrameBgHovered, new(0.44f, 0.8f, 0.8f, 0.27f)),
        (ImGuiCol.FrameBgActive, new(0.44f, 0.81f, 0.86f, 0.66f)),
        (ImGuiCol.TitleBg, new(0, 0, 0, 1)),
        (ImGuiCol.TitleBgCollapsed, new(0, 0, 0, 1)),
        (ImGuiCol.TitleBgActive, new(0, 0, 0, 1)),
        (ImGuiCol.MenuBarBg, new(0, 0, 0, 0.2f)),
        (ImGuiCol.ScrollbarBg, new(0.22f, 0.29f, 0.3f, 0.71f)),
        (ImGuiCol.ScrollbarGrab, new(0, 1, 1, 0.44f)),
        (ImGuiCol.ScrollbarGrabHovered, new(0, 1, 1, 0.74f)),
        (ImGuiCol.ScrollbarGrabActive, new(0, 1, 1, 1)),
        (ImGuiCol.CheckMark, new(0, 1, 1, 0.68f)),
        (ImGuiCol.SliderGrab, new(0, 1, 1, 0.36f)),
        (ImGuiCol.SliderGrabActive, new(0, 1, 1, 0.76f)),
        (ImGuiCol.Button, new(0, 1, 1, 0.6f)),
        (ImGuiCol.ButtonHovered, new(0.01f, 1, 1, 0.8f)),
        (ImGuiCol.ButtonActive, new(0, 1, 1, 0.62f)),
        (ImGuiCol.Header, new(0, 1, 1, 0.33f)),
        (ImGuiCol.HeaderHovered, new(0, 1, 1, 0.42f)),
        (ImGuiCol.HeaderActive, new(0, 1, 1, 0.54f)),
        (ImGuiCol.ResizeGrip, new(0, 1, 1, 0.54f)),
        (ImGuiCol.ResizeGripHovered, new(0, 1, 1, 0.74f)),
        (ImGuiCol.ResizeGripActive, new(0, 1, 1, 1)),
        (ImGuiCol.PlotLines, new(0, 1, 1, 1)),
        (ImGuiCol.PlotLinesHovered, new(0, 1, 1, 1)),
        (ImGuiCol.PlotHistogram, new(0, 1, 1, 1)),
        (ImGuiCol.PlotHistogramHovered, new(0, 1, 1, 1)),
        (ImGuiCol.TextSelectedBg, new(0, 1, 1, 0.22f)),
    ];

    public static void Apply()
    {
        // This wraps a pointer to the library's own style, so the assignments below need no
        // writing back.
        ImGuiStylePtr style = ImGui.GetStyle();
        (style.Alpha, style.ChildRounding, style.WindowRounding, style.GrabRounding, style.GrabMinSize, style.FrameRounding) = (1, 3, 3, 1, 20, 3);
        // The enum value is the index into the style's colours, so the order of the table doesn't
        // matter; if a part were listed twice, the later entry would win.
        foreach ((ImGuiCol part, Vector4 color) in _colors)
            style.Colors[(int)part] = color;
    }
}
