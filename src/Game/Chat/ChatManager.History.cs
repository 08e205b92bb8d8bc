using System.Globalization;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Retries;

namespace Zarn.Chat;

// What was said while nobody listened, and how far everybody has read.
internal sealed partial class ChatManager
{
    private const int Page = 50, LargestPage = 100;

    private static readonly OnlineCall _load = new(FeatureCode.Chat, FeatureChatCode.LoadHistory, LogCategory.Chat) { FailureLevel = LogLevel.Warning };

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(30));
    private static readonly TimeSpan _seenInterval = TimeSpan.FromSeconds(5);

    /// <summary>Lines to which something has happened. The league only says that, not what has come of it.</summary>
    private readonly SortedSet<long> _changed = [];

    /// <summary>Who has been asked after on this connection, since anybody had another name or face.</summary>
    private readonly HashSet<Guid> _met = [];
    private CancellationTokenSource _reading = new();
    private Task _missing = Task.CompletedTask;
    private Task<bool>? _older;
    private Task _telling = Task.CompletedTask;

    /// <summary>The number of the first line that the player sees; the largest there is when they see none.</summary>
    private long FirstInView => _firstInView?.Invoke() is { } first && first >= 0 && first < _history.Count ? _history.IdAt(first) : long.MaxValue;

    /// <summary>Up to here no line is missing.</summary>
    private long _complete;

    /// <summary>Whether somebody may have come or gone since, of which the chat tells only when the next one says something.</summary>
    private bool _mayHaveMore;
    private long _lastRead, _lastSyncedRead;

    /// <summary>Where the line below what the player had read belongs while the chat is open; 0 when there is none.</summary>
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
        // Meanwhile the player may be in another club, or have been away for so long that all this is far up.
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

    /// <summary>Shows what the league has told, and lets go of all before a line.</summary>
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

    /// <summary>Reads anew what may have changed while there was no connection, which can be anything.</summary>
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
            // What lies before is read again when somebody scrolls there.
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

    /// <summary>Reads what isn't known, unless somebody is at it already.</summary>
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
                // Comings and goings are only heard of by the number that they take.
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
                // Lines that are just being read from further up may be among them.
                if (_older is not { IsCompleted: false })
                    _changed.Clear();
                return;
            }
        }
    }

    /// <summary>Asks until the league answers, as long as there is a connection.</summary>
    private async Task<IReadOnlyList<ChatLine>> LoadSurely(long last, int count, CancellationToken lost)
    {
        Guid clan = _clan!.Value;
        IReadOnlyList<ChatLine>? page = await _pauseAfterFailure.Repeat(() => Load(clan, last, count, lost), page => page is not null || lost.IsCancellationRequested, lost);
        lost.ThrowIfCancellationRequested();
        return page!;
    }

    /// <summary>The player has seen all there is.</summary>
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

    /// <summary>Lets the others know how far the player has read, until the league has confirmed it.</summary>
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

    /// <summary>Finds out who somebody is.</summary>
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
