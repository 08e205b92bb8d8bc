/*
 * Plays made-up football games against a league server in the test process and checks scores,
 * swaps and rewards through the player's own requests. Evening.Begin signs in a player, registers
 * five cards and one for the bench, and fetches the script of the event's first game. KickOff
 * comes next, and then each play is built by the script's Book and handed to Tell, which moves the
 * league's time and lets the server catch up before anything is read. Two clocks run apart: the
 * league's time, moved by Tell and KickOff, and the game clock, moved by Elapse. The tests' local
 * game is the same object as evening.Game, so an Elapse on it affects the next play told.
 */
using System.Text.Json.Nodes;
using Zarn.League.Football;
using Zarn.League.Testing;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>Events about a game whose plays the test makes up, so that every point is known beforehand.</summary>
public sealed class SidelineTests
{
    /// <summary>
    /// RushingBoost takes 10 of the modifier salary and adds half of the plain rushing points: 20
    /// yards are 2 points and bring 1 more. DearBoost is sent only where a refusal is expected.
    /// </summary>
    private const string RushingBoost = "ae97ba94-d0ed-482f-8f6d-05584ef8aa38", DearBoost = "923a7369-94e3-4f91-9a61-dbe22e44158b";

    /// <summary>A store in which all premium cards have the same booster, so that points are easy to calculate.</summary>
    private static readonly StoreContent _runners = EventStore.Content with
    {
        Items =
        [
            .. EventStore.Content.Items.Select(item => item.Type == ItemType.Premium
                ? item with { Card = item.Card! with { Abilities = [new("RushingYards", 0.15)] } }
                : item),
        ],
    };

