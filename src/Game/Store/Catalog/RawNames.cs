namespace Zarn.Store.Catalog;

/// <summary>The league's own words for kinds and tags, also those that this version doesn't know.</summary>
internal static class RawNames
{
    /// <summary>The texts of tags as the league has given them.</summary>
    public static IReadOnlyList<string> Of<T>(IReadOnlyList<T> tags) where T : struct, Enum =>
        tags is ReadTags<T> read ? read.Texts : [.. tags.Select(static tag => $"{tag}")];

    /// <summary>The member of that name, in any letter case.</summary>
    public static T Find<T>(string name, T otherwise) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T member) && Enum.IsDefined(member) ? member : otherwise;
}
