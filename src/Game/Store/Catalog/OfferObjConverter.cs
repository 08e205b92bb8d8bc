/*
 * Reads an offer's data by peeking for an empty object first, and parses a document only when
 * there is something in it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Store.Offers;

namespace Zarn.Store.Catalog;

/// <summary>Reads an offer's data, and keeps their text. The thousands of offers without any share one object.</summary>
internal sealed class OfferObjConverter : JsonConverter<OfferObj>
{
    public override OfferObj Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        // The reader is a struct, so this copy can move on while the original stays at the opening
        // brace for ParseValue.
        Utf8JsonReader ahead = reader;
        if (reader.TokenType == JsonTokenType.StartObject && ahead.Read() && ahead.TokenType == JsonTokenType.EndObject)
        {
            // A converter must end on the value's last token, here the closing brace.
            reader = ahead;
            return OfferObj.None;
        }
        using JsonDocument data = JsonDocument.ParseValue(ref reader);
        return data.Deserialize<OfferObj>(options)! with { Raw = data.RootElement.GetRawText() };
    }

    public override void Write(Utf8JsonWriter writer, OfferObj value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);
}
