namespace Zarn.Store.Catalog;

/// <summary>Finds the league's own names of types and tags, also of those that this version doesn't know.</summary>
internal static class RawNames
{
    /// <summary>The texts of tags as the league has sent them.</summary>
    public static IReadOnlyList<string> Of<T>(IReadOnlyList<T> tags) where T : struct, Enum =>
        tags is ReadTags<T> read ? read.Texts : [.. tags.Select(static tag => $"{tag}")];

    /// <summary>The enum member with that name; letter case doesn't matter.</summary>
    public static T Find<T>(string name, T otherwise) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T member) && Enum.IsDefined(member) ? member : otherwise;
}
