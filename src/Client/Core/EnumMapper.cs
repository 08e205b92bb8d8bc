namespace Zarn.Core;

/// <summary>A table with a value for every member of an enumeration, such as the colours and icons of each rarity.</summary>
/// <example><c>new EnumMapper&lt;Side, string&gt;(side => side switch { Side.Home => "left", _ => "right" })</c></example>
public class EnumMapper<TKey, TValue>(Func<TKey, TValue> valueOf) where TKey : struct, Enum
{
    private readonly Dictionary<TKey, TValue> _values = Enum.GetValues<TKey>().Distinct().ToDictionary(member => member, valueOf);

    /// <summary>
    /// The member's value. Throws a <see cref="KeyNotFoundException"/> for a number that is no member, which a newer league may send.
    /// </summary>
    public TValue this[TKey member] => _values[member];

    public bool TryGetValue(TKey member, out TValue? value) => _values.TryGetValue(member, out value);
}
