using System.Text.Json;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>The events of the week and the player's line-ups. So far it fetches both and keeps neither.</summary>
internal sealed class EventManager(OnlineSDK online) : IEventManager
{
    private static readonly OnlineCall _fetchWeek = new(FeatureCode.Event, FeatureEventCode.FetchEvents, LogCategory.Events) { Retry = RetryConfig.CdnEvents };
    private static readonly OnlineCall _fetchLineups = new(FeatureCode.Event, FeatureEventCode.FetchLineups, LogCategory.Lineups);

    public event Action? OnRegisterLineupFinished
    {
        add { }
        remove { }
    }

    public IReadOnlyList<IScoredEvent> ScoredEvents => [];

    public async Task StartGameplay()
    {
        List<WeekInfos> weeks = online.Get<ISportManager>().GetCurrentAndNextWeek(online.Get<ServerTimeManager>().UtcNow);
        await Task.WhenAll(weeks.Select(week => online.Send<JsonElement>(
            ZarnHttpRequest.Get($"{online.Urls.Cdn}/EventV2/{week.SeasonYear}{week.Season}_Week{week.Week}.json") with { Access = RequestAccess.Open }, _fetchWeek)));
        if (weeks.Count > 0)
        {
            object asked = new { Weeks = weeks.Select(week => new { SeasonWeek = week.Week, week.SeasonYear, SeasonType = (int)week.Season }) };
            await online.Send<JsonElement>(ZarnHttpRequest.Ask($"{online.Urls.Service(1, "events")}/events/lineups/weekly", asked), _fetchLineups);
        }
        online.SetConfigFlag(OnlineRequiredConfig.Events);
    }
}
