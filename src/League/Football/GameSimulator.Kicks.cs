/*
 * Plays kickoffs, tries, punts and field goals: the dice choose the outcome and the athletes, and
 * the book writes it down. Offense is the kicking side here, so returners come from Defense and
 * their tacklers from Offense. Time has to elapse before the book writes, because the line shows
 * the clock after the play. Kickoff and Punt hand over to their return methods, and Drop and
 * AfterBlock decide who ends up with a loose ball.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

public sealed partial class GameSimulator
{
    /// <summary>
    /// Pairs of a share from 0 to 1 and the yards at that point, so the long returns sit in the
    /// last few hundredths.
    /// </summary>
    private static readonly Curve _kickoffReturn =
        new((0, 8), (0.1, 18), (0.35, 23), (0.65, 28), (0.88, 34), (0.96, 45), (0.993, 70), (1, 100));

    private static readonly Curve _puntReturn =
        new((0, -4), (0.08, 0), (0.35, 4), (0.6, 9), (0.82, 15), (0.94, 27), (0.985, 50), (1, 100));

    private void Kickoff()
    {
        Athlete kicker = Offense.Kicker;
        if (Coach.KicksOnside(Now))
        {
            OnsideKick(kicker);
            return;
        }
        // Only real time passes. A kickoff that isn't returned costs no game time, and
        // ReturnKickoff takes its own seconds.
        _book.Elapse(0, CommercialBreak);
        const int inLandingZone = 14;
        // From 65 yards out this is 51, so adding up to 14 reaches the goal line at most.
        int shortest = Now.Next.ToEndZone - inLandingZone;
        // Rising limits again: 0.8% out of bounds, 0.5% too short, 0.02% recovered in the end
        // zone, about 51% touchbacks and 48% returns.
        switch (_dice.Roll())
        {
            case < 0.008:
                Add(_book.KickoffOutOfBounds(kicker, shortest + _dice.Between(0, inLandingZone - 1)));
                break;
            case < 0.013:
                Add(_book.KickoffTooShort(kicker, Now.Next.ToEndZone - Field.LandingZone - _dice.Between(2, 9)));
                break;
            case < 0.0132:
                Add(_book.KickoffRecoveredInEndZone(kicker, Offense.Defender(_dice, Position.LB, Position.S)));
                break;
            case < 0.52:
                Add(_book.KickoffTouchback(kicker));
                break;
            default:
                ReturnKickoff(kicker, shortest + _dice.Between(0, inLandingZone));
                break;
        }
    }

    private void ReturnKickoff(Athlete kicker, int length)
    {
        Athlete returner = Defense.KickReturner;
        Athlete tackler = Offense.Defender(_dice, Position.LB, Position.S, Position.CB);
        int yards = _kickoffReturn.Roll(_dice, Speed(returner));
        // Yards from the receiving side's own goal line: 65 - 60 + 23 = 28. A returner only
        // fumbles when he ends up short of midfield.
        int end = Now.Next.ToEndZone - length + yards;
        Fumble? fumble = _dice.Chance(0.012) && end < Field.Midfield ? Drop(returner, tackler, lost: 0.5) : null;
        // Elapse adds the larger number to real time, so 30 seconds pass there and not 30 plus the
        // play.
        _book.Elapse(_dice.Between(4, 7), 30);
        Add(_book.KickoffReturned(kicker, length, returner, yards, tackler, fumble));
    }

    private void OnsideKick(Athlete kicker)
    {
        const double recovered = 0.12;
        // The chart from which the finder is drawn decides which side recovers.
        DepthChart found = _dice.Chance(recovered) ? Offense : Defense;
        _book.Elapse(_dice.Between(1, 3), 30);
        Add(_book.OnsideKick(kicker, _dice.Between(10, 14), found.Defender(_dice, Position.CB, Position.S)));
    }

    private void Try()
    {
        _book.Elapse(0, 45);
        if (!Coach.GoesForTwo(Now, _dice))
        {
            const double good = 0.945, blocked = 0.15;
            bool made = _dice.Chance(good);
            // Rolled only after a miss, so about 0.8% of kicks are blocked (0.055 * 0.15).
            Athlete? blocker = !made && _dice.Chance(blocked) ? Defense.Defender(_dice, Position.DT) : null;
            Add(_book.ExtraPoint(Offense.Kicker, made, blocker));
            return;
        }
        const double succeeds = 0.48, byPass = 0.6;
        // Rolled before pass or run is chosen, so both succeed equally often.
        bool success = _dice.Chance(succeeds);
        Add(_dice.Chance(byPass)
            ? _book.TwoPointPass(Offense.Quarterback, Offense.Target(_dice), success)
            : _book.TwoPointRun(Offense.Runner(_dice), success));
    }

    private void Punt()
    {
        Athlete punter = Offense.Punter;
        Snap snap = Now.Next;
        // Covers all outcomes below, so ReturnPunt must not let time pass again.
        _book.Elapse(_dice.Between(7, 11), CommercialBreak);
        if (_dice.Chance(0.006))
        {
            Athlete blocker = Defense.Defender(_dice, Position.LB, Position.DE);
            (Athlete recoveredBy, int carried) = AfterBlock();
            Add(_book.PuntBlocked(punter, blocker, recoveredBy, _dice.Between(6, 13), carried));
            return;
        }
        // The two rolls shift the length by up to 8 yards either way, mostly by little. A punter
        // with speed 90 and rolls of 0.5 and 0.75 kicks 46 + 3 + 2 = 51 yards.
        int length = (int)Math.Round(46 + (3 * Speed(punter)) + (8 * (_dice.Roll() + _dice.Roll() - 1)));
        // The punt would reach the goal line: it is a touchback, or a teammate stops it 2 to 14
        // yards short.
        if (length >= snap.ToEndZone)
        {
            if (_dice.Chance(0.45))
                Add(_book.PuntTouchback(punter));
            else
                Add(_book.PuntDead(punter, snap.ToEndZone - _dice.Between(2, 14), "downed"));
            return;
        }
        Athlete returner = Defense.PuntReturner;
        // 28% fair catches, 10% out of bounds, 11% downed, and 51% returned.
        switch (_dice.Roll())
        {
            case < 0.28:
                Add(_book.PuntDead(punter, length, $"fair catch by {returner.ShortName}"));
                break;
            case < 0.38:
                Add(_book.PuntDead(punter, length, "out of bounds"));
                break;
            case < 0.49:
                Add(_book.PuntDead(punter, length, "downed"));
                break;
            default:
                ReturnPunt(punter, length, returner);
                break;
        }
    }

    private void ReturnPunt(Athlete punter, int length, Athlete returner)
    {
        Athlete tackler = Offense.Defender(_dice, Position.LB, Position.S, Position.CB);
        int yards = _puntReturn.Roll(_dice, Speed(returner));
        // When the kicking side recovers a punt, that is a first down only past the line to gain, so returners drop punts only there.
        bool farEnough = length - yards > Now.Next.Distance;
        Fumble? fumble = farEnough && _dice.Chance(0.03) ? Drop(returner, tackler, lost: 0.5) : null;
        Side returning = Now.Next.Team.Other();
        Foul? foul = _dice.Roll() switch
        {
            < 0.07 => new Foul(FoulKind.IllegalBlock, returning, Defense.Defender(_dice, Position.LB, Position.CB)),
            < 0.08 => new Foul(FoulKind.FaceMask, returning.Other(), tackler),
            _ => null,
        };
        // A fumble drops the foul, so a return never carries both.
        Add(_book.PuntReturned(punter, length, returner, yards, tackler, fumble, fumble is null ? foul : null));
    }

    private void FieldGoal()
    {
        Athlete kicker = Offense.Kicker;
        // The kick is longer than the distance to the goal line by the holder's depth and the way
        // to the posts.
        int length = Now.Next.ToEndZone + Field.HolderDepth + Field.PostsBehindGoalLine;
        _book.Elapse(_dice.Between(3, 5), 45);
        if (_dice.Chance(0.012))
        {
            Athlete blocker = Defense.Defender(_dice, Position.DT, Position.DE);
            (Athlete recoveredBy, int carried) = AfterBlock();
            Add(_book.FieldGoalBlocked(kicker, blocker, recoveredBy, _dice.Between(3, 9), carried));
            return;
        }
        double good = length switch
        {
            < 30 => 0.985,
            < 40 => 0.935,
            < 50 => 0.81,
            < 55 => 0.69,
            _ => 0.55,
        };
        // Ten points of skill are worth 3%: from 45 yards, a kicker with 90 makes 84% and one with
        // 70 makes 78%.
        Add(_book.FieldGoal(kicker, _dice.Chance(good + (0.03 * Skill(kicker)))));
    }

    private (Athlete RecoveredBy, int Carried) AfterBlock()
    {
        const double byDefense = 0.8;
        if (!_dice.Chance(byDefense))
            return (Offense.Defender(_dice, Position.LB), 0);
        // A quarter of the defense's recoveries, a fifth of all blocks, get a carry as long as the
        // field.
        return (Defense.Defender(_dice, Position.LB, Position.CB), _dice.Chance(0.25) ? Field.Length : _dice.Between(0, 12));
    }

    /// <summary>
    /// The argument lost is the chance that the other side recovers. Otherwise a fifth of the balls
    /// go out of bounds, which a null finder tells the book: with 0.5, that is 50% lost, 10% out
    /// and 40% kept.
    /// </summary>
    private Fumble Drop(Athlete by, Athlete forcedBy, double lost)
    {
        // The club tells the side, because a returner fumbles too and isn't on the side that
        // snapped.
        Side dropped = _book.Game.SideOf(by.Club);
        Athlete? forced = _dice.Chance(0.8) ? forcedBy : null;
        if (_dice.Chance(lost))
        {
            DepthChart others = _charts[(int)dropped.Other()];
            int carried = _dice.Chance(0.09) ? _dice.Between(10, 90) : _dice.Between(0, 4);
            return new Fumble(by, forced, others.Defender(_dice, Position.LB, Position.S, Position.DE), carried);
        }
        return new Fumble(by, forced, _dice.Chance(0.2) ? null : _charts[(int)dropped].Runner(_dice));
    }

    /// <summary>
    /// Steps of ten points around 80: 95 gives 1.5, 80 gives 0 and 70 gives -1.
    /// </summary>
    private static double Speed(Athlete athlete) => (athlete.Ratings.Speed - 80) / 10.0;

    private static double Skill(Athlete athlete) => (athlete.Ratings.Skill - 80) / 10.0;
}
