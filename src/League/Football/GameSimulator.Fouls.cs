/*
 * Rolls for fouls at three moments of a down. Scrimmage asks before the snap, and runs and throws
 * ask again before their result is written; when either method returns true, the foul's line is
 * already in the feed and the caller must stop. A late hit is only returned, and the book adds it
 * to the play it belongs to.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

public sealed partial class GameSimulator
{
    private bool FoulBeforeSnap(PlayCall call)
    {
        Side offense = Now.Next.Team;
        Side defense = offense.Other();
        bool kick = call is PlayCall.Punt or PlayCall.FieldGoal;
        // One roll is held against rising limits, so a foul's chance is the gap to the limit
        // before it: delay of game has 0.021 - 0.017 = 0.4%. A roll of 0.04 is a foul on a kick
        // and nothing on a run or pass.
        Foul? foul = _dice.Roll() switch
        {
            < 0.017 => new Foul(FoulKind.FalseStart, offense, _dice.Chance(0.4) ? Offense.Defender(_dice, Position.TE, Position.WR) : null),
            < 0.021 => new Foul(FoulKind.DelayOfGame, offense),
            < 0.024 => new Foul(FoulKind.IllegalFormation, offense),
            < 0.026 => new Foul(FoulKind.IllegalShift, offense),
            < 0.032 => new Foul(FoulKind.Offside, defense, Defense.Defender(_dice, Position.DE, Position.DT)),
            < 0.036 => new Foul(FoulKind.Encroachment, defense, Defense.Defender(_dice, Position.DT, Position.LB)),
            < 0.042 when kick => new Foul(FoulKind.RoughingTheKicker, defense, Defense.Defender(_dice, Position.LB)),
            _ => null,
        };
        if (foul is null)
            return false;
        Add(_book.Penalize(foul));
        return true;
    }

    /// <summary>Maybe a foul during the play, which cancels it. Returns whether there was one.</summary>
    private bool FoulDuringPlay(bool pass)
    {
        Side offense = Now.Next.Team;
        Side defense = offense.Other();
        Athlete defender = Defense.Defender(_dice, Position.CB, Position.S, Position.LB);
        double luck = _dice.Roll();
        // Offsetting fouls take the lowest rolls, which leaves offensive holding below 0.022 -
        // 0.0015 = 2.05%. On a run the higher limits don't apply.
        if (luck < 0.0015)
        {
            _book.Elapse(SecondsOfFoul);
            Add(_book.Offset(new Foul(FoulKind.OffensiveHolding, offense), new Foul(FoulKind.DefensiveHolding, defense, defender)));
            return true;
        }
        Foul? foul = luck switch
        {
            < 0.022 => new Foul(FoulKind.OffensiveHolding, offense, _dice.Chance(0.3) ? Offense.Defender(_dice, Position.TE) : null),
            < 0.028 when pass => new Foul(FoulKind.OffensivePassInterference, offense, Offense.Target(_dice)),
            < 0.039 when pass => new Foul(FoulKind.DefensiveHolding, defense, defender),
            < 0.044 when pass => new Foul(FoulKind.IllegalContact, defense, defender),
            < 0.049 when pass => new Foul(FoulKind.RoughingThePasser, defense, Defense.Defender(_dice, Position.DE, Position.DT)),
            < 0.063 when pass && Now.Next.ToEndZone > 5 =>
                new Foul(FoulKind.DefensivePassInterference, defense, defender, _dice.Between(5, 32)),
            _ => null,
        };
        if (foul is null)
            return false;
        // The clock moves first, because the line shows the time left after the play.
        _book.Elapse(SecondsOfFoul);
        Add(_book.Penalize(foul));
        return true;
    }

    /// <summary>Maybe a hit after the whistle. It is added to the play, and only happens where it brings a first down.</summary>
    private Foul? LateHit(int yards, Athlete tackler)
    {
        Snap snap = Now.Next;
        int spot = snap.ToEndZone - yards;
        // Leaves out plays without gain or loss, touchdowns, spots at the one yard line and
        // safeties.
        if (yards == 0 || spot is <= 1 or >= Field.Length || !_dice.Chance(0.016))
            return null;
        Side defense = snap.Team.Other();
        // The play has already made the first down, so the offense can decline.
        if (yards >= snap.Distance && _dice.Chance(0.35))
            return new Foul(FoulKind.Offside, defense, tackler) { Declined = true };
        Foul foul = new(_dice.Chance(0.5) ? FoulKind.UnnecessaryRoughness : FoulKind.FaceMask, defense, tackler);
        // After a gain of 4, a walk of 15 gives 19: enough with 10 to go, but with 25 to go the
        // foul is dropped.
        return yards + foul.Walked(spot) >= snap.Distance ? foul : null;
    }

    /// <summary>
    /// The seconds that a foul's play takes. One second is always left, because no half ends with a foul: the down is repeated.
    /// </summary>
    private int SecondsOfFoul => Math.Clamp(Now.SecondsLeft - 1, 0, 5);
}
