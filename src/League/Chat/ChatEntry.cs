using System.Text.Json.Serialization;

namespace Zarn.League.Chat;

/// <summary>A line of a club's chat. The members here are named as the client reads them.</summary>
/// <param name="Id">From 1, without gaps.</param>
/// <param name="Timestamp">Real Unix milliseconds: league time may jump, and would put days between two lines of the same minute.</param>
/// <param name="Reactions">One reaction at most for each member.</param>
/// <param name="Key">The key under which the author's client knows the line.</param>
internal sealed record ChatEntry(
    ChatEntryType Type, int Id, long Timestamp, Guid MemberId, string Message, int Revision, Dictionary<Guid, int> Reactions, Guid? Key)
{
    [JsonIgnore]
    public bool IsMessage => Type == ChatEntryType.Message;
}

/// <summary>The kinds of lines, with the numbers of the wire.</summary>
internal enum ChatEntryType
{
    Message = 1,
    Deleted = 8,
    Left = 9,
    SentAway = 10,
    Joined = 11,
}
