namespace Zarn.SportsData.Live;

/// <summary>What we have heard of a subject.</summary>
internal sealed class Subscription
{
    // All numbers and not just the highest, because the messages of a snapshot may come in any order.
    private readonly HashSet<long> _heard = [];

    /// <summary>The last message, 0 before the first, absent until we know how things stand.</summary>
    public long? Last { get; set; }

    public bool IsNew(long seq)
    {
        Last = Math.Max(seq, Last ?? seq);
        return _heard.Add(seq);
    }
}
