using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>
/// Says which member of an enumeration stands for words that a newer league may send. Such an enumeration goes by name,
/// whatever the letter case.
/// </summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class UnknownAsAttribute(object member) : JsonConverterAttribute
{
    public object Member { get; } = member;

    public override JsonConverter CreateConverter(Type typeToConvert) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert), Member)!;

    private sealed class Converter<T>(T fallback) : NamedEnumConverter<T>(fallback, ignoreCase: true) where T : struct, Enum;
}
