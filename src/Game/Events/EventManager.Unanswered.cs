using Zarn.Online;

namespace Zarn.Events;

// Line-ups that the league hadn't answered when the player left the game.
internal sealed partial class EventManager
{
    private List<WantedLineup> _unanswered = [];
    private Task _settling = Task.CompletedTask;

    /// <summary>The results of these line-ups. <see cref="EventScreens.LateLineupNews"/> shows them and removes them.</summary>
    public Live<IReadOnlyList<LateLineup>> LateLineups { get; } = new([]);

    /// <summary>Called when the player's line-ups were read, because they show whether the league has carried out the change.</summary>
    private void SettleUnanswered()
    {
        if (_unanswered.Count > 0 && _settling.IsCompleted)
            Background.Observe(_settling = SettleAll());
    }

    private async Task SettleAll()
    {
        foreach (WantedLineup wanted in _unanswered.ToArray())
        {
            if (GetEvent(wanted.EventId) is null && (await Fetch([wanted.Week], _leaving)).Failed)
                continue;
            LateLineup? late = GetEvent(wanted.EventId) is { } known ? new LateLineup(known, wanted.IsWithdrawal, await Settle(known, wanted)) : null;
            _unanswered.Remove(wanted);
            WantedLineup.Forget(wanted.EventId);
            if (late is not null)
                LateLineups.Value = [.. LateLineups.Value, late];
        }
    }

    private async Task<LateLineupEnd> Settle(ZarnEvent zarnEvent, WantedLineup wanted)
    {
        List<Guid> now = _lineups.GetValueOrDefault(zarnEvent.Id)?.GetAllCardsFromLineup() ?? [];
        if (now.SequenceEqual(wanted.Cards))
            return LateLineupEnd.Done;
        if (!now.SequenceEqual(wanted.Before))
            return LateLineupEnd.ChangedSince;
        if (zarnEvent.IsEventStarted())
            return LateLineupEnd.TooLate;
        OnlineAsyncResult<EventLineup> sent = wanted.IsWithdrawal ? await UnregisterLineup(zarnEvent) : await RegisterLineup(zarnEvent, wanted.Active, wanted.Benched);
        return LateLineup.GetEnd(sent.End is { } end ? await end : sent);
    }
}
