using System.Globalization;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Retries;

namespace Zarn.Chat;

// Loads the messages that are missing, and follows how far each member has read.
internal sealed partial class ChatManager
{
    private const int Page = 50, LargestPage = 100;

    private static readonly OnlineCall _load = new(FeatureCode.Chat, FeatureChatCode.LoadHistory, LogCategory.Chat) { FailureLevel = LogLevel.Warning };

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(30));
    private static readonly TimeSpan _seenInterval = TimeSpan.FromSeconds(5);

    /// <summary>Lines that have changed and must be loaded again, since the league tells only their numbers.</summary>
    private readonly SortedSet<long> _changed = [];

    /// <summary>The members whose profiles were requested on this connection and since the last change of a name or face.</summary>
    private readonly HashSet<Guid> _met = [];
    private CancellationTokenSource _reading = new();
    private Task _missing = Task.CompletedTask;
    private Task<bool>? _older;
    private Task _telling = Task.CompletedTask;

    /// <summary>The number of the first line on the screen; the largest possible when the chat is closed.</summary>
    private long FirstInView => _firstInView?.Invoke() is { } first && first >= 0 && first < _history.Count ? _history.IdAt(first) : long.MaxValue;

    /// <summary>The last line up to which none is missing.</summary>
    private long _complete;

    /// <summary>Whether there may be lines about members who came or left. The league doesn't send those; they have to be loaded.</summary>
    private bool _mayHaveMore;
    private long _lastRead, _lastSyncedRead;

    /// <summary>The last line that the player had read when the chat was opened; the unread marker stands below it. 0 for no marker.</summary>
    private long _mark;

    public bool HasOlderMessages => _history.Oldest > 1;

    public Task<bool> LoadOlderMessages()
    {
        if (!HasOlderMessages || _clan is not { } clan)
            return Task.FromResult(false);
        return _older is { IsCompleted: false } running ? running : _older = LoadBefore(clan, _history.Oldest);
    }

    private async Task<bool> LoadBefore(Guid clan, long oldest)
    {
        IReadOnlyList<ChatLine>? page = await Load(clan, oldest - 1, Page, _leavingClan.Token);
        // Meanwhile the player may have joined another club, or the lines above which this page belongs may have been removed.
        if (page is not { Count: > 0 } || clan != _clan || oldest != _history.Oldest)
            return false;
        Put(page);
        return true;
    }

    private async Task<IReadOnlyList<ChatLine>?> Load(Guid clan, long last, int count, CancellationToken cancellationToken)
    {
        string url = string.Create(CultureInfo.InvariantCulture, $"{_online.Urls.Service(1, "chathistory")}/history/clans/{clan}?start={last}&take={count}");
        OnlineAsyncResult<List<ChatLine>> page = await _online.Send<List<ChatLine>>(ZarnHttpRequest.Get(url), _load, cancellationToken);
        return page.Failed ? null : [.. page.Result.Where(line => line.Id > last - count && line.Id <= last).DistinctBy(static line => line.Id).OrderBy(static line => line.Id)];
    }

    /// <summary>Shows lines from the league, and removes all lines before a number.</summary>
    private void Put(IReadOnlyList<ChatLine> lines, long before = 0)
    {
        _history.Put(lines);
        _history.Forget(before);
        _history.Mark(_mark);
        Meet(lines.SelectMany(static line => line.Reactions.Keys.Append(line.MemberId)));
        ReadMissing();
        SendDeeds();
        if (IsOpen)
            SeeAll();
        else
            CountUnread();
    }

    private void StopReading()
    {
        _reading.Cancel();
        _reading = new CancellationTokenSource();
        _missing = Task.CompletedTask;
    }

    /// <summary>Loads the newest lines again after connecting, because any of them may have changed meanwhile.</summary>
    private void CatchUp(long newest)
    {
        _changed.Clear();
        Read(async lost =>
        {
            List<ChatLine> lines = [];
            long last = newest;
            for (; last > 0 && (last == newest || last >= FirstInView); last -= LargestPage)
                lines.InsertRange(0, await LoadSurely(last, LargestPage, lost));
            (_complete, _mayHaveMore) = (newest, false);
            if (IsOpen && !_isHistoryLoaded.Value)
                _mark = _lastRead;
            // Older lines may have changed too. They are removed, and loaded again when the player scrolls up to them.
            Put(lines, before: last + 1);
            if (!_isHistoryLoaded.Value)
                _isHistoryLoaded.Value = true;
            Tend();
            await ReadMissing(lost);
        });
    }

    private void Reread(long id)
    {
        _changed.Add(id);
        ReadMissing();
    }

    /// <summary>Loads missing and changed lines, unless that is under way already.</summary>
    private void ReadMissing()
    {
        if (_missing.IsCompleted && _socket is not null)
            Read(ReadMissing);
    }

    private void Read(Func<CancellationToken, Task> read)
    {
        _missing = read(_reading.Token);
        Background.Observe(_missing);
    }

    private async Task ReadMissing(CancellationToken lost)
    {
        while (true)
        {
            while (_history.Find(_complete + 1) >= 0)
                _complete++;
            if (_complete < _history.Newest)
            {
                // A gap in the numbers is lines about members who came or left, which the league doesn't send by itself.
                long last = Math.Min(_history.NextAfter(_complete) - 1, _complete + LargestPage);
                Put(await LoadSurely(last, (int)(last - _complete), lost));
                _complete = last;
            }
            else if (_mayHaveMore)
            {
                _mayHaveMore = false;
                Put(await LoadSurely(_complete + LargestPage, LargestPage, lost));
            }
            else if (_changed.GetViewBetween(_history.Oldest, long.MaxValue) is { Count: > 0 } held)
            {
                long first = held.Min, last = Math.Min(held.Max, first + LargestPage - 1);
                _changed.RemoveWhere(id => id >= first && id <= last);
                Put(await LoadSurely(last, (int)(last - first + 1), lost));
            }
            else
            {
                // An older page that is being loaded may hold lines that have changed since, so their numbers are kept.
                if (_older is not { IsCompleted: false })
                    _changed.Clear();
                return;
            }
        }
    }

    /// <summary>Loads lines, and repeats that until the league answers or the connection is lost.</summary>
    private async Task<IReadOnlyList<ChatLine>> LoadSurely(long last, int count, CancellationToken lost)
    {
        Guid clan = _clan!.Value;
        IReadOnlyList<ChatLine>? page = await _pauseAfterFailure.Repeat(() => Load(clan, last, count, lost), page => page is not null || lost.IsCancellationRequested, lost);
        lost.ThrowIfCancellationRequested();
        return page!;
    }

    /// <summary>Counts all messages as read.</summary>
    private void SeeAll()
    {
        _lastRead = Math.Max(_lastRead, _history.Newest);
        CountUnread();
        TellSeen();
    }

    private void CountUnread()
    {
        int unread = _history.CountAfter(_lastRead) + (int)Math.Clamp(_history.Oldest - 1 - _lastRead, 0, int.MaxValue / 2);
        if (unread != _unread.Value)
            _unread.Value = unread;
    }

    /// <summary>Tells the league how far the player has read, and repeats that until it has confirmed it.</summary>
    private void TellSeen()
    {
        if (!_telling.IsCompleted)
            return;
        _telling = KeepTelling();
        Background.Observe(_telling);
    }

    private async Task KeepTelling()
    {
        while (_lastSyncedRead < _lastRead && _socket is { } socket)
        {
            socket.Send(new SendData(DataType.MessageSeen) { Payload = _lastRead }.ToBytes());
            await Task.Delay(_seenInterval, Time.Provider);
        }
    }

    private void See(Guid member, long id)
    {
        _history.See(member, id);
        if (!_online.IsSelf(member))
            return;
        _lastSyncedRead = id;
        _lastRead = Math.Max(_lastRead, id);
        CountUnread();
    }

    private void MeetAgain()
    {
        Guid[] known = [.. _met];
        _met.Clear();
        Meet(known);
    }

    /// <summary>Fetches the names and faces of members who aren't known yet.</summary>
    private void Meet(IEnumerable<Guid> members)
    {
        Guid[] strangers = [.. members.Where(_met.Add)];
        if (strangers.Length == 0)
            return;
        Background.Observe(Introduce(_leavingClan.Token));

        async Task Introduce(CancellationToken left) =>
            _history.Introduce((await _pauseAfterFailure.Repeat(() => _profiles.RequestProfilesAsync(strangers, left), static found => found.IsSuccess, left)).Result!);
    }
}
