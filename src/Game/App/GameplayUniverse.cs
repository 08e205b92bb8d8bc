using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Results.Claims;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.UI.Sounds;

namespace Zarn.App;

/// <summary>The services that belong to playing rather than to the system or the online side.</summary>
public sealed class GameplayUniverse : Singleton<GameplayUniverse>, IUniverse
{
    private static readonly TimeSpan _idleAfter = TimeSpan.FromMinutes(2);

    private bool _isInitialized;

    /// <summary>Whether the player is away or hasn't touched anything for a while. That time doesn't count as played.</summary>
    public static bool IsIdle => !Presence.IsRunning || Time.Real - Stage.Current.Input.LastActivity > _idleAfter;

    public AudioManager AudioManager { get; } =
        new(static () => OnlineSDK.Instance.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.NoSound));

    public RewardSequencerManager RewardSequencerManager { get; } = new();

    public LimitedRosterManager LimitedRosterManager { get; } = new();

    public PrimaryStoreUiHelper PrimaryStoreUiHelper { get; }

    /// <summary>Takes the rewards of the player who is signed in. There from <see cref="InitClaims"/> on.</summary>
    public ClaimsManager ClaimsManager { get => field ?? throw new InvalidOperationException("Nobody is signed in yet."); private set; }

    public GameplayUniverse() => PrimaryStoreUiHelper = new PrimaryStoreUiHelper(RewardSequencerManager);

    /// <summary>Follows the collection of the player who came in, where its size is limited.</summary>
    public void InitLimitedRosterManager()
    {
        if (OnlineSDK.Instance.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.LimitedRoster))
            LimitedRosterManager.Init(OnlineSDK.Instance.Get<ISecondaryStoreManager>(), OnlineSDK.Instance.Get<IEventManager>());
    }

    /// <summary>From here on rewards can be taken, whatever scene is open.</summary>
    public void InitClaims() =>
        ClaimsManager = new ClaimsManager(OnlineSDK.Instance.Get<IClaimManager>(), OnlineSDK.Instance.Get<ISecondaryStoreManager>(), RewardSequencerManager);

    public void Init()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        AudioManager.Init();
        OnlineSDK.Instance.OnOnlineChange += AudioManager.OnlineChange;
        OnlineSDK.Instance.OnOnlineChange += ShowRewards;
    }

    public void Shutdown()
    {
        if (!_isInitialized)
            return;
        _isInitialized = false;
        Guard.Call(LimitedRosterManager.Shutdown);
        OnlineSDK.Instance.OnOnlineChange -= AudioManager.OnlineChange;
        OnlineSDK.Instance.OnOnlineChange -= ShowRewards;
        Guard.Call(AudioManager.ShutDown);
        Guard.Call(RewardSequencerManager.Shutdown);
    }

    private void ShowRewards(bool isOnline)
    {
        if (isOnline)
            RewardSequencerManager.Init(OnlineSDK.Instance.Get<ISecondaryStoreManager>());
    }
}
