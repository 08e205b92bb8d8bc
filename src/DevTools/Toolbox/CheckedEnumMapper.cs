namespace Zarn.DevTools.Toolbox;

/// <summary>An <see cref="EnumMap{TKey, TValue}"/> whose values are looked at again when somebody asks for them.</summary>
/// <param name="name">What the log calls it.</param>
/// <param name="map">The values.</param>
public class CheckedEnumMapper<TKey, TValue>(string name, EnumMap<TKey, TValue> map) where TKey : struct, Enum
{
    /// <summary>The member's value. One that was removed is a <see cref="KeyNotFoundException"/>.</summary>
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

    /// <summary>The value as it was set, without a look at it.</summary>
    public bool TryGetValue(TKey member, out TValue? value) => map.TryGetValue(member, out value);

    /// <summary>May put another value in its place, and say what is wrong with this one.</summary>
    protected virtual void ValidateReturnedRuntimeValue(ref TValue? value, ref string? errorMessage)
    {
    }
}
