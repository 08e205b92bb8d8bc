/*
 * Checks the remaining time of a modifier and of the coach when the game is opened after they have
 * begun. The one test gives both effects the same duration and the same stop on the game clock,
 * then reads them through a Sideline and expects the same answer from each.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.GameCenter;
using Zarn.GameCenter.Lineup;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.GameCenter;

public sealed class BoughtEffectTests
{
    /// <summary>A player who returns to the game knows only the newest play, not the one at which the effect began.</summary>
    [Theory]
    [InlineData(400, 600, "0:25")]
    [InlineData(425, 600, null)]
    [InlineData(0, 400, "6:40")]
    public void An_effect_shows_its_remaining_time_even_if_the_game_is_opened_late(int stop, ushort duration, string? left)
    {
        // The cases fit a game clock at 7:05, which is 425 s. A stop at 400 leaves 25 s, a stop at
        // 425 leaves nothing, and a stop at 0 would leave 425 s but is capped by the duration of
        // 400 s, which is 6:40.
        const int code = 7;
        GameExample example = GameExample.SecondQuarter();
        ModifierConfig modifier = new() { Id = Guid.NewGuid(), Name = "RECEPTION", Time = duration, Abilities = [new Ability { Value = 1.5 }] };
        example.Event.Lineup = example.Event.Lineup! with
        {
            // The start lies so far back that an effect measured by the calendar would be long
            // over. What is left can come only from the stop on the game clock. `code` links this
            // activation to its entry in the scores.
            Modifiers = [new ModifierActivation { HashCode = 1, ModifierId = modifier.Id, ModifierHashCode = code, StartDate = DateTime.UnixEpoch }],
            CoachBoosters = [new CoachBoosterActivation { GameId = example.Game.GameKey, StartDate = DateTime.UnixEpoch, Duration = duration }],
        };
        example.Modifiers.Add(new ModifierScores { CardHashCode = 1, ModifierHashCode = code, StopQuarter = "2", StopRemainingSeconds = stop });
        example.CoachBoosters.Add(new CoachBoosterScores { GameId = example.Game.GameKey, StopQuarter = "2", StopRemainingSeconds = stop });
        example.Earn(10);
        GameCenterServices services = example.Services;
        EventConfig rules = new() { FreeModifiers = new FreeModifierConfig { Modifiers = [modifier] }, CoachBooster = new CoachBoosterConfig { Value = 0.25f, Duration = 600, NumberOfActivation = 3 } };
        Sideline sideline = new(new WatchedEvent(example.Event, services with { Events = services.Events with { Config = new Live<EventConfig>(rules) } }));

        LineupPlayer slot = sideline.Lineup.ActiveSlots[0];
        // SingleOrDefault gives null when nothing runs any more and throws if the modifier is
        // listed twice.
        Assert.Equal(left, sideline.GetModifiers(slot, sideline.GetGame(slot)).Select(static one => one.TimeLeft).SingleOrDefault());
        Assert.Equal(left ?? "", $"{sideline.Coach.TimeLeft}");
        // One of three calls is used, so the number of calls doesn't stand in the way: the coach
        // is ready again exactly when his time is up.
        Assert.Equal(left is null, sideline.Coach.IsReady);
    }
}
