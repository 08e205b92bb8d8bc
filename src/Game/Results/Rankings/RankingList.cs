using System.Diagnostics.CodeAnalysis;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Behaviours;

namespace Zarn.Results.Rankings;

/// <summary>
/// Everybody in a ranking, however many they are. The league tells them a page at a time: those that one sees, and those that are near,
/// so that one scrolls on without a gap. What is known stays until there is something newer.
/// </summary>
internal sealed class RankingList : RowList, IReturnedTo
{
    /// <summary>What passes by under a fast hand isn't worth a question each.</summary>
    private const int MostAtOnce = 2;

    private readonly Guid _eventId;
    private readonly ILeaderboardManager _rankings;
    private readonly AnotherTry _anotherTry;
    private readonly Dictionary<int, LeaderBoardScore> _rows = [];
    private readonly HashSet<int> _asked = [], _upToDate = [];
    private int _renewals;

    /// <param name="eventId">The event.</param>
    /// <param name="rankings">Tells its ranking.</param>
    /// <param name="makeEntry">Makes an empty entry.</param>
    [SetsRequiredMembers]
    public RankingList(Guid eventId, ILeaderboardManager rankings, Func<LeaderboardEntry> makeEntry)
    {
        (_eventId, _rankings) = (eventId, rankings);
        _anotherTry = Add(new AnotherTry(AskForWhatIsNear));
        Make = _ => makeEntry();
        Fill = (entry, index) => ((LeaderboardEntry)entry).Show(_rows.GetValueOrDefault(index));
        HeightOf = static (_, _) => LeaderboardEntry.RowHeight;
        Scrolled += _ => OnSightChanged();
    }

    /// <summary>Raised when one sees other rows than before.</summary>
    public event Action? SightChanged;

    /// <summary>Takes a page that has come, and how many managers there are in all.</summary>
    public void Take(EventLeaderboardData ranking, int page)
    {
        int first = page * ILeaderboardManager.PageSize, end = Math.Min(first + ILeaderboardManager.PageSize, ranking.ProfileCount);
        bool isWhole = true;
        for (int index = first; index < end; index++)
        {
            if (ranking.Leaderboard.TryGetValue(index, out LeaderBoardScore? row))
                _rows[index] = row;
            else
                isWhole = false;
        }
        if (isWhole)
            _upToDate.Add(page);
        if (ranking.ProfileCount > Count)
            Append(ranking.ProfileCount - Count);
        else
            Remove(ranking.ProfileCount, Count - ranking.ProfileCount);
        Refresh(first, ILeaderboardManager.PageSize);
    }

    /// <summary>Places have changed: asks again for those that one sees, and for the others when one comes to them.</summary>
    public void Renew()
    {
        _upToDate.Clear();
        _renewals++;
        AskForWhatIsNear();
    }

    /// <summary>Goes to a row. It is there by then, however far away it is.</summary>
    public void Visit(int index)
    {
        Stop();
        Prepare(index);
        JumpTo(index);
    }

    /// <summary>Asks for a row that the player may want to see soon.</summary>
    public void Prepare(int index)
    {
        int page = ILeaderboardManager.GetLeaderboardPageFromPosition(index);
        if (!_rows.ContainsKey(index) && !_asked.Contains(page))
            Forget(Ask(page));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ReturnedTo();
    }

    public void ReturnedTo() => _anotherTry.Now();

    protected override void OnResized()
    {
        base.OnResized();
        OnSightChanged();
    }

    private void OnSightChanged()
    {
        AskForWhatIsNear();
        Guard.Raise(SightChanged);
    }

    private void AskForWhatIsNear()
    {
        if (Count == 0 || Height <= 0 || _anotherTry.IsWaiting)
            return;
        (int first, int last) = RowsInView;
        const int near = ILeaderboardManager.PageSize / 2;
        foreach (int row in (ReadOnlySpan<int>)[first, last, last + near, first - near])
        {
            int page = ILeaderboardManager.GetLeaderboardPageFromPosition(Math.Clamp(row, 0, Count - 1));
            if (_asked.Count < MostAtOnce && !_upToDate.Contains(page) && !_asked.Contains(page))
                Forget(Ask(page));
        }
    }

    private async Task Ask(int page)
    {
        _asked.Add(page);
        int renewals = _renewals;
        OnlineAsyncResult<EventLeaderboardData> answer = await _rankings.GetLeaderboardPage(_eventId, page, Gone);
        // It may come in the very frame in which the list goes.
        if (!Exists)
            return;
        _asked.Remove(page);
        if (answer.IsSuccess)
            Take(answer.Result, page);
        // While pages come in, somebody may move from one to the other and be missing in both.
        if (!_upToDate.Contains(page))
        {
            _anotherTry.Later();
            return;
        }
        _anotherTry.Succeeded();
        if (renewals != _renewals)
            _upToDate.Remove(page);
        AskForWhatIsNear();
    }
}
