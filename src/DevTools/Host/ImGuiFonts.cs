using System.Runtime.InteropServices;
using ImGuiNET;
using SkiaSharp;

namespace Zarn.DevTools.Host;

/// <summary>The game's own font in two sizes, because the library's font lacks many characters.</summary>
internal sealed unsafe class ImGuiFonts : IDisposable
{
    private const float UsualSize = 15, LargeSize = 23;

    /// <summary>The first and last characters of several ranges, ended by a zero: Latin letters, punctuation, the euro and arrows.</summary>
    private static readonly ushort[] _characters = [0x20, 0x17F, 0x2010, 0x2044, 0x20AC, 0x20AC, 0x2190, 0x21FF, 0];

    // Kept, because the library goes on reading both.
    private readonly void* _font, _ranges;

    public ImGuiFonts()
    {
        using SKTypeface typeface = SKTypeface.FromFamilyName("Inter");
        using SKStreamAsset stream = typeface.OpenStream();
        _font = NativeMemory.Alloc((nuint)stream.Length);
        stream.Read((nint)_font, stream.Length);
        _ranges = NativeMemory.Alloc((nuint)_characters.Length, sizeof(ushort));
        _characters.CopyTo(new Span<ushort>(_ranges, _characters.Length));
        Usual = Add(UsualSize, stream.Length);
        Large = Add(LargeSize, stream.Length);
    }

    public ImFontPtr Usual { get; }

    public ImFontPtr Large { get; }

    public void Dispose()
    {
        NativeMemory.Free(_font);
        NativeMemory.Free(_ranges);
    }

    private ImFontPtr Add(float size, int length)
    {
        ImFontConfigPtr config = ImGuiNative.ImFontConfig_ImFontConfig();
        config.FontDataOwnedByAtlas = false;
        ImFontPtr font = ImGui.GetIO().Fonts.AddFontFromMemoryTTF((nint)_font, length, size, config, (nint)_ranges);
        config.Destroy();
        return font;
    }
}
