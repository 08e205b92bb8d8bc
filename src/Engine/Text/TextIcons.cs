using System.Collections.Concurrent;
using Material.Icons;
using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>Icons that stand in a line of text, by their names in the icon font such as "circle-multiple".</summary>
internal static class TextIcons
{
    /// <summary>Every icon is drawn in a square of this side.</summary>
    public const float Field = 24;

    private static readonly ConcurrentDictionary<string, SKPath?> Known = new(StringComparer.OrdinalIgnoreCase);

    public static SKPath? Find(ReadOnlySpan<char> name)
    {
        if (Known.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out SKPath? path))
            return path;
        return Known.GetOrAdd(name.ToString(), Load);
    }

    private static SKPath? Load(string name)
    {
        string kindName = name.Replace("-", "", StringComparison.Ordinal);
        bool exists = Enum.TryParse(kindName, ignoreCase: true, out MaterialIconKind kind) && Enum.IsDefined(kind) && !char.IsAsciiDigit(kindName[0]);
        return exists ? SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind)) : null;
    }
}
