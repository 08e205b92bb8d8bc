/*
 * Gives a test its own temporary copy of the content files, in which it can edit or remove entries
 * without touching the files other tests read; disposing it deletes the copy.
 */
using System.Text.Json.Nodes;

namespace Zarn.League.Tests.Past;

/// <summary>A copy of the content files that a test changes, as a later version of the game may do.</summary>
internal sealed class ChangedContent : IDisposable
{
    public ChangedContent()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content"), "*.json"))
            File.Copy(file, Path.Combine(Folder, Path.GetFileName(file)));
    }

    /// <summary>
    /// Initializers run before the constructor's body, so the folder exists when the files are
    /// copied into it.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("zarn-content-").FullName;

    public void Change(string file, Action<JsonNode> change) => Rewrite(file, lines => lines.ForEach(change));

    public void Remove(string file, Predicate<JsonNode> which) => Rewrite(file, lines => lines.RemoveAll(which));

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    private void Rewrite(string file, Action<List<JsonNode>> change)
    {
        string path = Path.Combine(Folder, file);
        // The file must hold a JSON array. Entries are cloned because a node that still has a
        // parent can't be put into another array.
        List<JsonNode> lines = [.. JsonNode.Parse(File.ReadAllText(path))!.AsArray().Select(line => line!.DeepClone())];
        change(lines);
        File.WriteAllText(path, new JsonArray([.. lines]).ToJsonString());
    }
}
