using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Converts records of the back office to more specific types.</summary>
public static class CloneExtensions
{
    /// <summary>A deep copy, as another type.</summary>
    /// <param name="source">Any record.</param>
    /// <param name="ignoreError">Whether values that don't fit the new type are left out, at any depth. Otherwise the first of them
    /// throws a <see cref="JsonException"/>.</param>
    /// <param name="serializer">The JSON options; null for those of the game.</param>
    public static TInherited Clone<TInherited>(this object source, bool ignoreError, JsonSerializerOptions? serializer = null) where TInherited : notnull
    {
        serializer ??= JsonHelper.Options;
        JsonNode json = JsonSerializer.SerializeToNode(source, source.GetType(), serializer)!;
        while (true)
        {
            try
            {
                return json.Deserialize<TInherited>(serializer)!;
            }
            catch (JsonException error) when (ignoreError && error.Path is { } path && Remove(json, path))
            {
                // Tries again without the value that didn't fit.
            }
        }
    }

    /// <summary>Removes the value at a path, such as "$.Titles[2]['Free kick']", or the nearest one around it.</summary>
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
