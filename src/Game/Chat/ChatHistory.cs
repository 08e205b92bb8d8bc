using System.Collections;
using Zarn.Accounts;

namespace Zarn.Chat;

/// <summary>
/// The lines of the chat as the player sees them. It stores only the lines themselves; their authors, who has read how far, and the player's
/// unconfirmed actions are added whenever a line is read, since only a few are on the screen.
/// </summary>
internal sealed partial class ChatHistory : IReadOnlyList<ChatData>
{
    private const int MarkOrder = 1;

    private static readonly TimeSpan _longestPause = TimeSpan.FromMinutes(5);

    private readonly Func<Guid> _player;
    private readonly ChatLines _lines = new();
    private readonly Dictionary<Guid, ProfileData> _members = [];
    private readonly Dictionary<Guid, long> _seen = [];
    private HashSet<Guid> _muted = [];
    private long _newestOwn;

    /// <param name="player">The id of the player who reads.</param>
    public ChatHistory(Func<Guid> player)
    {
        _player = player;
        _lines.Changed += Tell;
    }

    /// <summary>Raised after each change, before the next one.</summary>
    public event Action<ChatChange>? Changed;

    public int Count => _lines.Count;

    /// <summary>The number of the oldest line, 0 when there is none.</summary>
    public long Oldest => _lines.Oldest;

    /// <summary>The number of the newest line, 0 when there is none.</summary>
    public long Newest => _lines.Newest;

    /// <summary>The members whom the player has muted.</summary>
    public IReadOnlySet<Guid> Muted => _muted;

    public ChatData this[int index]
    {
        get
        {
            ChatLine line = Foresee(_lines[index]);
            bool isMessage = line.Type == DataType.Message, isOwn = isMessage && line.MemberId == _player();
            return new ChatData
            {
                Type = line.Type,
                MessageId = line.IsTold ? line.Id : null,
                Key = line.Key,
                Body = line.Message,
                Time = line.IsTold ? line.Time : null,
                Member = MemberOf(line.MemberId),
                Owner = isOwn,
                DeliveryState = isOwn ? DeliveryOf(line) : DeliveryStateType.None,
                IsForbidden = line.IsForbidden,
                Muted = IsMuted(line),
                Followup = isMessage && index > 0 && GoesOn(Foresee(_lines[index - 1]), line),
                Reactions =
                [
                    .. line.Reactions.GroupBy(static one => one.Value, static one => one.Key).Select(one => new ChatReactionData(
                        new ChatReactionID(one.Key), [.. one.Select(MemberOf)], one.Contains(_player()))).Where(static one => one.ReactionId.IsKnown),
                ],
                MessageReadUsers = line.IsTold ? [.. _seen.Where(one => one.Value == line.Id && one.Key != _player()).Select(one => MemberOf(one.Key))] : [],
            };
        }
    }

