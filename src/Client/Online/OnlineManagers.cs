using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>All managers of one start of the game. They begin in the order in which they were made, before anybody signs in, and end in the reverse one.</summary>
internal sealed class OnlineManagers
{
    private readonly List<IOnlineManager> _all = [];
    private readonly List<IFixedUpdateManager> _fixedUpdates = [];
    private readonly Dictionary<Type, IOnlineManager> _found = [];
    private bool _isLeaving;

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

    /// <param name="rows">Who fetches: each row side by side, the rows one after the other.</param>
    public async Task StartGameplay(IReadOnlyList<IReadOnlyList<IOnlineManager>> rows)
    {
        foreach (IReadOnlyList<IOnlineManager> row in rows)
        {
            // What comes now would be asked for in the name of whoever signs in next.
            if (_isLeaving)
                return;
            await Task.WhenAll(row.Select(StartGameplay));
        }
    }

    /// <summary>What it does until it first waits could hang the frame.</summary>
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
        _isLeaving = true;
        return Task.WhenAll(_all.Select(manager => manager.Logout(keepAccount)));
    }

    public void Shutdown()
    {
        _isLeaving = true;
        // One that fails to end must not keep the others alive.
        foreach (IOnlineManager manager in Enumerable.Reverse(_all))
            Guard.Call(manager, static ending => ending.Shutdown());
    }
}
