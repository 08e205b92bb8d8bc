namespace Zarn.SportsData.Live;

/// <summary>The messages of a subject that have arrived.</summary>
internal sealed class Subscription
{
    // All numbers and not just the highest, because the messages of a snapshot may come in any order.
    private readonly HashSet<long> _heard = [];

    /// <summary>The number of the newest message; 0 when the subject has none yet, null while that isn't known.</summary>
    public long? Last { get; set; }

    public bool IsNew(long seq)
    {
        Last = Math.Max(seq, Last ?? seq);
        return _heard.Add(seq);
    }
}
