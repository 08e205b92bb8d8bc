using Zarn.Events;
using Zarn.Gallery;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI;

namespace Zarn.Results.Summary;

/// <summary>How an event went, with swaps and without an answer of the league.</summary>
internal sealed class EventSummaryPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("live-summary", () => Page(Ended())) { AlsoLight = true },
        new("live-summary-wide", () => Page(Ended())) { Size = _wide },
        new("live-summary-folded", () => Page(Ended())) { Then = static (_, page) => page.Find<PlainButton>()!.Click() },
        new("live-summary-on", () => Page(GameExample.SecondQuarter())),
        new("live-summary-several", () => Page(new GameExample((SportsData.TeamId.GB, SportsData.TeamId.NYJ), (SportsData.TeamId.KC, SportsData.TeamId.SF)))),
        new("live-summary-waiting", () => Page(Ended(), new TaskCompletionSource<OnlineAsyncResult<DeckScoreHistory>>().Task)),
        new("live-summary-failed", () => Page(Ended(), Task.FromResult<OnlineAsyncResult<DeckScoreHistory>>(ServiceError.CreateZarnError(FeatureCode.DeckScore, FeatureDeckScoreCode.FetchOwnDeckScore)))),
    ];

    private static EventSummary Page(GameExample example, Task<OnlineAsyncResult<DeckScoreHistory>>? answer = null) =>
        new(example.Event, answer is null ? example.Services : example.Services with { Events = example.Services.Events with { Standings = new Answering(example, answer) } });

    /// <summary>Delgado came in for Pruitt.</summary>
    private static GameExample Ended()
    {
        GameExample example = GameExample.SecondQuarter();
        EventLineup lineup = example.Event.Lineup!;
        example.Event.Lineup = lineup with
        {
            ActiveSlots = [.. lineup.ActiveSlots.Select(slot => slot.Id == 2 ? slot with { LastUpdate = example.Game.GameTimeUTC.AddHours(1) } : slot)],
            BenchedSlots = [.. lineup.BenchedSlots.Select(static slot => slot.Id == 0 ? slot with { Locked = true } : slot)],
        };
        example.Game.Status = SportsData.Schedules.ScheduleStatus.Ended;
        example.Event.RefreshEventStatus();
        return example;
    }

    /// <summary>Gives the score as it is told to, and all else as usual.</summary>
    private sealed class Answering(GameExample example, Task<OnlineAsyncResult<DeckScoreHistory>> answer) : EventScreens.IEventStandings
    {
        public Engine.ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => new Engine.Live<DeckScore?>(null);

        public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) => answer;

        public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetPosition(ZarnEvent zarnEvent, CancellationToken cancellationToken) => example.GetPosition(zarnEvent, cancellationToken);

        public Task<(int Home, int Away)?> GetFinalScore(SportsData.Schedules.GameplaySchedule game, CancellationToken cancellationToken) => example.GetFinalScore(game, cancellationToken);
    }
}
