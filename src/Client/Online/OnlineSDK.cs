using Zarn.Core;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.Online;

/// <summary>
/// The single entry to everything online. It takes the managers through their stages, from before sign-in to the main menu and back,
/// and sends the game's requests to the league.
/// </summary>
public sealed partial class OnlineSDK : Singleton<OnlineSDK>
{
    private OnlineSettings? _settings;
    private ServicesClient? _services;
    private LeagueUrls? _urls;
    private OnlineManagers? _managers;

    public OnlineSDK() => Http = new ZarnHttpClient(() => LocaleCode);

    /// <summary>Sends single requests, without queues and retries.</summary>
    public ZarnHttpClient Http { get; }

    /// <summary>The current stage.</summary>
    public EOnlineSDKState State { get; private set; }

    /// <summary>The services platform. Available between <see cref="Initialize"/> and <see cref="Shutdown"/>.</summary>
    public ServicesClient Services => _services ?? throw NotThere(nameof(Services));

    /// <summary>The league's addresses. Available from <see cref="Prepare"/> on.</summary>
    public LeagueUrls Urls => _urls ?? throw NotThere(nameof(Urls));

    /// <summary>The player's id; empty while nobody is signed in.</summary>
    public Guid ProfileId => _services?.ProfileId ?? Guid.Empty;

    /// <summary>All managers of this start.</summary>
    internal IReadOnlyList<IOnlineManager> Managers => _managers?.All ?? [];

    /// <summary>The language in which the league sends texts to this player.</summary>
    internal string LocaleCode => _settings?.LocaleCode() ?? "";

    public bool IsSelf(Guid profileId) => profileId != Guid.Empty && profileId == ProfileId;

    /// <summary>
    /// A manager by its type, for tests and tools; the game's own classes get their managers through constructors. Available between
    /// <see cref="Prepare"/> and <see cref="Shutdown"/>.
    /// </summary>
    public T Get<T>() where T : class, IOnlineManager => (_managers ?? throw NotThere(typeof(T).Name)).Get<T>();

    // After a shutdown, work for the former player may still be running, and is ended like cancelled work. Before the start, it is a
    // mistake in the code.
    private Exception NotThere(string what)
    {
        string message = $"{what} is asked for while the online side is {State}.";
        return State == EOnlineSDKState.Shutdown ? new OperationCanceledException(message) : new InvalidOperationException(message);
    }
}
