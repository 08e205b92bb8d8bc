using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.SportsData;

/// <summary>Reads a game's key whether the feed gives it as a text or as a number.</summary>
public sealed class GameIdConverter : JsonConverter<GameId>
{
    private static readonly TextConverter _text = new();

    public override bool HandleNull => true;

    public override GameId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Null ? new GameId() : new GameId(_text.Read(ref reader, typeof(string), options) ?? "");

    public override void Write(Utf8JsonWriter writer, GameId value, JsonSerializerOptions options) => writer.WriteStringValue(value?.Value);
}
