namespace Zarn.DevTools.Toolbox;

/// <summary>A value for each member of an enumeration. Values can be set, added and removed.</summary>
public sealed class EnumMap<TKey, TValue> : Dictionary<TKey, TValue?>, ICollection<KeyValuePair<TKey, TValue?>> where TKey : struct, Enum
{
    /// <summary>
    /// Starts with all members. A member without a pair has no value; of several pairs for a member, the last one counts; pairs for
    /// other keys are left out.
    /// </summary>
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

    /// <summary>Removes a member, whatever its value.</summary>
    public bool Remove(KeyValuePair<TKey, TValue?> pair) => Remove(pair.Key);
}
