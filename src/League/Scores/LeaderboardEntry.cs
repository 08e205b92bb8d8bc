using System.Text.Json.Serialization;
using Zarn.League.Personas;
using Zarn.League.Storage;

namespace Zarn.League.Scores;

/// <summary>A row of an event's ranking. Kept as it stands here.</summary>
/// <param name="ProfileCount">How many take part.</param>
internal sealed record LeaderboardEntry(
    Guid EventId, Guid DeckId, Guid PlayerId, decimal Score, int Position, int ProfileCount, int Index, int ManagerLevel,
    string PlayerName, string PlayerAvatar, string PlayerAvatarBackground)
{
    /// <summary>Whether the ranking can still change. Told to the player alone.</summary>
    public bool? IsLive { get; init; }

    /// <summary>As the client reads it.</summary>
    [JsonIgnore]
    public object Told => new
    {
        EventId,
        DeckId,
        PlayerId,
        Score,
        Position,
        ProfileCount,
        Index,
        ManagerLevel,
        PlayerName,
        PlayerAvatar,
        PlayerAvatarBackground,
        IsLive,
    };

    public static IEnumerable<LeaderboardEntry> Of(Db db, PersonaBook players, Guid contest, Ranking ranking, IReadOnlyList<RankedDeck> rows)
    {
        Dictionary<Guid, Persona> personas = players.Seen(db, [.. rows.Select(row => row.PlayerId)]);
        return rows.Select(row =>
        {
            Persona? persona = personas.GetValueOrDefault(row.PlayerId);
            return new LeaderboardEntry(
                contest, row.DeckId, row.PlayerId, row.Score, row.Position, ranking.All.Count, row.Index, persona?.ManagerLevel ?? 0,
                persona?.Name ?? "", persona?.Avatar ?? "", persona?.AvatarBackground ?? "");
        });
    }
}
