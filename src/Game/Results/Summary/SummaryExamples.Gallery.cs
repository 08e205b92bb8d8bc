/*
 * Provides a finished example event and stands in as its own standings service, so that the page's
 * score can be delayed or made to fail. The constructor alters the line-up and ends the game; Page
 * then builds a summary whose services point back here. Only FetchDeckScore behaves differently,
 * while the other calls go straight to the GameExample.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.Results.Summary;

/// <summary>A finished event without a league. Tests set when and how its score arrives.</summary>
internal sealed class SummaryExample : IEventStandings
{
    private readonly GameExample _game = GameExample.SecondQuarter();

    /// <summary>The line-up has a swap: Marsh for Sorensen.</summary>
    public SummaryExample()
    {
        EventLineup lineup = _game.Event.Lineup!;
        // Slot 2, changed an hour after kickoff, becomes Activated in PlayerResult.Of, and the
        // locked bench slot 0 becomes Benched.
        _game.Event.Lineup = lineup with
        {
            ActiveSlots = [.. lineup.ActiveSlots.Select(slot => slot.Id == 2 ? slot with { LastUpdate = _game.Game.GameTimeUTC.AddHours(1) } : slot)],
            BenchedSlots = [.. lineup.BenchedSlots.Select(static slot => slot.Id == 0 ? slot with { Locked = true } : slot)],
        };
        _game.Game.Status = ScheduleStatus.Ended;
        // Comes after the game's status is set, so that the refresh sees the ended game.
        _game.Event.RefreshEventStatus();
    }

    /// <summary>Whether loading the score fails.</summary>
    public bool Fails { get; set; }

    /// <summary>How long loading the score takes.</summary>
    public TimeSpan Latency { get; init; }

    /// <summary>
    /// Makes a new page at each read, so a test should keep the one it got.
    /// </summary>
    public EventSummary Page => new(_game.Event, _game.Services with { Events = _game.Services.Events with { Standings = this } });

    public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => _game.GetDeckScore(zarnEvent);

    public async Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken)
    {
        // Cancelling during the wait throws here. Fails is read only afterwards, so a test can
        // still change it while the score is loading.
        await Task.Delay(Latency, Time.Provider, cancellationToken);
        return Fails ? ServiceError.CreateZarnError(FeatureCode.DeckScore, FeatureDeckScoreCode.FetchOwnDeckScore) : await _game.FetchDeckScore(zarnEvent, cancellationToken);
    }

    public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => _game.FollowPosition(zarnEvent);

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => _game.GetFinalScore(game, cancellationToken);
}
