using System.Numerics;
using ImGuiNET;

namespace Zarn.DevTools.Host;

/// <summary>
/// The elements of developer windows. The library identifies elements by their labels, so equal ones need different text after "###",
/// or an <see cref="Id(int)"/> around them.
/// </summary>
/// <remarks>
/// No other class calls the library, because its functions for text read "%" as a format, and a wrong format crashes the program.
/// </remarks>
internal static class Gui
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Yellow = new(1, 0.92156863f, 0.015686275f);

    /// <summary>The number of <see cref="Disabled"/> scopes around the current element.</summary>
    private static int _disabled;

    /// <summary>Whether the game's size has changed since the last frame, so that windows may be outside.</summary>
    internal static bool IsResized { get; set; }

    /// <summary>
    /// Presses elements in tests. Called with the label of each button, menu item, check box and radio button. While it is set, all
    /// headers, trees and menus are open.
    /// </summary>
    internal static Func<string, bool>? Presser { get; set; }

    /// <summary>Size of the current window, in pixels.</summary>
    public static Vector2 WindowSize { get => ImGui.GetWindowSize(); set => ImGui.SetWindowSize(value); }

    public static Vector2 WindowPosition { get => ImGui.GetWindowPos(); set => ImGui.SetWindowPos(value); }

    /// <summary>The free space to the right and below, in the window or pane.</summary>
    public static Vector2 Available => ImGui.GetContentRegionAvail();

    /// <summary>Height of a line with a button, including the gap below it.</summary>
    public static float LineHeight => ImGui.GetFrameHeightWithSpacing();

    // Texts.

    public static void Text(string? text) => ImGui.TextUnformatted(text ?? "");

    public static void Text(string? text, Color color)
    {
        ImGui.PushStyleColor(ImGuiCol.Text, color.ToVector4());
        Text(text);
        ImGui.PopStyleColor();
    }

    /// <summary>Text that is wrapped at the window's edge.</summary>
    public static void Wrapped(string? text)
    {
        ImGui.PushTextWrapPos();
        Text(text);
        ImGui.PopTextWrapPos();
    }

    /// <summary>A name and a value, with a button that copies the value.</summary>
    public static void Copyable(string name, object? value)
    {
        Text($"{name}{value}");
        SameLine();
        using (Id(name))
            if (Button("Copy"))
                Copy($"{value}");
    }

    /// <summary>Copies a text to the system's clipboard.</summary>
    public static void Copy(string text) => Stage.Current.Window.Clipboard = text;

    // Elements that can be pressed. Each returns true in the frame in which that happens.

    public static bool Button(string label) => ImGui.Button(label) || IsPressed(label);

    public static bool MenuItem(string label, bool isTicked = false) => ImGui.MenuItem(label, "", isTicked) || IsPressed(label);

    public static bool Radio(string label, bool isOn) => ImGui.RadioButton(label, isOn) || IsPressed(label);

    public static bool Selectable(string label, bool isSelected = false) => ImGui.Selectable(label, isSelected) || IsPressed(label);

    public static bool CheckBox(string label, ref bool isOn)
    {
        if (ImGui.Checkbox(label, ref isOn))
            return true;
        if (!IsPressed(label))
            return false;
        isOn = !isOn;
        return true;
    }

    // Fields. Each returns true when its value has changed.

    /// <param name="longest">The longest text.</param>
    public static bool Field(string label, ref string value, int longest = 256) => ImGui.InputText(label, ref value, (uint)longest);

    public static bool Field(string label, ref int value, int step = 1) => ImGui.InputInt(label, ref value, step);

    /// <param name="step">The amount by which its two buttons change the value; 0 for no buttons.</param>
    public static bool Field(string label, ref float value, float step = 0) => ImGui.InputFloat(label, ref value, step);

    /// <summary>A choice between several items, by index. An index beyond the end of the list is changed to the last one.</summary>
    public static bool Choice(string label, ref int index, IReadOnlyList<string> items)
    {
        index = Clamp(index, items.Count);
        return ImGui.Combo(label, ref index, [.. items], items.Count);
    }

    public static bool Choice<T>(string label, ref T value) where T : struct, Enum
    {
        T[] values = Enum.GetValues<T>();
        int index = Array.IndexOf(values, value);
        if (!Choice(label, ref index, [.. values.Select(static one => $"{one}")]))
            return false;
        value = values[index];
        return true;
    }

    /// <summary>The same as a list that is always open.</summary>
    /// <param name="height">The number of visible rows.</param>
    public static bool List(string label, ref int index, IReadOnlyList<string> items, int height = 20)
    {
        index = Clamp(index, items.Count);
        return ImGui.ListBox(label, ref index, [.. items], items.Count, height);
    }

    // Structure.

    public static void Separator() => ImGui.Separator();

    public static void SameLine() => ImGui.SameLine();

    public static void NewLine() => ImGui.NewLine();

    /// <summary>A heading that can be opened. Returns whether it is open.</summary>
    public static bool Header(string label)
    {
        OpenForPresser();
        return ImGui.CollapsingHeader(label);
    }

    /// <summary>A heading that can't be closed.</summary>
    public static void Heading(string label) => ImGui.CollapsingHeader(label, ImGuiTreeNodeFlags.Leaf);

    /// <summary>A line that can be opened, with indented content below it.</summary>
    public static Scope Tree(string label)
    {
        OpenForPresser();
        return ImGui.TreeNode(label) ? new(true, ImGui.TreePop) : default;
    }

    public static Scope Indent()
    {
        ImGui.Indent();
        return new(true, ImGui.Unindent);
    }

    /// <summary>Makes elements with the same label different, such as the buttons of several rows.</summary>
    public static Scope Id(int id)
    {
        ImGui.PushID(id);
        return new(true, ImGui.PopID);
    }

    public static Scope Id(string id)
    {
        ImGui.PushID(id);
        return new(true, ImGui.PopID);
    }

    /// <summary>Sets the width of fields and lists.</summary>
    public static Scope ItemWidth(float width)
    {
        ImGui.PushItemWidth(width);
        return new(true, ImGui.PopItemWidth);
    }

    /// <summary>Disables the elements in it.</summary>
    public static Scope Disabled(bool isDisabled = true)
    {
        if (!isDisabled)
            return new(true);
        ImGui.BeginDisabled();
        _disabled++;
        return new(true, static () =>
        {
            _disabled--;
            ImGui.EndDisabled();
        });
    }

    /// <summary>A pane that scrolls its content.</summary>
    /// <param name="size">0 takes the remaining space; a negative size leaves that much free.</param>
    /// <param name="showsBars">Whether both scroll bars are always visible.</param>
    public static Scope Pane(string id, Vector2 size = default, bool showsBars = false)
    {
        const ImGuiWindowFlags bars = ImGuiWindowFlags.AlwaysVerticalScrollbar | ImGuiWindowFlags.AlwaysHorizontalScrollbar;
        return new(ImGui.BeginChild(id, size, border: false, showsBars ? bars : ImGuiWindowFlags.None), ImGui.EndChild);
    }

    /// <summary>Columns side by side. <see cref="NextColumn"/> goes to the next one, and after the last to the first one of a new row.</summary>
    public static Scope Columns(int count, string id, bool hasBorder = true)
    {
        ImGui.Columns(count, id, hasBorder);
        return new(true, static () => ImGui.Columns(1));
    }

    public static void NextColumn() => ImGui.NextColumn();

    /// <summary>A table with a row of titles. Its values are put into <see cref="Cell()"/>s, from left to right.</summary>
    public static Scope Table(string id, params ReadOnlySpan<string> titles)
    {
        if (!ImGui.BeginTable(id, titles.Length, ImGuiTableFlags.Borders | ImGuiTableFlags.Resizable))
            return default;
        foreach (string title in titles)
            ImGui.TableSetupColumn(title);
        ImGui.TableHeadersRow();
        return new(true, ImGui.EndTable);
    }

    public static void Cell() => ImGui.TableNextColumn();

    public static void Cell(string? text)
    {
        Cell();
        Text(text);
    }

    /// <summary>A curve of the latest values, the oldest first.</summary>
    public static void Graph(string label, ReadOnlySpan<float> values, string caption)
    {
        if (values.Length > 0)
            ImGui.PlotLines(label, ref System.Runtime.InteropServices.MemoryMarshal.GetReference(values), values.Length, 0, caption, 0, float.MaxValue, new(0, 2 * LineHeight));
    }

    // Windows, menus and popups.

    public static Scope MenuBar() => ImGui.BeginMainMenuBar() ? new(true, ImGui.EndMainMenuBar) : default;

    public static Scope Menu(string label)
    {
        // Opens the menu for tests. Each closes the one before it, whose content has been described by then.
        if (Presser is not null)
            ImGui.OpenPopup(label);
        return ImGui.BeginMenu(label) ? new(true, ImGui.EndMenu) : default;
    }

    public static void OpenPopup(string id) => ImGui.OpenPopup(id);

    public static Scope Popup(string id) => ImGui.BeginPopup(id) ? new(true, ImGui.EndPopup) : default;

    /// <summary>A window that can be closed, moved and resized.</summary>
    /// <param name="isOpen">Set to false when the player closes it.</param>
    public static Scope Window(string title, ref bool isOpen)
    {
        // Gives new windows a size, and places that differ. The library would put all of them at the same place.
        float step = title.Sum(static letter => letter) % 16 * LineHeight;
        ImGui.SetNextWindowPos(new(step, LineHeight + step), ImGuiCond.FirstUseEver);
        ImGui.SetNextWindowSize(new Vector2(24, 16) * LineHeight, ImGuiCond.FirstUseEver);
        // Keeps the window inside the game, which may be small or become smaller.
        Vector2 corner = new(0, LineHeight), room = ImGui.GetIO().DisplaySize - corner;
        ImGui.SetNextWindowSizeConstraints(Vector2.Zero, room);
        Scope window = new(ImGui.Begin(title, ref isOpen, ImGuiWindowFlags.HorizontalScrollbar), ImGui.End);
        if (IsResized || ImGui.IsWindowAppearing())
            WindowPosition = Vector2.Max(corner, Vector2.Min(WindowPosition, corner + room - WindowSize));
        return window;
    }

    /// <summary>A window that can't be closed, above all others. It takes all input.</summary>
    /// <param name="at">The place at which it opens.</param>
    public static Scope Modal(string title, Vector2 at, Vector2 size)
    {
        if (!ImGui.IsPopupOpen(title))
            ImGui.OpenPopup(title);
        ImGui.SetNextWindowPos(at, ImGuiCond.Appearing);
        ImGui.SetNextWindowSize(size, ImGuiCond.Appearing);
        return ImGui.BeginPopupModal(title) ? new(true, ImGui.EndPopup) : default;
    }

    /// <summary>A window with only its content, and white text.</summary>
    public static Scope Overlay(string title)
    {
        const ImGuiWindowFlags plain = ImGuiWindowFlags.NoTitleBar | ImGuiWindowFlags.NoScrollbar | ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.NoNav;
        ImGui.SetNextWindowSize(new Vector2(16, 6) * LineHeight, ImGuiCond.FirstUseEver);
        ImGui.SetNextWindowBgAlpha(0.98f);
        ImGui.PushStyleColor(ImGuiCol.Text, Vector4.One);
        return new(ImGui.Begin(title, plain), static () =>
        {
            ImGui.PopStyleColor();
            ImGui.End();
        });
    }

    private static bool IsPressed(string label) => _disabled == 0 && Presser?.Invoke(label) == true;

    private static void OpenForPresser()
    {
        if (Presser is not null)
            ImGui.SetNextItemOpen(true);
    }

    private static int Clamp(int index, int count) => Math.Clamp(index, 0, Math.Max(0, count - 1));
}
