using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.SportsData;

/// <summary>
/// Reads and writes a club by its code. A code we don't know reads as <see cref="TeamId.None"/>,
/// so that one new club doesn't make a whole schedule or play unreadable.
/// </summary>
public sealed class TeamIdConverter : JsonConverter<TeamId>
{
    public override bool HandleNull => true;

    public override TeamId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return TeamId.None;
        if (reader.TokenType == JsonTokenType.Number)
            return reader.TryGetInt32(out int number) && Enum.IsDefined((TeamId)number) ? (TeamId)number : TeamId.None;
        return TeamIds.TryParse(reader.GetString(), out TeamId id) ? id : TeamId.None;
    }

    public override void Write(Utf8JsonWriter writer, TeamId value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString());
}
