using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.Online.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Turns records of the back office into more specific ones.</summary>
public static class CloneExtensions
{
    /// <summary>A copy that shares nothing with the original.</summary>
    /// <param name="source">Any record.</param>
    /// <param name="ignoreError">Whether members that don't fit are left out. Otherwise the first of them ends it with a <see cref="JsonException"/>.</param>
    public static TInherited Clone<TInherited>(this object source, bool ignoreError) where TInherited : notnull
    {
        JsonNode json = JsonSerializer.SerializeToNode(source, source.GetType(), JsonHelper.Options)!;
        while (true)
        {
            try
            {
                return json.Deserialize<TInherited>(JsonHelper.Options)!;
            }
            catch (JsonException error) when (ignoreError && json is JsonObject members && Remove(members, error.Path))
            {
                // Without that member it may fit.
            }
        }
    }

    /// <param name="members">What was read.</param>
    /// <param name="path">Such as "$.Title" or "$['Free kick'].Value".</param>
    private static bool Remove(JsonObject members, string? path) =>
        members.Select(static member => member.Key).FirstOrDefault(name => IsIn(path, $".{name}") || IsIn(path, $"['{name}']")) is { } odd && members.Remove(odd);

    private static bool IsIn(string? path, string member) =>
        path is not null && path.AsSpan(1).StartsWith(member, StringComparison.Ordinal) && (path.Length == member.Length + 1 || path[member.Length + 1] is '.' or '[');
}
