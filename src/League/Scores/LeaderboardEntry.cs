using System.Text.Json.Serialization;
using Zarn.League.Personas;
using Zarn.League.Storage;

namespace Zarn.League.Scores;

/// <summary>A row of an event's ranking. It is saved in this form.</summary>
/// <param name="ProfileCount">How many managers take part.</param>
internal sealed record LeaderboardEntry(
    Guid EventId, Guid DeckId, Guid PlayerId, decimal Score, int Position, int ProfileCount, int Index, int ManagerLevel,
    string PlayerName, string PlayerAvatar, string PlayerAvatarBackground)
{
    /// <summary>Whether the ranking can still change. Only in the player's own row.</summary>
    public bool? IsLive { get; init; }

    /// <summary>The row in the form that clients read.</summary>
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
