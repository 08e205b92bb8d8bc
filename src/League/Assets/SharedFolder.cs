using System.Collections.Concurrent;
using System.Security.Cryptography;
using Microsoft.AspNetCore.StaticFiles;
using Zarn.League.Hosting;

namespace Zarn.League.Assets;

/// <summary>
/// A folder whose files anybody may read. A requested name is looked up among the files that are there and never becomes a path.
/// </summary>
internal sealed class SharedFolder(string folder)
{
    private static readonly FileExtensionContentTypeProvider _types = new();

    private readonly ConcurrentDictionary<(string Name, DateTime Changed, long Size), string> _sums = new();

    /// <summary>The files that are there now, always in the same order. Empty when the folder is missing.</summary>
    public IEnumerable<SharedFile> Files => Found().Select(file =>
        new SharedFile(NameOf(file), file.Length, _sums.GetOrAdd((file.FullName, file.LastWriteTimeUtc, file.Length), _ => SumOf(file))));

    /// <summary>Whether a file with this plain name is there.</summary>
    public bool Has(string name) => File.Exists(Path.Combine(folder, Path.GetFileName(name)));

    public Answer Read(string name)
    {
        FileInfo file = Found().FirstOrDefault(file => NameOf(file) == name) ?? throw Refusal.Unknown("file");
        string type = _types.TryGetContentType(name, out string? known) ? known : "application/octet-stream";
        return Answer.File(File.ReadAllBytes(file.FullName), type);
    }

    private IEnumerable<FileInfo> Found() => Directory.Exists(folder)
        ? new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(file => file.FullName, StringComparer.Ordinal)
        : [];

    private string NameOf(FileInfo file) => Path.GetRelativePath(folder, file.FullName).Replace(Path.DirectorySeparatorChar, '/');

    private static string SumOf(FileInfo file)
    {
        using FileStream content = file.OpenRead();
        return Convert.ToHexStringLower(SHA256.HashData(content));
    }
}

/// <param name="Name">With the folders in which it lies, separated by slashes.</param>
internal sealed record SharedFile(string Name, long Size, string Sha256);
