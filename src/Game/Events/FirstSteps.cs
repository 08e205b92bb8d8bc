using System.Globalization;
using Zarn.Online;
using Zarn.Online.Retries;
using Zarn.SportsData.Statistics;

namespace Zarn.Events;

/// <summary>How often the player has done the two things that bring newcomers a reward, on any device.</summary>
public sealed record FirstSteps(int LineupsRegistered = 0, int EventsCompleted = 0)
{
    /// <summary>The value until the league has answered.</summary>
    public static FirstSteps NotKnown { get; } = new() { AreKnown = false };

    public bool AreKnown { get; private init; } = true;
}

/// <summary>Reads these counts whenever a line-up or an event has changed, until both are above zero.</summary>
internal sealed class FirstStepsManager(StatsManager statistics, IEventManager events) : IOnlineManager
{
    private const string Lineups = "NbLineupRegisteredLtd", Events = "CompletedEventSum";

    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(10));

    private readonly CancellationTokenSource _leaving = new();
    private readonly Live<FirstSteps> _made = new(FirstSteps.NotKnown);
    private (int Lineups, int Over, int Redeemed)? _asked;

    public ILive<FirstSteps> Made => _made;

    public void Init() => events.AvailableEvents.Changed += AskWhenNew;

    public void Shutdown()
    {
        events.AvailableEvents.Changed -= AskWhenNew;
        _leaving.Cancel();
    }

    private void AskWhenNew()
    {
        ZarnEvent[] own = [.. events.AvailableEvents.Value.Where(static one => one.Lineup is not null)];
        (int, int, int) now = (own.Length, own.Count(static one => one.EventStatus == EventStatus.Past), own.Count(static one => one.Lineup!.Redeemed));
        if (now == _asked || _made.Value is { LineupsRegistered: > 0, EventsCompleted: > 0 })
            return;
        _asked = now;
        Background.Observe(_pauses.Repeat(() => Ask(now), _leaving.Token));
    }

    /// <summary>Asks the league. False to ask it once more: it counts a finished event a moment after the end.</summary>
    private async Task<bool> Ask((int Lineups, int Over, int Redeemed) now)
    {
        OnlineAsyncResult<PlayerStats> counted = await statistics.RequestPlayerStats([Lineups, Events], cancellationToken: _leaving.Token);
        // Something has changed meanwhile, and was asked about already.
        if (now != _asked)
            return true;
        if (counted.Failed)
            return false;
        _made.Value = new FirstSteps(Count(Lineups), Count(Events));
        return now.Over == 0 || _made.Value.EventsCompleted > 0;

        int Count(string name) => int.TryParse(counted.Result.Stats.GetValueOrDefault(name)?.Value, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }
}