    /// <summary>
    /// The steps build on one another, because the points add up over one game. A yard is worth
    /// 0.1, the card's ability adds 15% of that, the modifier 50% of it, and the coach's booster
    /// 25% of the sum of all three.
    /// </summary>
    [Fact]
    public async Task Swaps_modifiers_and_boosters_count_from_their_moment_on()
    {
        await using TestLeague league = await Fan.Start(store: _runners);
        Evening evening = await Evening.Begin(league, "Pro");
        (Player player, JsonNode contest, GameScript game) = (evening.Player, evening.Contest, evening.Game);
        // Begin puts the first running back at index 1 of the line-up, which is the slot that
        // Modify and Swap name, and the second one alone on the bench at index 0.
        Athlete runner = evening.Away(Position.RB, 0), second = evening.Away(Position.RB, 1);
        // Before kick-off the modifier is refused. The same request succeeds after the first run.
        Assert.Equal(2009, (await Modify(RushingBoost, slot: 1)).Code);
        await evening.KickOff();

        await Run(runner, 10);
        // 10 yards give 1 point and 0.15 for the ability. The modifier's zero shows that the
        // refused request left nothing behind.
        Assert.Equal((1.15m, 1m, 0.15m, 0m, 0m), await Points());

        JsonNode modified = (await Modify(RushingBoost, slot: 1)).Json;
        Assert.Equal(10, (int)modified["ModifierSalary"]!);
        Assert.Equal(2009, (await Modify(DearBoost, slot: 1)).Code);
        await Run(runner, 20);
        // The 20 yards add 2 + 0.3 + 1 = 3.3. The modifier's share is taken from the plain 2
        // points, not from 2.3, and the first run gets nothing afterwards.
        Assert.Equal((1.15m + 3.3m, 3m, 0.45m, 1m, 0m), await Points());
        JsonNode effect = (await player.Score(contest))["ModifierScores"]![0]!;
        // The two runs took six seconds each, so the clock stood at 888 at the second. The effect
        // stops 600 seconds below that, at 288, and still in the first quarter.
        Assert.Equal((4, "1", 900 - 12 - 600), ((int)effect["Action"]!, (string)effect["StopQuarter"]!, (int)effect["StopRemainingSeconds"]!));
        // The hash code ties the effect in the score to the modifier that the earlier reply
        // confirmed.
        Assert.Equal((int)modified["Modifiers"]![0]!["ModifierHashCode"]!, (int)effect["ModifierHashCode"]!);

        await player.Event(contest, $"games/{game.Book.Game.GameKey}/coachbooster", new { });
        // A second call is refused while the first booster runs. Further down the call succeeds
        // once the clock has reached the booster's stop.
        Assert.Equal(2010, (await player.Event(contest, $"games/{game.Book.Game.GameKey}/coachbooster", new { })).Code);
        await Run(runner, 10);
        // The run is worth 1 + 0.15 + 0.5 = 1.65 before the booster, and a quarter of that is
        // 0.4125. The booster therefore works on the ability and the modifier too.
        Assert.Equal(0.4125m, (await Points()).Booster);

        // The points of the benched athlete haven't counted so far. Now he is swapped in.
        await Run(second, 5);
        JsonNode bench = (await player.Score(contest))["BenchScore"]!;
        // 0.5 points and 15% of them make 0.575. Neither the modifier nor the running booster
        // touches the bench.
        Assert.Equal(0.575m, (decimal)bench["TotalScore"]!);
        JsonNode swapped = (await Swap(runner, second)).Json;
        Assert.True((bool)swapped["BenchedSlots"]![0]!["Locked"]!);
        // The slot that the runner went to is locked, so he can't come back.
        Assert.Equal(2008, (await Swap(second, runner)).Code);
        // Read after the swap, so that the sums below hold only what later plays bring.
        decimal before = (await Points()).Total;
        await Run(runner, 9);
        Assert.Equal(before, (await Points()).Total);
        await Run(second, 10);
        // 1 point with its ability is 1.15, and the booster makes it 1.4375. With the modifier it
        // would be 2.0625, so the modifier doesn't pass to the athlete who takes over the slot.
        Assert.Equal(before + 1.4375m, (await Points()).Total);

        // A review takes most of the run back.
        game.Book.Overrule("After review,");
        await evening.Tell(game.Book.Run(second, 2));
        // The two yards replace the ten instead of adding to them: 0.2 × 1.15 × 1.25 = 0.2875.
        Assert.Equal(before + 0.2875m, (await Points()).Total);

        // A play in the booster's last second is still boosted, and so is one that takes no time. The coach can already be called again
        // by then, but no play is boosted twice.
        game.Book.Elapse(game.Book.Now.SecondsLeft - (int)(await player.Score(contest))["CoachBoosterScores"]![0]!["StopRemainingSeconds"]!);
        // Told directly and not through Run, which would first let six seconds pass and miss the
        // booster's last second.
        await evening.Tell(game.Book.Run(second, 2));
        Assert.Equal(200, (await player.Event(contest, $"games/{game.Book.Game.GameKey}/coachbooster", new { })).Status);
        await evening.Tell(game.Book.Run(second, 2));
        // The corrected run and these two count 0.2875 each. Boosted twice, the last would bring
        // more.
        Assert.Equal(before + 3 * 0.2875m, (await Points()).Total);
        game.Book.Elapse(300);
        await Run(second, 8);
        // 0.8 × 1.15 = 0.92, so by now no booster counts any more.
        Assert.Equal(before + 3 * 0.2875m + 0.92m, (await Points()).Total);
        // Six is the number of cards registered, five in the line-up and one on the bench. The
        // swap adds no entry and loses none.
        Assert.Equal(6, (await player.Score(contest))["CardScores"]!.AsArray().Count);

        Task<Reply> Modify(string modifier, int slot) => player.Event(
            contest, "modifiers", new { modifiers = new[] { new { modifierId = modifier, slotId = slot, free = true } } }, version: 2);

        // The ids are those of premium cards, because Begin registers that rarity for a "Pro"
        // event. The slots are fixed, so only the first running back's place can be swapped.
        Task<Reply> Swap(Athlete leaves, Athlete enters) => player.Event(contest, "lineups/swap", new
        {
            Swaps = new[]
            {
                new
                {
                    ActiveAthleteId = EventStore.Card(leaves, ItemType.Premium),
                    BenchedAthleteId = EventStore.Card(enters, ItemType.Premium),
                    ActiveSlotId = 1,
                    BenchedSlotId = 0,
                },
            },
        });

        // The clock moves before the play is built, so each run has its own game time, six seconds
        // after the last reading.
        async Task Run(Athlete athlete, int yards)
        {
            game.Book.Elapse(6);
            await evening.Tell(game.Book.Run(athlete, yards));
        }

        async Task<(decimal Total, decimal Fantasy, decimal Ability, decimal Modifier, decimal Booster)> Points()
        {
            JsonNode score = await player.Score(contest);
            return ((decimal)score["TotalScore"]!, (decimal)score["FantasyPoints"]!, (decimal)score["PlayerAbilityPoints"]!,
                (decimal)score["ModifierPoints"]!, (decimal)score["BoosterPoints"]!);
        }
    }

