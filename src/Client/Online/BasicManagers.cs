using Zarn.Online.Entities;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;

namespace Zarn.Online;

/// <summary>The managers on which all areas build.</summary>
public sealed class BasicManagers
{
    public BasicManagers(OnlineSDK online, OnlineSettings settings)
    {
        Notices = online.Add(new PlayerNotificationService(online));
        Parameters = online.Add(new SpaceParametersManager(online, Notices));
        Switches = online.Add(new FeatureSwitchesManager(online, Parameters));
        Clock = online.Add(new ServerTimeManager(online, Switches));
        // Made before the managers that fetch data again when the league's time jumps. So it is told of the jump first, and has deleted
        // the old answers by then.
        Cache = online.Add(new CacheManager(online, settings.Storage, Parameters, Clock));
        Retries = online.Add(new RetryConfigManager(Parameters));
        Requests = online.Add(new RequestManager(online.Http, Cache));
        Entities = online.Add(new EntityManager(online, Cache, Clock));
        Config = online.Add(new OnlineConfigManager(Cache, Entities));
        ApplicationParameters = online.Add(new ApplicationParametersManager(online));
        PlayTime = online.Add(new PlayTimeClock(online));
        Errands = online.Add(new Errands(online));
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
