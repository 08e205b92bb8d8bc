/*
 * Compares the game's own verdict on random line-ups with the league's answer to the same
 * line-ups. For each seed the test picks open events, collects the cards that fit them and gives
 * the player copies of those that must be owned. It then fills a LineupSelector at random, notes
 * what the selector thinks, saves the line-up and expects the same verdict and salary. A final
 * count makes sure that each kind of verdict came up often enough.
 */
using Xunit.Abstractions;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Events;

public sealed class VerdictTests(ITestOutputHelper output)
{
    private const int LineUps = 200;

    // Each seed has a league of its own, since a league accepts only so many requests per second.
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void The_game_and_the_league_agree_on_every_line_up(int seed)
    {
        using OnlinePlay play = new();
        play.ComeIn();
        Random random = new(seed);
        CardManager cards = play.Online.Get<CardManager>();
        // Events that stay open for the whole test.
        ZarnEvent[] events = [.. play.Online.Get<IEventManager>().AvailableEvents.Value
            .Where(one => one.EventStatus == EventStatus.Upcoming && one.IsEventRegistrationAvailable()).OrderByDescending(one => one.GetNextGameSchedule()!.GameTimeUTC).Take(20)];
        // All cards of cheap and of expensive athletes.
        Dictionary<ZarnEvent, CardValue[]> choices = events.ToDictionary(one => one, one => one.Players
            .SelectMany(player => cards.GetCardIdsByZarnId(player.ZarnId)).Select(id => cards.CreateCardFromCatalog<CardValue>(id)!)
            .Concat(cards.FreeAgentCards.Values.Where(card => one.GetSalaryForPlayer(card) is not null)).DistinctBy(card => card.Id).ToArray());
        // Free agents are left out because they can be used without being owned. The others are
        // given seven times, as the random draw may place the same card more than once.
        Guid[] owned = [.. choices.Values.SelectMany(all => all).DistinctBy(card => card.Id).Where(card => card.CardType != CardRarity.FreeAgent).Select(card => card.Id)];
        play.Wait(play.League.Give(play.Online.ProfileId, owned.SelectMany(card => Enumerable.Repeat(card, 7))));

        Dictionary<string, int> verdicts = [];
        for (int i = 0; i < LineUps; i++)
        {
            ZarnEvent zarnEvent = events[i % events.Length];
            // The share of cheap cards left out runs from none to six tenths: of 50 cards, i % 7 =
            // 6 skips 30 and leaves the 20 dearest.
            CardValue[] choice = choices[zarnEvent];
            // Cheap and expensive cards, so that some line-ups exceed the cap.
            CardValue[] dear = [.. choice.OrderBy(zarnEvent.GetSalaryForPlayer).Skip(choice.Length * (i % 7) / 10)];
            LineupSelector selector = new(zarnEvent, registered: null);
            // A draw need not fill a slot, so the number of draws is limited; a line-up still
            // incomplete after 400 is passed over and not counted.
            for (int slot = 0; slot < 400 && selector.EmptyActiveSlotsCount > 0; slot++)
            {
                CardValue card = dear[random.Next(dear.Length)];
                // A free agent can be used only once.
                if (card.CardType != CardRarity.FreeAgent || selector.GetCopiesInUse(card.Id) == 0)
                    selector.Place(card);
            }
            if (selector.EmptyActiveSlotsCount > 0)
                continue;

            // The cap is asked about before the rules, so a line-up that breaks both counts as
            // over the cap, and the league has to name the same reason.
            string mine = selector.GetSaveProblem() is null ? "accepted" : selector.IsSalaryCapExceeded ? $"{LineupRefusal.SalaryCapExceeded}" : $"{LineupRefusal.RuleBroken}";
            // Saved even if the selector sees a problem, since the league's refusal is what the
            // verdict is compared with.
            OnlineAsyncResult<EventLineup> answer = play.Wait(selector.Save(play.Online.Get<IEventManager>()));
            string leagues = answer.IsSuccess ? "accepted" : $"{(LineupRefusal)answer.Error!.PlatformSpecificCode}";
            Assert.True(mine == leagues, $"{zarnEvent.DebugName}: {mine} here, {leagues} there, {selector.Salary} of {zarnEvent.Constraint.SalaryCap}");
            if (answer.IsSuccess)
                Assert.Equal(selector.Salary, answer.Result!.Salary);
            verdicts[mine] = verdicts.GetValueOrDefault(mine) + 1;
        }
        output.WriteLine(string.Join(", ", verdicts));
        // With 200 attempts each verdict must come up at least 20 times. One that never came up
        // counts as 0 and fails, so agreement on a single kind of line-up is not enough.
        Assert.All(new[] { "accepted", $"{LineupRefusal.SalaryCapExceeded}", $"{LineupRefusal.RuleBroken}" }, verdict => Assert.InRange(verdicts.GetValueOrDefault(verdict), LineUps / 10, LineUps));
    }
}
