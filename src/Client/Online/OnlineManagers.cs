using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>
/// The managers of one start of the game. They are initialised in the order in which they were made, before sign-in, and shut down in
/// the reverse order.
/// </summary>
internal sealed class OnlineManagers
{
    private readonly List<IOnlineManager> _all = [];
    private readonly List<IFixedUpdateManager> _fixedUpdates = [];
    private readonly Dictionary<Type, IOnlineManager> _found = [];
    private bool _isOver;

    public IReadOnlyList<IOnlineManager> All => _all;

    public void Add(IOnlineManager manager)
    {
        _all.Add(manager);
        if (manager is IFixedUpdateManager fixedUpdates)
            _fixedUpdates.Add(fixedUpdates);
    }

    public T Get<T>() where T : class, IOnlineManager
    {
        lock (_found)
        {
            if (!_found.TryGetValue(typeof(T), out IOnlineManager? manager))
                _found[typeof(T)] = manager = _all.OfType<T>().Single();
            return (T)manager;
        }
    }

    public void Init()
    {
        foreach (IOnlineManager manager in _all)
        {
            using WatchDogMarker.AutoScope mark = WatchDogMarker.Of(manager);
            manager.Init();
        }
    }

    /// <summary>
    /// Starts managers row by row: those in a row at the same time, and the rows one after another. Ends as soon as a row has failed.
    /// </summary>
    /// <param name="first">The rows that all others need.</param>
    /// <param name="then">Groups of rows that don't need each other, and run at the same time.</param>
    public async Task StartGameplay(IReadOnlyList<IReadOnlyList<IOnlineManager>> first, IReadOnlyList<IReadOnlyList<IReadOnlyList<IOnlineManager>>> then)
    {
        await StartInOrder(first);
        Task[] groups = [.. then.Select(StartInOrder)];
        Array.ForEach(groups, Patience.Abandon);
        await foreach (Task group in Task.WhenEach(groups))
            await group;
    }

    private async Task StartInOrder(IReadOnlyList<IReadOnlyList<IOnlineManager>> rows)
    {
        foreach (IReadOnlyList<IOnlineManager> row in rows)
        {
            // After signing out, requests would be sent in the name of the next player.
            if (_isOver)
                return;
            try
            {
                await Task.WhenAll(row.Select(StartGameplay));
            }
            catch
            {
                // The other rows would fetch for a game that doesn't start.
                _isOver = true;
                throw;
            }
        }
    }

    /// <summary>Watched, because its first part runs inside the frame and could hang the game.</summary>
    private static Task StartGameplay(IOnlineManager manager)
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Of(manager);
        return manager.StartGameplay();
    }

    public void FixedUpdate()
    {
        foreach (IFixedUpdateManager manager in _fixedUpdates)
            manager.FixedUpdate();
    }

    public Task Logout(bool keepAccount)
    {
        _isOver = true;
        return Task.WhenAll(_all.Select(manager => manager.Logout(keepAccount)));
    }

    public void Shutdown()
    {
        _isOver = true;
        // When one manager throws, the others must still be shut down.
        foreach (IOnlineManager manager in Enumerable.Reverse(_all))
            Guard.Call(manager, static ending => ending.Shutdown());
    }
}
