using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Turns records of the back office into more specific ones.</summary>
public static class CloneExtensions
{
    /// <summary>A copy that shares nothing with the original.</summary>
    /// <param name="source">Any record.</param>
    /// <param name="ignoreError">Whether what doesn't fit is left out, however deep it lies. Otherwise the first of it ends the copy with a <see cref="JsonException"/>.</param>
    public static TInherited Clone<TInherited>(this object source, bool ignoreError) where TInherited : notnull
    {
        JsonNode json = JsonSerializer.SerializeToNode(source, source.GetType(), JsonHelper.Options)!;
        while (true)
        {
            try
            {
                return json.Deserialize<TInherited>(JsonHelper.Options)!;
            }
            catch (JsonException error) when (ignoreError && error.Path is { } path && Remove(json, path))
            {
                // Without that it may fit.
            }
        }
    }

    /// <summary>Takes out what lies at a path, such as "$.Titles[2]['Free kick']", or the nearest thing around it.</summary>
    private static bool Remove(JsonNode inside, string path)
    {
        switch (inside)
        {
            case JsonObject members:
                foreach ((string name, JsonNode? member) in members)
                {
                    if (IsOnTheWay($"{members.GetPath()}.{name}", path) || IsOnTheWay($"{members.GetPath()}['{name}']", path))
                        return (member is not null && Remove(member, path)) || members.Remove(name);
                }
                return false;
            case JsonArray list:
                for (int i = 0; i < list.Count; i++)
                {
                    if (!IsOnTheWay($"{list.GetPath()}[{i}]", path))
                        continue;
                    if (list[i] is not { } one || !Remove(one, path))
                        list.RemoveAt(i);
                    return true;
                }
                return false;
            default:
                return false;
        }
    }

    private static bool IsOnTheWay(string part, string path) => path.StartsWith(part, StringComparison.Ordinal) && (path.Length == part.Length || path[part.Length] is '.' or '[');
}
