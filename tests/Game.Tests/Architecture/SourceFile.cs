using System.Text.RegularExpressions;

namespace Zarn.Game.Tests.Architecture;

/// <summary>
/// What a source file mentions. The compiler puts the value of a constant in its place, so that nothing in the assembly tells whose it was.
/// Usings that count for a whole project say nothing about a file.
/// </summary>
/// <param name="name">The file's name: its type, and maybe which part of it.</param>
/// <param name="text">All of it.</param>
internal sealed partial class SourceFile(string name, string text)
{
    public string Name => name;

    /// <summary>The type that it is named after.</summary>
    public string Type => name.Split('.')[0];

    public string Namespace => NamespaceLine().Match(text).Groups[1].Value;

    /// <summary>The namespaces and types of its usings, also of static ones and of those that give another name.</summary>
    public IEnumerable<string> Usings => UsingLine().Matches(text).Select(static line => line.Groups[1].Value);

    /// <summary>Whatever is written as a member of a type may be a constant: <c>Card.Width</c>, however much stands before it.</summary>
    public IEnumerable<string> Members => Member().Matches(Comment().Replace(text, "")).Select(static member => member.Groups[1].Value + member.Groups[2].Value).Distinct();

    /// <summary>Those of a project, without the pictures for the gallery, which is another.</summary>
    public static IEnumerable<SourceFile> In(string project) =>
        from path in Directory.EnumerateFiles(Path.Combine(Repository.Folder, "src", project), "*.cs", SearchOption.AllDirectories)
        where !path.EndsWith(".Gallery.cs", StringComparison.Ordinal)
        select new SourceFile(Path.GetFileName(path), File.ReadAllText(path));

    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex NamespaceLine();

    [GeneratedRegex(@"^using (?:static )?(?:\w+ = )?([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex UsingLine();

    [GeneratedRegex(@"\b([A-Z]\w*\.)(?=([A-Z]\w*))")]
    private static partial Regex Member();

    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex Comment();
}
