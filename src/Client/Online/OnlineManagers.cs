using System.Diagnostics;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>
/// The managers of one start of the game. They are initialised in the order in which they were made, before sign-in, and shut down in
/// the reverse order. In between each of them begins once.
/// </summary>
internal sealed class OnlineManagers
{
    private static readonly TimeSpan _unnoticed = TimeSpan.FromMilliseconds(1);

    private readonly List<IOnlineManager> _all = [];

    /// <summary>Those that haven't begun. After signing out there are none: their requests would be sent in the name of the next player.</summary>
    private readonly List<IOnlineManager> _waiting = [];

    private readonly List<IFixedUpdateManager> _fixedUpdates = [];
    private readonly Dictionary<Type, IOnlineManager> _found = [];

    public IReadOnlyList<IOnlineManager> All => _all;

    public void Add(IOnlineManager manager)
    {
        _all.Add(manager);
        _waiting.Add(manager);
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

    /// <summary>Begins managers together, and waits for them. Those that have begun already are left out.</summary>
    public async Task Start(IEnumerable<IOnlineManager> managers)
    {
        try
        {
            await Task.WhenAll(managers.Where(_waiting.Remove).Select(Begin));
        }
        catch
        {
            // The others would fetch for a game that doesn't start.
            _waiting.Clear();
            throw;
        }
    }

    /// <summary>Begins all that are left. Those that take a while get a frame each: at once they would hold up the player's first press.</summary>
    public async Task StartOthers(CancellationToken left)
    {
        while (_waiting is [var next, ..])
        {
            long begin = Stopwatch.GetTimestamp();
            _waiting.RemoveAt(0);
            Background.Observe(Begin(next));
            if (Stopwatch.GetElapsedTime(begin) > _unnoticed)
                await Wait.Frame.Or(left);
        }
    }

    /// <summary>Watched, because its first part runs inside the frame and could hang the game.</summary>
    private static async Task Begin(IOnlineManager manager)
    {
        Task begun;
        using (WatchDogMarker.Of(manager, nameof(IOnlineManager.StartGameplay)))
            begun = manager.StartGameplay();
        await begun;
    }

    public void FixedUpdate()
    {
        foreach (IFixedUpdateManager manager in _fixedUpdates)
            manager.FixedUpdate();
    }

    public Task Logout(bool keepAccount)
    {
        _waiting.Clear();
        return Task.WhenAll(_all.Select(manager => manager.Logout(keepAccount)));
    }

    public void Shutdown()
    {
        _waiting.Clear();
        // When one manager throws, the others must still be shut down.
        foreach (IOnlineManager manager in Enumerable.Reverse(_all))
            Guard.Call(manager, static ending => ending.Shutdown());
    }
}