    public IEnumerator<ChatData> GetEnumerator()
    {
        for (int index = 0; index < Count; index++)
            yield return this[index];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The present index of a line, -1 when it is gone.</summary>
    public int Find(ChatData line) => line.MessageId is { } id
        ? _lines.Find(id)
        : _lines.FindLast(other => other.Type == line.Type && other.Key == line.Key && (line.Key is null || other.MemberId == line.Member.ProfileId));

    /// <summary>The index of a line by its number, -1 when it isn't there.</summary>
    public int Find(long id) => _lines.Find(id);

    /// <summary>
    /// The number of a line. A line that exists only here has that of the line above it; a message that waits has the largest possible.
    /// </summary>
    public long IdAt(int index) => _lines[index].Id;

    /// <summary>The number of the next line from the league after a number.</summary>
    public long NextAfter(long id) => _lines.NextAfter(id);

    /// <summary>A line as the league sent it; null when it isn't there.</summary>
    public ChatLine? LineOf(long id) => _lines.Find(id) is >= 0 and int index ? _lines[index] : null;

    /// <summary>Adds or updates lines from the league, in their order. The player's waiting messages move to their final place.</summary>
    public void Put(params IReadOnlyList<ChatLine> lines)
    {
        long newestOwn = _newestOwn;
        foreach (ChatLine line in lines)
        {
            if (line.Type != DataType.Message || line.MemberId != _player())
                continue;
            _newestOwn = Math.Max(_newestOwn, line.Id);
            if (line.Key is { } key)
                Arrive(key, line);
        }
        _lines.Put(lines);
        // Only the newest own message shows that it has arrived, so the one before it is drawn again.
        if (newestOwn != _newestOwn)
            Refresh(newestOwn);
    }

    /// <summary>Removes all lines before a number.</summary>
    public void Forget(long before)
    {
        int count = 0;
        while (count < Count && _lines[count].Id < before)
            count++;
        _lines.Remove(0, count);
    }

    /// <summary>Removes everything, because another club's chat begins.</summary>
    public void Clear()
    {
        _deeds.Clear();
        _seen.Clear();
        _newestOwn = 0;
        _lines.Clear();
    }

    /// <summary>Puts the unread marker below the last line that was read, unless nothing stands above it or no message below.</summary>
    public void Mark(long lastRead)
    {
        if (lastRead > 0 && lastRead >= Oldest && CountAfter(lastRead) > 0)
            _lines.Put(new ChatLine { Type = DataType.UnreadMessage, Id = lastRead, Order = MarkOrder });
    }

    public void Unmark()
    {
        if (_lines.FindLast(static line => line.Type == DataType.UnreadMessage) is >= 0 and int index)
            _lines.Remove(index);
    }

    /// <summary>How many messages of other members come after a line.</summary>
    public int CountAfter(long id)
    {
        int count = 0;
        for (int index = Count - 1; index >= 0 && _lines[index].Id > id; index--)
        {
            if (this[index] is { Type: DataType.Message, Owner: false } and not { Muted: true, Followup: true })
                count++;
        }
        return count;
    }

    /// <summary>Notes that a member has read up to a line.</summary>
    public void See(Guid member, long id)
    {
        long before = _seen.GetValueOrDefault(member);
        _seen[member] = id;
        if (before == id)
            return;
        Refresh(before);
        Refresh(id);
    }

    /// <summary>Takes names and faces of members, and shows them wherever the members appear.</summary>
    public void Introduce(IReadOnlyDictionary<Guid, ProfileData> members)
    {
        HashSet<Guid> news = [.. members.Where(one => _members.GetValueOrDefault(one.Key) != one.Value).Select(static one => one.Key)];
        foreach (Guid member in news)
            _members[member] = members[member];
        if (news.Count > 0)
            _lines.Refresh(line => news.Contains(line.MemberId) || line.Reactions.Keys.Any(news.Contains) || news.Any(one => _seen.GetValueOrDefault(one) == line.Id));
    }

    /// <summary>Replaces the list of muted members, whose messages are hidden.</summary>
    public void Mute(IEnumerable<Guid> members)
    {
        HashSet<Guid> before = _muted;
        _muted = [.. members];
        _lines.Refresh(line => before.Contains(line.MemberId) != _muted.Contains(line.MemberId));
    }

    private ProfileData MemberOf(Guid id) => _members.GetValueOrDefault(id) ?? new ProfileData { ProfileId = id };

    private bool IsMuted(ChatLine line) => line.Type == DataType.Message && _muted.Contains(line.MemberId);

    private DeliveryStateType DeliveryOf(ChatLine line) => line switch
    {
        { IsTold: true } => line.Id == _newestOwn ? DeliveryStateType.Delivered : DeliveryStateType.Complete,
        { IsNotSent: true } => DeliveryStateType.FailedToDeliver,
        _ => DeliveryStateType.Sending,
    };

    private void Refresh(long id)
    {
        if (_lines.Find(id) is >= 0 and int index)
            _lines.Replace(index, _lines[index]);
    }

    private void Tell(ChatChange change)
    {
        Guard.Raise(Changed, change);
        // Whether the line below shows its author's name depends on the line above it, so it is drawn again.
        int below = change.Kind == ChatChangeKind.Removed ? change.Index : change.Index + change.Count;
        if (below < Count)
            Guard.Raise(Changed, new ChatChange(ChatChangeKind.Changed, below, 1));
    }

    private static bool GoesOn(ChatLine before, ChatLine line) =>
        before.Type == DataType.Message && before.MemberId == line.MemberId && line.Time - before.Time <= _longestPause;
}
