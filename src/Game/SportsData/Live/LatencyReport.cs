using Zarn.Core.Json;
using Zarn.Online.Tracking;

namespace Zarn.SportsData.Live;

/// <summary>Reports to analytics how long live messages take to arrive, as an average of many.</summary>
internal sealed class LatencyReport
{
    private const int MessagesPerReport = 50;

    private readonly List<LiveMessage> _messages = [];

    public void Add(LiveMessage message)
    {
        _messages.Add(message);
        if (_messages.Count < MessagesPerReport || !TrackingEvents.IsReady)
            return;
        Dictionary<string, double> averages = _messages.GroupBy(heard => heard.Subject)
            .ToDictionary(subject => subject.Key, subject => subject.Average(heard => heard.Latency.TotalMilliseconds));
        _messages.Clear();
        TrackingEvents.SendOnMigdataMessage(JsonHelper.ToJson(averages));
    }
}
