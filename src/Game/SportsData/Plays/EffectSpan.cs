using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Plays;

/// <summary>A while of the game clock for which something works that was bought during a game. It begins with the first play that follows.</summary>
public readonly record struct EffectSpan(DateTime Bought, int Seconds)
{
    /// <param name="plays">Those of its game, oldest first.</param>
    public bool HasBegun(IReadOnlyList<EventPlayData> plays) => FindFirst(plays) is not null;

    /// <summary>What is left of it, as "4:10"; all as long as it hasn't begun, and absent once it is over.</summary>
    /// <param name="plays">Those of its game, oldest first.</param>
    /// <param name="season">The part of the season that the game belongs to.</param>
    public string? GetTimeLeft(IReadOnlyList<EventPlayData> plays, Season season) =>
        FindFirst(plays) is { } first ? new EndQuarterTime(first, Seconds, season).GetTimeLeft(plays[^1], Seconds) : TimeUtils.SecondsToMMSSString(Seconds);

    private EventPlayData? FindFirst(IReadOnlyList<EventPlayData> plays)
    {
        TimeSpan bought = Bought - DateTime.UnixEpoch;
        return plays.FirstOrDefault(play => play.GetLastPlayTime() >= bought);
    }
}
