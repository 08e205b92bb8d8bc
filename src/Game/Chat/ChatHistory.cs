using System.Collections;
using Zarn.Accounts;

namespace Zarn.Chat;

/// <summary>
/// The lines of the chat as the player sees them. Only what was said is kept; who its authors are, who has read how far and what the player
/// has just done to it is looked up for the few lines that are on the screen.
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

    /// <param name="player">Who is reading.</param>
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

    /// <summary>Who is muted.</summary>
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

    /// <summary>Where a line stands now, -1 when it is gone.</summary>
    public int Find(ChatData line) => line.MessageId is { } id
        ? _lines.Find(id)
        : _lines.FindLast(other => other.Type == line.Type && other.Key == line.Key && (line.Key is null || other.MemberId == line.Member.ProfileId));

    /// <summary>Where a line of the league stands, -1 when it isn't there.</summary>
    public int Find(long id) => _lines.Find(id);

    /// <summary>The number of a line. One of our own has that of the line above it, or the largest there is as long as it waits.</summary>
    public long IdAt(int index) => _lines[index].Id;

    /// <summary>The number of the next line below one that the league has told.</summary>
    public long NextAfter(long id) => _lines.NextAfter(id);

    /// <summary>A line as the league has told it; absent when it isn't there.</summary>
    public ChatLine? LineOf(long id) => _lines.Find(id) is >= 0 and int index ? _lines[index] : null;

    /// <summary>Takes what the league tells, in its order. Own messages that have waited for it go to their place.</summary>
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
        // Only the newest own message says that it has arrived.
        if (newestOwn != _newestOwn)
            Refresh(newestOwn);
    }

    /// <summary>Lets go of all lines before one.</summary>
    public void Forget(long before)
    {
        int count = 0;
        while (count < Count && _lines[count].Id < before)
            count++;
        _lines.Remove(0, count);
    }

    /// <summary>Begins anew, for another club.</summary>
    public void Clear()
    {
        _deeds.Clear();
        _seen.Clear();
        _newestOwn = 0;
        _lines.Clear();
    }

    /// <summary>Draws the line below what the player had read, unless nothing is above it or nobody has said anything since.</summary>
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

    /// <summary>How many messages of others stand below a line.</summary>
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

    /// <summary>Somebody has read up to a line.</summary>
    public void See(Guid member, long id)
    {
        long before = _seen.GetValueOrDefault(member);
        _seen[member] = id;
        if (before == id)
            return;
        Refresh(before);
        Refresh(id);
    }

    /// <summary>Shows who somebody is, wherever they appear.</summary>
    public void Introduce(IReadOnlyDictionary<Guid, ProfileData> members)
    {
        HashSet<Guid> news = [.. members.Where(one => _members.GetValueOrDefault(one.Key) != one.Value).Select(static one => one.Key)];
        foreach (Guid member in news)
            _members[member] = members[member];
        if (news.Count > 0)
            _lines.Refresh(line => news.Contains(line.MemberId) || line.Reactions.Keys.Any(news.Contains) || news.Any(one => _seen.GetValueOrDefault(one) == line.Id));
    }

    /// <summary>Hides what some members say, and nobody else.</summary>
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
        // Whether a message goes on with the one above it depends on that one.
        int below = change.Kind == ChatChangeKind.Removed ? change.Index : change.Index + change.Count;
        if (below < Count)
            Guard.Raise(Changed, new ChatChange(ChatChangeKind.Changed, below, 1));
    }

    private static bool GoesOn(ChatLine before, ChatLine line) =>
        before.Type == DataType.Message && before.MemberId == line.MemberId && line.Time - before.Time <= _longestPause;
}
