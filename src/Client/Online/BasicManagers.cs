using Zarn.Online.Entities;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;

namespace Zarn.Online;

/// <summary>The managers that every area builds on, each with what it needs.</summary>
public sealed class BasicManagers
{
    public BasicManagers(OnlineSDK online, OnlineSettings settings)
    {
        Notices = new PlayerNotificationService(online);
        Parameters = new SpaceParametersManager(online, Notices);
        Switches = new FeatureSwitchesManager(online, Parameters);
        Clock = new ServerTimeManager(online, Switches);
        Cache = new CacheManager(online, settings.Storage, Parameters, Clock);
        Retries = new RetryConfigManager(Parameters);
        Requests = new RequestManager(online.Http, Cache);
        Entities = new EntityManager(online, Cache, Clock);
        Config = new OnlineConfigManager(Cache, Entities);
        ApplicationParameters = new ApplicationParametersManager(online);
        PlayTime = new PlayTimeClock(online);
        Errands = new Errands(online);
    }

    public PlayerNotificationService Notices { get; }

    public SpaceParametersManager Parameters { get; }

    public FeatureSwitchesManager Switches { get; }

    public ServerTimeManager Clock { get; }

    public CacheManager Cache { get; }

    public RetryConfigManager Retries { get; }

    public RequestManager Requests { get; }

    public EntityManager Entities { get; }

    public OnlineConfigManager Config { get; }

    public ApplicationParametersManager ApplicationParameters { get; }

    public PlayTimeClock PlayTime { get; }

    public Errands Errands { get; }
}
