using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Game.Tests.Online;
using Zarn.League;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

/// <summary>A signed-in client with a live channel and sports services that the test controls.</summary>
/// <remarks>Like <see cref="OnlinePlay"/>, create and dispose it inside the test's method, and await nothing in between.</remarks>
internal sealed class LivePlay : IDisposable
{
    // In real time the league's clock doesn't jump. After a jump the client would use the league's own addresses again.
    private readonly OnlinePlay _play = new(pace: Pace.Real);

    /// <summary>Signs in, and loads the data that the main menu needs.</summary>
    public LivePlay()
    {
        League = _play.Wait(LiveChannel.Open());
        League.Answers["authjwt/player/jwt"] = () => """{"Jwt":"token"}""";
        SignIn();
    }

    public LiveChannel League { get; }
    public OnlineSDK Online => _play.Online;
    public DateTime Now => Online.Get<ServerTimeManager>().UtcNow;
    public LiveDataManager Live => Online.Get<LiveDataManager>();

    /// <summary>Signs out, and signs in another player.</summary>
    public void ChangePlayer()
    {
        _play.Restart();
        SignIn();
    }

    /// <summary>Lets time pass at once.</summary>
    public void Pass(TimeSpan time) => _play.Step((int)(time / OnlinePlay.Frame) + 1);

    public void Until(Func<bool> holds) => _play.Until(() =>
    {
        Online.FixedUpdate();
        return holds();
    });

    public void Wait(Task task) => _play.Wait(task);

    public T Wait<T>(Task<T> task) => _play.Wait(task);

    public string PlaysOf(Guid eventId) => $"/v1.prod.{Online.Urls.SpaceId}.zarn.events.plays/{eventId}";

    public string ScoreOf(Guid lineupId) => $"/v2.prod.{Online.Urls.SpaceId}.zarn.deck.score/{lineupId}";

    public void Publish(string subject, EventPlayData play) => League.Publish(subject, JsonHelper.ToJson(play));

    public void Publish(string subject, EventDeckScoreData score) => League.Publish(subject, JsonHelper.ToJson(score));

    public void Dispose()
    {
        _play.Dispose();
        Task.Run(() => League.DisposeAsync().AsTask()).GetAwaiter().GetResult();
    }

    private void SignIn()
    {
        // These services of the league are switched off, as the test has its own.
        foreach (string route in (string[])["/storage/", "/gamestatus/", "/EventV2/", "/authjwt/"])
            _play.League.Disturbances.Refuse(route, status: 404);
        _play.SignIn();
        _play.Wait(_play.Universe.StartGameplay());
        RedirectTo(League);
        Until(() => Online.State == EOnlineSDKState.Ready);
        _play.Wait(Online.MenuOpened(CancellationToken.None));
        Until(() => League.HasVisitors && !Live.IsOutOfDate);
    }

    private void RedirectTo(LiveChannel league)
    {
        SpaceParametersManager parameters = Online.Get<SpaceParametersManager>();
        Dictionary<string, ParametersGroupInfo> groups = SpaceParameterGroupName.All.ToDictionary(name => name, name => parameters.GetSpaceParameters(name) ?? new());
        groups[SpaceParameterGroupName.ClientUrls] = Group(("tessalLiveUrl", $"http://{league.Url.Authority}"), ("tessalStage", "prod"));
        groups[SpaceParameterGroupName.MigdataConfig] = Group(("url", $"{league.Url}"), ("reconnectFirstDelay", 0));
        parameters.Replace(groups);
        List<ResourceUrl> addresses = Online.Services.Session!.ResourceUrls;
        addresses.RemoveAll(address => address.Name == "spacesEntities");
        addresses.Add(new ResourceUrl { Name = "spacesEntities", Version = 2, Url = $"http://{league.Url.Authority}/entities" });
    }

    private static ParametersGroupInfo Group(params (string Name, object Value)[] fields) =>
        new() { Fields = fields.ToDictionary(field => field.Name, field => JsonSerializer.SerializeToElement(field.Value)) };
}
