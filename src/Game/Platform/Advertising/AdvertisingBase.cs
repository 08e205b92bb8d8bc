using System.Collections.Frozen;
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Platform.Advertising;

/// <summary>The base of advertising modules: it finds the unit for each segment, and raises events on the main thread.</summary>
internal abstract class AdvertisingBase(AdvertisingConfig config, NimbrelConfig local, ServerRequest server) : IDisposable
{
    /// <summary>What a module says to a call that it can't carry out.</summary>
    protected const string NotSupported = "This API is not supported on this mediation/platform.";

    /// <summary>The network's public units for tests.</summary>
    private static readonly FrozenDictionary<AdTypeName, string> _testAdUnitIds = new Dictionary<AdTypeName, string>
    {
        [AdTypeName.Banner] = "ca-app-pub-3940256099942544/6300978111",
        [AdTypeName.Interstitial] = "ca-app-pub-3940256099942544/1033173712",
        [AdTypeName.Rewarded] = "ca-app-pub-3940256099942544/5224354917",
        [AdTypeName.Native] = "ca-app-pub-3940256099942544/2247696110",
        [AdTypeName.RewardedInterstitial] = "ca-app-pub-3940256099942544/5354046379",
        [AdTypeName.Immersive] = "ca-app-pub-3940256099942544/2247696110",
    }.ToFrozenDictionary();

    private readonly CancellationTokenSource _gone = new();
    private RemoteAds _ads = new();

    /// <summary>Raised on the main thread, in the order of the events.</summary>
    public event Action<AdEvent>? Told;

    public bool IsInitialised { get; private set; }

    /// <summary>The configuration that is part of the build.</summary>
    public NimbrelConfig ServerConfig => local;

    protected AdvertisingConfig Config => config;

    protected LogHelper Log { get; } = new(LogCategory.Ads, config.IsDebugEnabled);

    /// <summary>Cancelled when the module is disposed.</summary>
    protected CancellationToken Gone => _gone.Token;

    /// <summary>Starts the module; <see cref="Told"/> reports the result.</summary>
    public abstract Task Initialise();

    /// <summary>Changes the id that a network confirms with a reward. Most can't do that while they run.</summary>
    /// <exception cref="NotSupportedException">This one can't.</exception>
    public virtual void SetDynamicUserId(string userId) => throw new NotSupportedException(NotSupported);

    public virtual void Dispose()
    {
        IsInitialised = false;
        Told = null;
        _gone.Cancel();
    }

    /// <summary>Raises an event. May be called from any thread.</summary>
    protected void Tell(AdEvent what) => MainThread.Post(() =>
    {
        if (what is Initialised or FailedToInitialise)
            IsInitialised = what is Initialised;
        Guard.Raise(Told, what);
    });

    /// <summary>Asks the service once for the units. Without an answer, those of the build are used.</summary>
    protected async Task GetAdsFromServer()
    {
        string units = await server.GetAdsJsonAsync(local.GameId, Gone);
        try
        {
            _ads = JsonHelper.ParseJson<RemoteAds>(units) ?? local.ToRemoteAds();
        }
        catch (JsonException error)
        {
            Logger.ErrorLocal(LogCategory.Ads, "The ad units can't be read: {0}", error.Message);
            _ads = local.ToRemoteAds();
        }
    }

    /// <summary>A unit that always has a test advertisement of this kind.</summary>
    protected static string GetTestAdUnitId(AdTypeName type) => _testAdUnitIds[type];

    /// <summary>Finds the unit for a kind and segment. If there is none, it reports a failure to load.</summary>
    protected bool IsSegmentValid(string segment, AdTypeName type, out string adUnitId)
    {
        if (config.ForceTestAds)
        {
            adUnitId = GetTestAdUnitId(type);
            return true;
        }
        (AdTypeName list, IReadOnlyList<AdConfig> units) = type switch
        {
            AdTypeName.Rewarded => (type, _ads.Rewarded),
            AdTypeName.Interstitial or AdTypeName.RewardedInterstitial => (AdTypeName.Interstitial, _ads.Interstitial),
            _ => (AdTypeName.Banner, _ads.Banner),
        };
        adUnitId = units.FirstOrDefault(unit => unit.Segment == segment)?.Id ?? "";
        if (adUnitId.Length > 0)
            return true;
        Tell(new AdFailedToLoad(type, segment, $"Segment '{segment}' not found for '{list}' on Nimbrel Dashboard"));
        return false;
    }
}
