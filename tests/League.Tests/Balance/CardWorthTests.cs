using Xunit.Abstractions;
using Zarn.League.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// Enters a month of events with different collections. <see cref="SeasonReport"/> does so for whole seasons, and prints more.
/// </summary>
public sealed class CardWorthTests(ITestOutputHelper output)
{
    private const int Weeks = 4, Players = 12;

    [Fact]
    public async Task More_cards_bring_better_results_and_the_five_dearest_never_fit_together()
    {
        await using TestLeague league = await TestLeague.Start();
        PlayedEvent[] month = [.. PlayedSeason.Of(league.Server, Weeks)];
        var worth = new CardWorth(league, month);
        Assert.InRange(Gain(await Collections.Of(league, "Newcomer", 2 * Players, sessions: 0)), 0, 0.08);
        Assert.InRange(Gain(await Collections.Of(league, "A season of an event a day", Players)), 0.10, 0.20);
        Assert.InRange(Gain(Collections.Full(league, "Every card", card => card.Level == 3)), 0.20, 0.35);

        EventRules.Check(league, month);

        double Gain(Collections owners)
        {
            CardWorth.Gain[] gains = [.. CardWorth.Types.Select(type => worth.Of(owners, type))];
            output.WriteLine($"{owners.Name}: {string.Join(", ", gains.Select(gain => $"{gain.More:P1} ({gain.Open:P0})"))}");
            // Difficulties that only few owners can enter count less.
            return gains.Sum(gain => gain.More * gain.Open) / gains.Sum(gain => gain.Open);
        }
    }
}