    [Fact]
    public async Task A_free_agent_can_be_swapped_out_where_none_may_begin_on_the_bench()
    {
        await using TestLeague league = await Fan.Start();
        Evening evening = await Evening.Begin(league, "Pro");
        // The free agent is registered without having been given to the player. All the other
        // cards must be among those that Begin has given.
        Guid free = EventStore.Card(evening.Away(Position.RB, 2), ItemType.FreeAgent), runner = EventStore.Card(evening.Away(Position.RB, 1), ItemType.Premium);
        Guid[] others = [.. new[] { (Position.QB, 1), (Position.WR, 3), (Position.WR, 4), (Position.TE, 1) }
            .Select(place => EventStore.Card(evening.Away(place.Item1, place.Item2), ItemType.Premium))];
        // Begin has already registered a line-up, and this one takes its place before kick-off.
        // The free agent comes first and so has slot 0, which the swap below names.
        Assert.Equal(200, (await evening.Player.Register(evening.Contest, [free, .. others], [runner])).Status);
        await evening.KickOff();
        object swap = new { Swaps = new[] { new { ActiveAthleteId = free, BenchedAthleteId = runner, ActiveSlotId = 0, BenchedSlotId = 0 } } };
        Assert.Equal(200, (await evening.Player.Event(evening.Contest, "lineups/swap", swap)).Status);
    }

    [Fact]
    public async Task Winning_an_event_brings_both_rewards_the_cards_and_experience()
    {
        await using TestLeague league = await Fan.Start();
        Evening evening = await Evening.Begin(league, "Rookie");
        (Player player, JsonNode contest, GameScript game) = (evening.Player, evening.Contest, evening.Game);
        // No other manager fields the second quarterback, so the player wins.
        Athlete runner = evening.Away(Position.QB, 1);
        await evening.KickOff();
        // Each round ends with the ball back at the away team: it scores, tries the extra point
        // and kicks off, and the home team punts. Leaving out a kick would break the order for the
        // next run.
        for (int i = 0; i < 8; i++)
        {
            await evening.Tell(game.Book.Run(runner, 100));
            await evening.Tell(game.Book.ExtraPoint(evening.Away(Position.K, 0), good: true));
            await evening.Tell(game.Book.KickoffTouchback(evening.Away(Position.K, 0)));
            await evening.Tell(game.Book.PuntTouchback(EventStore.World.Squad(game.Book.Game.Home).First(athlete => athlete.Position == Position.P)));
        }
        // While the game is on there is nothing to redeem, though the line-up is already far
        // ahead.
        Assert.Empty((await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray());
        await evening.Tell(game.Book.End());

        JsonNode me = (await player.Backend("leaderboard", $"events/{contest.Id()}/positions/profiles/me", version: 2)).Json;
        Assert.Equal((1, false), ((int)me["Position"]!, (bool)me["IsLive"]!));
        JsonArray claims = (await player.Get($"gateway/v1/profiles/{player.ProfileId}/claims?spaceId={Player.Space}&state=pending")).Json["Claims"]!.AsArray();
        // The order matters, since the claims are used by index below: the reward for the score
        // target comes first, then the one for the rank.
        Assert.Equal(["ScoreTarget", "Events"], claims.Select(claim => (string)claim!["Obj"]!["Source"]!));
        Assert.All(claims, claim => Assert.Equal((decimal)me["Score"]!, (decimal)claim!["Obj"]!["Metadata"]!["ScoreData"]!["Score"]!));
        // The thresholds end with the highest, so the last one's rewards must be exactly what the
        // first claim offers.
        JsonNode gold = contest["TargetThresholds"]!.AsArray().Last()!["Rewards"]!;
        Assert.Equal(gold.ToJsonString(), claims[0]!["Items"]!.ToJsonString());

        // A claim that is accepted a second time gives the same answer and no second reward.
        string answer = await Accept(claims[0]!);
        Assert.Equal(answer, await Accept(claims[0]!));

        JsonNode stats = (await player.Get($"gateway/v1/profiles/{player.ProfileId}/stats?spaceId={Player.Space}")).Json["Stats"]!;
        Assert.Equal(("1", "1", "1"), (Stat("CompletedEventSum"), Stat("RankMin"), Stat("GoldTargetSum")));
        Assert.Equal(90, await player.Held(EventStore.Content.Items.Single(item => item.Type == ItemType.Experience).ItemId));
        var ranking = new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId }, SpaceId = Player.Space };
        Assert.Equal(1, (int)(await player.Call("leaderboard/requestLeaderboardProfiles", ranking)).Json["Standings"]![0]!["Rank"]!);

