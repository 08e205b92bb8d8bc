using System.Collections.Concurrent;
using Material.Icons;
using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>The outlines of the icons. Each is parsed once.</summary>
public static class IconShapes
{
    /// <summary>The width and height of the square in which every icon is drawn.</summary>
    public const float Field = 24;

    private static readonly ConcurrentDictionary<MaterialIconKind, SKPath> _known = new();
    private static readonly ConcurrentDictionary<string, SKPath?> _byName = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The outline of an icon.</summary>
    public static SKPath Of(MaterialIconKind kind) => _known.GetOrAdd(kind, static k => SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(k)));

    /// <summary>The outline by the icon's name in the icon font, such as "circle-multiple"; null when there is none of that name.</summary>
    public static SKPath? Find(ReadOnlySpan<char> name)
    {
        if (_byName.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out SKPath? path))
            return path;
        return _byName.GetOrAdd(name.ToString(), static n =>
        {
            string kindName = n.Replace("-", "", StringComparison.Ordinal);
            bool exists = Enum.TryParse(kindName, ignoreCase: true, out MaterialIconKind kind) && Enum.IsDefined(kind) && !char.IsAsciiDigit(kindName[0]);
            return exists ? Of(kind) : null;
        });
    }
}
