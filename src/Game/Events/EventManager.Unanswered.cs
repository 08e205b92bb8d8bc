using Zarn.Online;

namespace Zarn.Events;

// What the league hadn't answered when the player left.
internal sealed partial class EventManager
{
    private List<WantedLineup> _unanswered = [];
    private Task _settling = Task.CompletedTask;

    /// <summary>What has come of line-ups that were on their way then. Whoever tells the player takes them out.</summary>
    public Live<IReadOnlyList<LateLineup>> LateLineups { get; } = new([]);

    /// <summary>Only the league's own line-ups show what it has done, so that waits for them.</summary>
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
        if (sent.End is { } end)
            sent = await end;
        return sent.IsSuccess ? LateLineupEnd.Done
            : (LineupRefusal)sent.Error.PlatformSpecificCode == LineupRefusal.RegistrationClosed ? LateLineupEnd.TooLate
            : LateLineupEnd.Refused;
    }
}
