using Zarn.Storage;

namespace Zarn.Events;

/// <summary>A line-up that the league was asked for and hasn't answered yet. The device keeps it for whoever leaves meanwhile.</summary>
/// <param name="EventId">Where it is to play.</param>
/// <param name="Week">When that is.</param>
/// <param name="Before">The cards that stood there; none where the player wasn't registered.</param>
/// <param name="Active">Those that are to play; none to withdraw.</param>
/// <param name="Benched">Those on the bench.</param>
internal sealed record WantedLineup(Guid EventId, EventWeekData Week, List<Guid> Before, List<Guid> Active, List<Guid> Benched)
{
    private const string Key = "WantedLineups";

    /// <summary>Those of the player who is signed in.</summary>
    public static List<WantedLineup> All
    {
        get => LiteLocalStorageManager.GetProfileSpaceLocalData<List<WantedLineup>>(Key) ?? [];
        private set => LiteLocalStorageManager.SaveProfileSpaceLocalData(Key, value);
    }

    public bool IsWithdrawal => Active.Count == 0;

    public IEnumerable<Guid> Cards => Active.Concat(Benched);

    public void Keep() => All = [.. All.Where(other => other.EventId != EventId), this];

    /// <summary>The league has answered.</summary>
    public static void Forget(Guid eventId)
    {
        List<WantedLineup> all = All;
        if (all.RemoveAll(one => one.EventId == eventId) > 0)
            All = all;
    }
}
