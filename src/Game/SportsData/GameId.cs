using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json.Serialization;

namespace Zarn.SportsData;

/// <summary>The id of a real game, by which all parts of the client find it.</summary>
[JsonConverter(typeof(GameIdConverter))]
[SuppressMessage("Design", "CA1036", Justification = "Sorted, never compared by hand")]
public sealed record GameId(string Value) : IComparable<GameId>
{
    public static readonly GameId Empty = new("");

    /// <summary>The id for no game.</summary>
    public GameId()
        : this("invalid")
    {
    }

    public GameId(uint value)
        : this(value.ToString(CultureInfo.InvariantCulture))
    {
    }

    public int CompareTo(GameId? other) => string.CompareOrdinal(Value, other?.Value);

    public override string ToString() => Value;
}
