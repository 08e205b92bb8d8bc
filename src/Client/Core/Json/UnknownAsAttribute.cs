using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>
/// Sets the member of an enumeration that stands for unknown values, which a newer league may send. The enumeration is read and written
/// by name, in any letter case.
/// </summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class UnknownAsAttribute(object member) : JsonConverterAttribute
{
    public object Member { get; } = member;

    public override JsonConverter CreateConverter(Type typeToConvert) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert), Member)!;

    private sealed class Converter<T>(T fallback) : NamedEnumConverter<T>(fallback, ignoreCase: true) where T : struct, Enum;
}
