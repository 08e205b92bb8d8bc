namespace Zarn.DevTools.Toolbox;

/// <summary>A table of an enumeration that can be changed: values are set, added and removed like those of any map.</summary>
public sealed class EnumMap<TKey, TValue> : Dictionary<TKey, TValue?>, ICollection<KeyValuePair<TKey, TValue?>> where TKey : struct, Enum
{
    /// <summary>Begins with all members. Without a pair a member has no value, of several the last one counts, and pairs of others are left out.</summary>
    public EnumMap(IEnumerable<KeyValuePair<TKey, TValue>> pairs)
    {
        foreach (TKey member in EnumCaches.GetValues<TKey>())
            this[member] = default;
        foreach ((TKey key, TValue value) in pairs)
        {
            if (ContainsKey(key))
                this[key] = value;
        }
    }

    /// <summary>Removes a member whatever its value, so that nobody has to know it.</summary>
    public bool Remove(KeyValuePair<TKey, TValue?> pair) => Remove(pair.Key);
}
