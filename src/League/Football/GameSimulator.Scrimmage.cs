/*
 * Plays one down from scrimmage. The coach's call and a possible foul before the snap come first,
 * then a kick, a run or a drop back, which ends as a sack, scramble, interception, catch, miss or
 * heave. Those methods draw athletes and yards, let the clock run and only then have the book
 * write the play, which replaces Now.Next. What they need from the old snap must therefore be read
 * before that call. Add also learns whether the clock runs on.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

public sealed partial class GameSimulator
{
    /// <summary>
    /// Half of the rolls stay at or below 3.6 yards before the edge is applied. The long end may
    /// exceed the field that is left, so Run cuts it at the goal line.
    /// </summary>
    private static readonly Curve _run = new(
        (0, -5), (0.05, -2), (0.14, 0), (0.3, 2), (0.5, 3.6), (0.68, 5.2), (0.82, 7.8), (0.91, 11), (0.97, 18), (0.993, 34), (1, 80));

    private static readonly Curve _catch = new(
        (0, -5), (0.04, 0), (0.12, 3), (0.27, 5.3), (0.44, 7.5), (0.6, 10.6), (0.75, 14.8), (0.87, 21), (0.95, 31), (0.99, 48), (1, 90));

    /// <summary>
    /// Four in ten start with no return at all. The book limits the long end to the distance to the
    /// goal line.
    /// </summary>
    private static readonly Curve _interceptionReturn =
        new((0, 0), (0.4, 0), (0.6, 6), (0.8, 16), (0.9, 40), (0.94, 75), (1, 130));

    /// <summary>The advantage of the home side, in offense and in defense.</summary>
    private const double HomeEdge = 0.09;

    /// <summary>
    /// Home defense counts as well, so the same two teams differ by 0.18 depending on who is at
    /// home.
    /// </summary>
    private double Edge(double attack, double defense) =>
        attack - defense + (Now.Next.Team == Side.Home ? HomeEdge : -HomeEdge);

    /// <summary>How much the defense gains near its goal line, where it has less field to cover.</summary>
    private double Crowding => Now.Next.ToEndZone switch
    {
        <= 10 => 0.14,
        <= 20 => 0.07,
        _ => 0,
    };

    private void Scrimmage()
    {
        PlayCall call = Coach.Decide(Now, clockRuns: _clockRuns, _dice);
        // These two skip the foul roll.
        if (call is PlayCall.Kneel or PlayCall.Spike)
        {
            StopOrRunTheClock(call);
            return;
        }
        // The foul has its own line in the feed, so the called play is not run.
        if (FoulBeforeSnap(call))
            return;
        switch (call)
        {
            case PlayCall.Punt:
                Punt();
                break;
            case PlayCall.FieldGoal:
                FieldGoal();
                break;
            case PlayCall.Run:
                Run(Offense.Runner(_dice), _run.Roll(_dice, Edge(Offense.Running, Defense.AgainstRun)));
                break;
            default:
                DropBack();
                break;
        }
    }

    private void StopOrRunTheClock(PlayCall call)
    {
        Athlete quarterback = Offense.Quarterback;
        _book.Elapse(call == PlayCall.Kneel ? 2 : 1);
        Add(call == PlayCall.Kneel ? _book.Kneel(quarterback) : _book.Spike(quarterback), clockRuns: call == PlayCall.Kneel);
    }

    private void Run(Athlete runner, int yards)
    {
        Athlete tackler = Defense.Defender(_dice, Position.LB, Position.DT, Position.DE, Position.S);
        if (FoulDuringPlay(pass: false))
            return;
        // Only the upper end is cut here; the book limits losses.
        yards = Math.Min(yards, Now.Next.ToEndZone);
        Fumble? fumble = yards < Now.Next.ToEndZone && _dice.Chance(FumbleChance(runner)) ? Drop(runner, tackler, lost: 0.48) : null;
        // The book ignores a foul on a play with a fumble, so none is rolled.
        Foul? foul = fumble is null ? LateHit(yards, tackler) : null;
        _book.Elapse(_dice.Between(4, 7));
        // Kept because the book's call below comes first among the arguments: StaysInBounds
        // already sees the next snap, perhaps with the other side.
        Side before = Now.Next.Team;
        Add(_book.Run(runner, yards, tackler, fumble, foul), clockRuns: StaysInBounds(before) && foul is null);
        MaybeHurt(_dice.Chance(0.6) ? runner : tackler);
    }

    private void DropBack()
    {
        Athlete quarterback = Offense.Quarterback;
        double edge = Edge(Offense.Passing, Defense.AgainstPass);
        // A better rush lowers the roll: with Rush at 1, sacks take rolls below 0.07 instead of
        // 0.058, while the share of scrambles stays 3.9%.
        switch (_dice.Roll() - (0.012 * Defense.Rush))
        {
            case < 0.058:
                Sack(quarterback);
                return;
            case < 0.097:
                Run(quarterback, _run.Roll(_dice, 0.8 + Speed(quarterback)));
                return;
        }
        // Comes after the switch because a scramble rolls for its foul in Run and would otherwise
        // get two chances.
        if (FoulDuringPlay(pass: true))
            return;
        Athlete receiver = Offense.Target(_dice);
        if (Coach.NeedsMiracle(Now))
        {
            Heave(quarterback, receiver);
            return;
        }
        bool desperate = Coach.Hurries(Now) && Now.Quarter >= GameState.LastQuarter;
        // With an edge of 0 outside the 20, 66% are caught, 1.15% intercepted and the rest missed.
        // An edge of 1 makes that 69.5% and about 0.9%.
        double caught = 0.66 + (0.035 * edge) - Crowding - (desperate ? 0.05 : 0);
        double intercepted = 0.0115 * Math.Exp(-0.25 * edge) * (desperate ? 1.5 : 1);
        double luck = _dice.Roll();
        if (luck < intercepted)
            Intercept(quarterback);
        else if (luck < intercepted + caught)
            Catch(quarterback, receiver, edge);
        else
            Miss(quarterback, receiver);
    }

    private void Sack(Athlete quarterback)
    {
        Athlete defender = Defense.Defender(_dice, Position.DE, Position.DE, Position.DT, Position.LB);
        int ownGoalLine = Field.Length - Now.Next.ToEndZone;
        // The sack reaches the goal line in at most 40% of cases. Five yards away from it, a roll
        // of 8 becomes a safety at 5 or a loss of 4.
        int loss = Math.Min(_dice.Between(2, 11), _dice.Chance(0.4) ? ownGoalLine : ownGoalLine - 1);
        bool live = loss < ownGoalLine;
        Fumble? fumble = live && _dice.Chance(0.09) ? Drop(quarterback, defender, lost: 0.45) : null;
        _book.Elapse(_dice.Between(4, 7));
        Side before = Now.Next.Team;
        Add(_book.Sack(quarterback, loss, defender, fumble), clockRuns: Now.Next.Team == before);
        MaybeHurt(quarterback);
    }

    private void Intercept(Athlete quarterback)
    {
        const int shortOfGoal = 3;
        // Keeps the throw 3 yards short of the goal line, but at least 1 yard long: 17 at most
        // from the 20, and 1 from the 4 or closer.
        int airYards = Math.Min(_dice.Between(2, 32), Now.Next.ToEndZone - Math.Min(shortOfGoal, Now.Next.ToEndZone - 1));
        Athlete defender = Defense.Defender(_dice, Position.CB, Position.S, Position.CB, Position.LB);
        _book.Elapse(_dice.Between(5, 9));
        Add(_book.Intercepted(quarterback, airYards, defender, _interceptionReturn.Roll(_dice, Speed(defender))));
    }

    /// <summary>A long throw as the last play of a half.</summary>
    private void Heave(Athlete quarterback, Athlete receiver)
    {
        const int arm = 62;
        int toEndZone = Now.Next.ToEndZone;
        double luck = _dice.Roll();
        _book.Elapse(_dice.Between(6, 9));
        // From beyond 62 yards the lowest rolls fall through to the interception, which then has
        // 22% instead of 15%.
        if (luck < 0.07 && toEndZone <= arm)
            Add(_book.Pass(quarterback, receiver, toEndZone));
        else if (luck < 0.22)
            Add(_book.Intercepted(quarterback, Math.Min(arm, toEndZone - 1), Defense.Defender(_dice, Position.S, Position.CB), 0));
        else
            Add(_book.Incomplete(quarterback, receiver, arm, Defense.Defender(_dice, Position.S, Position.CB)));
    }

    private void Miss(Athlete quarterback, Athlete receiver)
    {
        Athlete? defender = _dice.Chance(0.35) ? Defense.Defender(_dice, Position.CB, Position.S) : null;
        _book.Elapse(_dice.Between(3, 6));
        Add(_book.Incomplete(quarterback, receiver, _dice.Between(3, 30), defender));
    }

    private void Catch(Athlete quarterback, Athlete receiver, double edge)
    {
        double reach = receiver.Position switch
        {
            Position.WR => 1.1,
            Position.TE => 0.92,
            _ => 0.66,
        };
        // A roll of 10 yards gives a wide receiver 11, a tight end 9 and others 7.
        int yards = (int)Math.Round(reach * _catch.Roll(_dice, edge + (0.3 * Speed(receiver))));
        yards = Math.Min(yards, Now.Next.ToEndZone);
        Athlete tackler = Defense.Defender(_dice, Position.CB, Position.S, Position.LB);
        Fumble? fumble = yards < Now.Next.ToEndZone && _dice.Chance(FumbleChance(receiver)) ? Drop(receiver, tackler, lost: 0.48) : null;
        Foul? foul = fumble is null ? LateHit(yards, tackler) : null;
        _book.Elapse(_dice.Between(4, 8));
        Side before = Now.Next.Team;
        Play play = _book.Pass(quarterback, receiver, yards, tackler, fumble, foul);
        // Review writes the catch again without fumble or foul, so plays with either are left out.
        if (fumble is null && foul is null && _dice.Chance(play.IsScoringPlay ? 0.08 : 0.008))
            play = Review(play, quarterback, receiver, yards, tackler);
        // A reversed catch comes back as an incompletion, which stops the clock.
        Add(play, clockRuns: play.PlayStats[0].Type != StatType.PassIncomplete && StaysInBounds(before) && foul is null);
        MaybeHurt(_dice.Chance(0.6) ? receiver : tackler);
    }

    /// <summary>
    /// Writes a catch down twice: at once with the first ruling, while clients show that it is under review, and then with the final
    /// one, which replaces it.
    /// </summary>
    private Play Review(Play ruling, Athlete quarterback, Athlete receiver, int yards, Athlete tackler)
    {
        const double reversed = 0.45;
        // Goes straight into the list; Catch passes only the final ruling to Add.
        _plays.Add(ruling with { Description = $"{ruling.Description} The ruling on the field is a catch, {GameBook.UnderReview}." });
        // Game time must stay untouched, because Overrule restores the state from before the catch
        // was written.
        _book.Elapse(0, CommercialBreak);
        if (_dice.Chance(reversed))
        {
            // Has to come before the new play: it steps the line number back, so that the
            // replacement gets the same PlayId.
            _book.Overrule("The ruling is REVERSED after review.");
            return _book.Incomplete(quarterback, receiver, yards);
        }
        _book.Overrule("The ruling STANDS after review.");
        return _book.Pass(quarterback, receiver, yards, tackler);
    }

    /// <summary>
    /// Poise 75 gives 0.64%, 95 about 0.39% and 35 about 1.74%.
    /// </summary>
    private static double FumbleChance(Athlete athlete) => 0.0064 * Math.Exp((75 - athlete.Ratings.Poise) / 40.0);

    /// <summary>
    /// Whether the play ends inside the field, so that the clock runs on. Going out of bounds stops it only near the end of a half, and
    /// teams in a hurry try to.
    /// </summary>
    private bool StaysInBounds(Side carrier)
    {
        // A change of possession stops the clock.
        if (Now.Next.Team != carrier)
            return false;
        // The second quarter uses the last two minutes, other quarters that end a half the last
        // 300 seconds.
        bool stopsClock = Now.EndsHalf && Now.SecondsLeft <= (Now.Quarter == 2 ? GameState.TwoMinutes : 300);
        return !stopsClock || !_dice.Chance(Coach.Hurries(Now) ? 0.4 : 0.1);
    }
}
