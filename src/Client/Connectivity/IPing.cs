namespace Zarn.Connectivity;

/// <summary>Asks the league for a sign of life.</summary>
public interface IPing
{
    /// <summary>Whether the league answered in time. Throws only when <paramref name="stop"/> is cancelled.</summary>
    Task<bool> Answers(TimeSpan limit, CancellationToken stop);
}