        Guid card = EventStore.Card(runner, ItemType.Common);
        // The only copy was given in Begin and left the player's holdings with the registration.
        // Redeeming brings it back, and only once, as the empty answer at the end shows.
        Assert.Equal(0, await player.Held(card));
        Assert.Equal(1, (int)(await player.Backend("events", "events/lineups/redeem", new { })).Json["RedeemedCards"]![$"{card}"]!);
        Assert.Equal(1, await player.Held(card));
        Assert.Empty((await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray());

        // Returns the whole answer as text, so that comparing two of them covers every field.
        async Task<string> Accept(JsonNode claim) =>
            (await player.Send(HttpMethod.Put, $"gateway/v1/profiles/{player.ProfileId}/claims/{claim["ClaimId"]}", new { state = "accepted" })).Json.ToJsonString();

        string Stat(string name) => (string)stats[name]!["Value"]!;
    }

    /// <summary>A player with a line-up of the away team's athletes, in a game whose plays the test makes up.</summary>
    private sealed class Evening
    {
        private readonly TestLeague _league;

        private Evening(TestLeague league, Player player, JsonNode contest, GameScript game) =>
            (_league, Player, Contest, Game) = (league, player, contest, game);

        public Player Player { get; }
        public JsonNode Contest { get; }
        public GameScript Game { get; }

        /// <summary>
        /// The evening is created before the cards are chosen, because Away needs the game to know
        /// the squad. The order of places is the order of slots: the first five play, and the sixth
        /// is the bench. Any type but "Pro" gets common cards.
        /// </summary>
        public static async Task<Evening> Begin(TestLeague league, string type)
        {
            Player player = await league.SignIn();
            JsonNode contest = await player.Event(type);
            GameScript game = await league.Server.Script((string)contest["Games"]![0]!["Id"]!);
            var evening = new Evening(league, player, contest, game);
            string rarity = type == "Pro" ? ItemType.Premium : ItemType.Common;
            Guid[] cards = [.. new[] { (Position.QB, 1), (Position.RB, 0), (Position.WR, 3), (Position.WR, 4), (Position.TE, 1), (Position.RB, 1) }
                .Select(place => EventStore.Card(evening.Away(place.Item1, place.Item2), rarity))];
            await league.Give(player, cards);
            Assert.Equal(200, (await player.Register(contest, cards[..5], cards[5..])).Status);
            return evening;
        }

        /// <summary>The away team's athlete at a position. The depth is his place among them in the squad's list.</summary>
        public Athlete Away(Position position, int depth) =>
            EventStore.World.Squad(Game.Book.Game.Away).Where(athlete => athlete.Position == position).ElementAt(depth);

        /// <summary>
        /// Call it after registering and before any other play. The home team kicks, so the away
        /// team, whose athletes are in the line-up, has the ball first.
        /// </summary>
        public async Task KickOff()
        {
            _league.Time!.Advance(TimeSpan.FromSeconds(31));
            await Tell(Game.Book.KickoffTouchback(EventStore.World.Squad(Game.Book.Game.Home).First(athlete => athlete.Position == Position.K)));
        }

        /// <summary>Adds a play to the game and waits until its scores are known.</summary>
        public async Task Tell(Play play)
        {
            // A second passes first, so that whatever the player has just done counts as earlier than the play.
            _league.Time!.Advance(TimeSpan.FromSeconds(1));
            await Game.Tell(play);
            // What the player does next is then later than the play, just as what he did before is
            // earlier.
            _league.Time.Advance(TimeSpan.FromSeconds(1));
            await _league.Server.CatchUp();
        }
    }
}
