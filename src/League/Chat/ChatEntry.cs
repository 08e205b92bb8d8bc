using System.Text.Json.Serialization;

namespace Zarn.League.Chat;

/// <summary>A line of a club's chat. Spelt as the client reads it.</summary>
/// <param name="Id">From 1, without gaps.</param>
/// <param name="Timestamp">Real Unix milliseconds: a jump of the league must not make two days of two minutes.</param>
/// <param name="Reactions">By member; everybody has one at most.</param>
/// <param name="Key">What the author's client knows it by.</param>
internal sealed record ChatEntry(
    ChatEntryType Type, int Id, long Timestamp, Guid MemberId, string Message, int Revision, Dictionary<Guid, int> Reactions, Guid? Key)
{
    [JsonIgnore]
    public bool IsMessage => Type == ChatEntryType.Message;
}

/// <summary>What a line is, with the numbers of the wire.</summary>
internal enum ChatEntryType
{
    Message = 1,
    Deleted = 8,
    Left = 9,
    SentAway = 10,
    Joined = 11,
}
