/*
 * Simulates the careers of 25 players for each of five habits, from rare to heavy play, and
 * compares how many packs a day each habit brings. The players share one league, which is caught
 * up before the first of them signs in, and each career is played inside a single database write.
 * The figures of a habit are averaged and printed as a row of a table, and the checks at the end
 * use only the packs a day.
 */
using Xunit.Abstractions;
using Zarn.League.Football;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Tests.Economy;

/// <summary>Checks that players earn enough by playing, and don't need to pay.</summary>
public sealed class EconomyTests(ITestOutputHelper output)
{
    private const int Players = 25;

    [Fact]
    [Trait("Category", "Long")]
    public async Task Playing_a_little_every_day_opens_a_pack_a_day()
    {
        await using TestLeague league = await TestLeague.Start();
        await league.Server.CatchUp();
        // Keeps the habits in the order they are added, from least to most play, which the check
        // for rising values at the end relies on.
        OrderedDictionary<string, double> packsADay = [];
        output.WriteLine("Habit | sessions in a season | packs each | cards | premium | legendary | highest level | manager level | coins | diamonds");
        foreach (Habit habit in new Habit[]
        {
            new("Looks in twice a week", Pause: 3, Events: 1, Skill: -0.1),
            new("A little every day", Pause: 1, Events: 1, Skill: 0),
            new("An event more", Pause: 1, Events: 2, Skill: 0),
            new("An hour every day", Pause: 1, Events: 3, Skill: 0.15),
            new("The same, with every booster", Pause: 1, Events: 3, Skill: 0.65),
        })
        {
            List<double[]> seasons = [];
            for (int i = 0; i < Players; i++)
            {
                Player player = await league.SignIn();
                // The seed text holds the habit and the player's number, so players differ from
                // one another while a repeated run starts from the same seeds.
                var dice = new Dice(Dice.Seed(1, $"{habit.Name} {i}"));
                seasons.Add(await league.Server.Service<Database>().Write(db =>
                {
                    Career career = new Career(league.Server, db, player.ProfileId, habit, dice).Play();
                    List<Card> cards = career.Cards;
                    return new double[]
                    {
                        career.Sessions, career.Packs / (double)career.Sessions, cards.Count, cards.Count(card => card.CardType == ItemType.Premium),
                        cards.Count(card => card.CardType == ItemType.Legendary), cards.Max(card => card.Level), career.Level, career.Coins, career.Diamonds,
                    };
                }));
            }
            // Averages column by column, so the order of the figures above must match the printed
            // header, and index 1 must stay the packs per session.
            double[] average = [.. Enumerable.Range(0, seasons[0].Length).Select(column => seasons.Average(season => season[column]))];
            // Three packs a session with a pause of three days make one pack a day.
            packsADay[habit.Name] = average[1] / habit.Pause;
            output.WriteLine($"| {habit.Name} | {string.Join(" | ", average.Select(value => $"{value:0.0}"))} |");
        }
        Assert.InRange(packsADay["A little every day"], 1, 1.5);
        Assert.Equal(packsADay.Values.Order(), packsADay.Values);
        Assert.True(packsADay["An hour every day"] < 5, "Packs are worth little to who has too many");
    }
}
