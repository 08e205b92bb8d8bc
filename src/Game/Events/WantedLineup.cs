using Zarn.Storage;

namespace Zarn.Events;

/// <summary>
/// A line-up that was sent to the league and not answered yet. The device stores it in case the player leaves the game before the answer.
/// </summary>
/// <param name="EventId">The line-up's event.</param>
/// <param name="Week">The event's week.</param>
/// <param name="Before">The registered cards before the change; empty when the player wasn't registered.</param>
/// <param name="Active">The cards for the field; empty to withdraw.</param>
/// <param name="Benched">The cards for the bench.</param>
internal sealed record WantedLineup(Guid EventId, EventWeekData Week, List<Guid> Before, List<Guid> Active, List<Guid> Benched)
{
    private const string Key = "WantedLineups";

    /// <summary>The stored line-ups of the player who is signed in.</summary>
    public static List<WantedLineup> All
    {
        get => LiteLocalStorageManager.GetProfileSpaceLocalData<List<WantedLineup>>(Key) ?? [];
        private set => LiteLocalStorageManager.SaveProfileSpaceLocalData(Key, value);
    }

    public bool IsWithdrawal => Active.Count == 0;

    public IEnumerable<Guid> Cards => Active.Concat(Benched);

    public void Keep() => All = [.. All.Where(other => other.EventId != EventId), this];

    /// <summary>Removes a line-up, because the league has answered.</summary>
    public static void Forget(Guid eventId)
    {
        List<WantedLineup> all = All;
        if (all.RemoveAll(one => one.EventId == eventId) > 0)
            All = all;
    }
}
