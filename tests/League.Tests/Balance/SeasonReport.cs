using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary><c>dotnet run --project tests/League.Tests -- season</c>: what cards are worth, in the tables by which they are balanced.</summary>
internal static class SeasonReport
{
    private const int Players = 32;

    public static async Task Print()
    {
        await using TestLeague league = await TestLeague.Start();
        PlayedEvent[][] seasons = [.. Enumerable.Range(1, 3).Select(seed => PlayedSeason.Of(league.Server, int.MaxValue, (ulong)seed, preseason: true).ToArray())];
        foreach (PlayedEvent[] one in seasons)
            EventRules.Check(league, one);
        Console.WriteLine($"{seasons.Sum(one => one.DistinctBy(played => played.Contest.GroupId).Count())} groups of events in {seasons.Length} seasons keep the rules.");
        PlayedEvent[] season = [.. PlayedSeason.Of(league.Server)];
        var worth = new CardWorth(league, season);
        Collections[] all =
        [
            await Collections.Of(league, "Welcome pack and gift", Players, sessions: 0),
            await Collections.Of(league, "A week of an event a day", Players, sessions: 7),
            await Collections.Of(league, "A season of that", Players),
            Collections.Full(league, "Every card, level 3", card => card.Level == 3),
            Collections.Full(league, "Every card, top level", card => card.Level == card.MaxLevel),
        ];
        Console.WriteLine("| Best line-up against free agents | Rookie | Pro | All-Star | Medals | Free agents in the five | Not lent |");
        foreach (Collections one in all)
        {
            CardWorth.Gain[] gains = [.. CardWorth.Types.Select(type => worth.Of(one, type))];
            Console.WriteLine(
                $"| {one.Name} | {string.Join(" | ", gains.Select(gain => $"{gain.More:+0.0 %;-0.0 %} ({gain.Open:P0})"))}"
                + $" | {string.Join("; ", gains.Select(gain => gain.Medals))} | {string.Join(", ", gains.Select(gain => $"{gain.FreeAgents:0.0}"))}"
                + $" | {one.Owners.Average(own => own.Where(item => item.Has("Star")).DistinctBy(item => item.Card!.ZarnId).Count()):0} |");
        }
    }
}
