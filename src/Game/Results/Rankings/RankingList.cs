using System.Diagnostics.CodeAnalysis;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Behaviours;

namespace Zarn.Results.Rankings;

/// <summary>
/// The list of all managers in a ranking, however long it is. It loads only the pages near the visible rows, early enough to scroll on without a
/// gap. Loaded rows stay visible until newer ones replace them.
/// </summary>
internal sealed class RankingList : RowList, IReturnedTo
{
    /// <summary>How many pages are loaded at the same time, so that fast scrolling doesn't request every page that it passes.</summary>
    private const int MostAtOnce = 2;

    private readonly Func<int, CancellationToken, Task<OnlineAsyncResult<EventLeaderboardData>>> _load;
    private readonly AnotherTry _anotherTry;
    private readonly Dictionary<int, LeaderBoardScore> _rows = [];
    private readonly HashSet<int> _asked = [], _upToDate = [];
    private int _renewals;

    /// <param name="load">Loads a page of the ranking.</param>
    /// <param name="makeEntry">Makes an empty entry.</param>
    [SetsRequiredMembers]
    public RankingList(Func<int, CancellationToken, Task<OnlineAsyncResult<EventLeaderboardData>>> load, Func<LeaderboardEntry> makeEntry)
    {
        _load = load;
        _anotherTry = Add(new AnotherTry(AskForWhatIsNear));
        Make = _ => makeEntry();
        Fill = (entry, index) => ((LeaderboardEntry)entry).Show(_rows.GetValueOrDefault(index));
        HeightOf = static (_, _) => LeaderboardEntry.RowHeight;
        Scrolled += _ => OnSightChanged();
    }

    /// <summary>Raised when other rows have become visible.</summary>
    public event Action? SightChanged;

    /// <summary>Adds a page of the ranking, and updates the number of managers.</summary>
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

    /// <summary>Reloads the visible rows after a change of the ranking, and the others when they become visible.</summary>
    public void Renew()
    {
        _upToDate.Clear();
        _renewals++;
        AskForWhatIsNear();
    }

    /// <summary>Scrolls to a row, and loads it meanwhile.</summary>
    public void Visit(int index)
    {
        Stop();
        Prepare(index);
        JumpTo(index);
    }

    /// <summary>Loads a row that the player may soon want to see.</summary>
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
        OnlineAsyncResult<EventLeaderboardData> answer = await _load(page, Gone);
        // The answer may come in the same frame in which the list is destroyed.
        if (!Exists)
            return;
        _asked.Remove(page);
        if (answer.IsSuccess)
            Take(answer.Result, page);
        // Managers may change places between two pages while these are loading, so that one is missing in both. Then the page is loaded again.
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
