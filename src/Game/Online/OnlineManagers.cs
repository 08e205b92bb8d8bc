using Zarn.Engine;

namespace Zarn.Online;

/// <summary>All managers of one run of the game, in the order in which they begin and end.</summary>
/// <param name="beforeLogin">Those that begin before sign-in, in the order of their <see cref="IOnlineManager.Init"/>. They end last, in the reverse order.</param>
/// <param name="afterLogin">Those that end first, in this order.</param>
/// <param name="gameplay">Who fetches what the main menu waits for: each row side by side, the rows one after the other.</param>
internal sealed class OnlineManagers(
    IReadOnlyList<IOnlineManager> beforeLogin, IReadOnlyList<IOnlineManager> afterLogin, IReadOnlyList<IReadOnlyList<IOnlineManager>> gameplay)
{
    private readonly Dictionary<Type, IOnlineManager> _found = [];
    private readonly IFixedUpdateManager[] _fixedUpdates = [.. beforeLogin.OfType<IFixedUpdateManager>()];

    public T Get<T>() where T : class, IOnlineManager
    {
        lock (_found)
        {
            if (!_found.TryGetValue(typeof(T), out IOnlineManager? manager))
                _found[typeof(T)] = manager = beforeLogin.Concat(afterLogin).OfType<T>().Single();
            return (T)manager;
        }
    }

    public void Init()
    {
        foreach (IOnlineManager manager in beforeLogin)
            manager.Init();
    }

    public async Task StartGameplay()
    {
        foreach (IReadOnlyList<IOnlineManager> row in gameplay)
            await Task.WhenAll(row.Select(manager => manager.StartGameplay()));
    }

    public void FixedUpdate()
    {
        foreach (IFixedUpdateManager manager in _fixedUpdates)
            manager.FixedUpdate();
    }

    public Task Logout(bool keepAccount) => Task.WhenAll(beforeLogin.Concat(afterLogin).Select(manager => manager.Logout(keepAccount)));

    public void ShutdownAfterLogin() => Shutdown(afterLogin);

    public void ShutdownBeforeLogin() => Shutdown(beforeLogin.Reverse());

    private static void Shutdown(IEnumerable<IOnlineManager> managers)
    {
        // One that fails to end must not keep the others alive.
        foreach (IOnlineManager manager in managers)
            Guard.Call(manager, static ending => ending.Shutdown());
    }
}
