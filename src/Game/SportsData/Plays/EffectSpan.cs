using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Plays;

/// <summary>The time in which something works that was bought during a game, in seconds of the game clock. It begins with the next play.</summary>
public readonly record struct EffectSpan(DateTime Bought, int Seconds)
{
    /// <param name="plays">The plays of its game, the oldest first.</param>
    public bool HasBegun(IReadOnlyList<EventPlayData> plays) => FindFirst(plays) is not null;

    /// <summary>The time left, such as "4:10"; the whole time before it begins, and null after its end.</summary>
    /// <param name="plays">The plays of its game, the oldest first.</param>
    /// <param name="season">The part of the season that the game belongs to.</param>
    public string? GetTimeLeft(IReadOnlyList<EventPlayData> plays, Season season) =>
        FindFirst(plays) is { } first ? new EndQuarterTime(first, Seconds, season).GetTimeLeft(plays[^1], Seconds) : TimeUtils.SecondsToMMSSString(Seconds);

    private EventPlayData? FindFirst(IReadOnlyList<EventPlayData> plays)
    {
        TimeSpan bought = Bought - DateTime.UnixEpoch;
        return plays.FirstOrDefault(play => play.GetLastPlayTime() >= bought);
    }
}
