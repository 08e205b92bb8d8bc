using Zarn.Engine;

namespace Zarn.Online;

/// <summary>All managers of one run of the game.</summary>
/// <param name="all">They begin in this order, before anybody signs in, and end in the reverse one.</param>
/// <param name="gameplay">Who fetches what the main menu waits for: each row side by side, the rows one after the other.</param>
public sealed class OnlineManagers(IReadOnlyList<IOnlineManager> all, IReadOnlyList<IReadOnlyList<IOnlineManager>> gameplay)
{
    private readonly Dictionary<Type, IOnlineManager> _found = [];
    private readonly IFixedUpdateManager[] _fixedUpdates = [.. all.OfType<IFixedUpdateManager>()];
    private bool _isLeaving;

    public T Get<T>() where T : class, IOnlineManager
    {
        lock (_found)
        {
            if (!_found.TryGetValue(typeof(T), out IOnlineManager? manager))
                _found[typeof(T)] = manager = all.OfType<T>().Single();
            return (T)manager;
        }
    }

    public void Init()
    {
        foreach (IOnlineManager manager in all)
            manager.Init();
    }

    public async Task StartGameplay()
    {
        foreach (IReadOnlyList<IOnlineManager> row in gameplay)
        {
            // What comes now would be asked for in the name of whoever signs in next.
            if (_isLeaving)
                return;
            await Task.WhenAll(row.Select(manager => manager.StartGameplay()));
        }
    }

    public void FixedUpdate()
    {
        foreach (IFixedUpdateManager manager in _fixedUpdates)
            manager.FixedUpdate();
    }

    public Task Logout(bool keepAccount)
    {
        _isLeaving = true;
        return Task.WhenAll(all.Select(manager => manager.Logout(keepAccount)));
    }

    public void Shutdown()
    {
        _isLeaving = true;
        // One that fails to end must not keep the others alive.
        foreach (IOnlineManager manager in all.Reverse())
            Guard.Call(manager, static ending => ending.Shutdown());
    }
}
