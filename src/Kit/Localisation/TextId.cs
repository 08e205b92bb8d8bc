namespace Zarn.Localisation;

/// <summary>The ids of texts, by which the league names them, for instance in popups.</summary>
internal static class TextId
{
    /// <summary>No text has this id.</summary>
    public const long Invalid = -1;

    private const ulong FirstId = 0xB000_0000_0000_0000;
    private const ulong IdRange = 0x003F_FFFF_FFFF_FFFF;

    /// <summary>The id of a text that has none in <c>ids.txt</c>. It is computed from the name, so it never changes.</summary>
    public static long FromName(string name)
    {
        // 64-bit FNV-1a.
        ulong hash = 14695981039346656037;
        foreach (char letter in name)
            hash = unchecked((hash ^ letter) * 1099511628211);
        return unchecked((long)(FirstId | (hash & IdRange)));
    }
}
