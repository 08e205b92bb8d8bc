namespace Zarn.DevTools.Toolbox;

/// <summary>An <see cref="EnumMap{TKey, TValue}"/> whose values are checked whenever they are read.</summary>
/// <param name="name">Its name in the log.</param>
/// <param name="map">The values.</param>
public class CheckedEnumMapper<TKey, TValue>(string name, EnumMap<TKey, TValue> map) where TKey : struct, Enum
{
    /// <summary>The member's value. Throws a <see cref="KeyNotFoundException"/> if the member was removed.</summary>
    public TValue? this[TKey member]
    {
        get
        {
            TValue? value = map[member];
            string? errorMessage = null;
            ValidateReturnedRuntimeValue(ref value, ref errorMessage);
            if (!string.IsNullOrEmpty(errorMessage))
                Logger.ErrorLocal(LogCategory.Core, "EnumMapper Error in {0}[{1}]: {2}", name, member, errorMessage);
            return value;
        }
        set => map[member] = value;
    }

    /// <summary>The value without a check.</summary>
    public bool TryGetValue(TKey member, out TValue? value) => map.TryGetValue(member, out value);

    /// <summary>Checks a value. Can replace it and set an error message.</summary>
    protected virtual void ValidateReturnedRuntimeValue(ref TValue? value, ref string? errorMessage)
    {
    }
}
