namespace Zarn.League.Football;

/// <summary>Makes a head coach's decisions from the score, the clock and the position of the ball.</summary>
internal static class Coach
{
    private const int TouchdownLead = 8;

    /// <summary>
    /// From how many yards before the end zone a field goal is tried: a kick of 55 yards, or of 62 when there is no other chance.
    /// </summary>
    private const int FieldGoalRange = 37;
    private const int DesperateRange = 44;

    /// <summary>Seconds that pass between two plays while the clock runs.</summary>
    private const int Huddle = 36;
    private const int SnapLate = 39;

    public static PlayCall Decide(GameState now, bool clockRuns, Dice dice)
    {
        Snap snap = now.Next;
        if (CanKneelItOut(now))
            return PlayCall.Kneel;
        if (LastKick(now))
            return PlayCall.FieldGoal;
        if (clockRuns && ShouldSpike(now))
            return PlayCall.Spike;
        const int lastDown = 4;
        if (snap.Down == lastDown && FourthDown(now, dice) is { } kick)
            return kick;
        return dice.Chance(PassShare(now)) ? PlayCall.Pass : PlayCall.Run;
    }

    /// <summary>Whether the offense plays fast, with passes to the sideline: when it is behind late in the game, or half-time is near.</summary>
    public static bool Hurries(GameState now)
    {
        int lead = now.Lead(now.Next.Team);
        return now.Quarter switch
        {
            2 => now.SecondsLeft <= 110 && now.Next.ToEndZone <= 85,
            >= 4 => lead <= 0 && now.SecondsLeft <= (lead < -TouchdownLead ? 420 : lead < 0 ? 240 : 110),
            _ => false,
        };
    }

    /// <summary>Whether there is time for one more play only, and nothing but a touchdown would help.</summary>
    public static bool NeedsMiracle(GameState now) =>
        Hurries(now) && now.SecondsLeft <= 8 && now.Next.ToEndZone > 20 && (now.Quarter == 2 || now.Lead(now.Next.Team) < 0);

    /// <summary>Seconds that the offense lets pass before the snap.</summary>
    public static int Wait(GameState now, Dice dice)
    {
        if (CanKneelItOut(now))
            return SnapLate;
        if (Hurries(now))
            return dice.Between(8, 16);
        bool sitsOnLead = now.Quarter == GameState.LastQuarter && now.SecondsLeft <= 360 && now.Lead(now.Next.Team) > 0;
        return sitsOnLead ? SnapLate : Huddle + dice.Between(-7, 5);
    }

    public static bool TakesTimeout(GameState now, Side side, Dice dice)
    {
        if (now.Timeouts(side) == 0)
            return false;
        bool hasBall = now.Next.Team == side;
        bool beaten = now.Quarter == GameState.LastQuarter && now.Lead(side) < -2 * TouchdownLead;
        if (beaten || (hasBall && CanKneelItOut(now)))
            return false;
        if (hasBall && Hurries(now))
            return now.SecondsLeft is > 3 and <= 65 && (now.Next.Down < 4 || now.Next.ToEndZone <= DesperateRange || now.Quarter != 2);
        if (!hasBall && now.Quarter == GameState.LastQuarter && now.Lead(side) < 0)
            return now.SecondsLeft <= 170;
        const double confusion = 0.011;
        return !now.EndsHalf && dice.Chance(confusion);
    }

    /// <summary>Whether the offense tries for two points. Asked after the touchdown, before its extra points.</summary>
    public static bool GoesForTwo(GameState now, Dice dice)
    {
        const double boldness = 0.04;
        int lead = now.Lead(now.Next.Team);
        return now.Quarter >= GameState.LastQuarter
            ? lead is -10 or -5 or -2 or 1 or 5 || (now.Overtime && lead == -1)
            : dice.Chance(boldness);
    }

    public static bool KicksOnside(GameState now)
    {
        int lead = now.Lead(now.Next.Team);
        return now.Quarter == GameState.LastQuarter && lead < 0
            && now.SecondsLeft <= (lead < -TouchdownLead ? 240 : now.Timeouts(now.Next.Team) > 1 ? 80 : 130);
    }

    private static bool CanKneelItOut(GameState now)
    {
        Snap snap = now.Next;
        const int safeFromSafety = 96;
        if (snap.ToEndZone > safeFromSafety)
            return false;
        if (now.Quarter == 2)
            return now.SecondsLeft <= 22 && snap.ToEndZone > 65 && snap.Down < 4;
        int kneels = 4 - snap.Down;
        int clockLeft = now.SecondsLeft - (SnapLate * (kneels - now.Timeouts(snap.Team.Other())));
        return now.Quarter == GameState.LastQuarter && now.Lead(snap.Team) > 0 && kneels > 0 && clockLeft <= 0;
    }

    /// <summary>Whether there is no time for anything but a field goal.</summary>
    private static bool LastKick(GameState now)
    {
        int lead = now.Lead(now.Next.Team);
        return now.EndsHalf && now.SecondsLeft <= 9 && now.Next.ToEndZone <= DesperateRange
            && (now.Quarter == 2 || lead is <= 0 and >= -3);
    }

    private static bool ShouldSpike(GameState now) =>
        Hurries(now) && now.SecondsLeft is > 5 and <= 40 && now.Next.Down < 3 && now.Timeouts(now.Next.Team) == 0;

    /// <summary>The kick to try on fourth down, or null to play on.</summary>
    private static PlayCall? FourthDown(GameState now, Dice dice)
    {
        Snap snap = now.Next;
        int lead = now.Lead(snap.Team);
        bool late = now.Quarter >= GameState.LastQuarter && lead < 0;
        bool inRange = snap.ToEndZone <= FieldGoalRange;
        if (now.Overtime && lead < 0)
            return lead == -3 && inRange ? PlayCall.FieldGoal : null;
        if (late && now.SecondsLeft <= 300 && lead < -3)
            return lead is >= -11 and < -TouchdownLead && inRange && snap.Distance > 3 ? PlayCall.FieldGoal : null;
        if (late && now.SecondsLeft <= 120)
            return snap.ToEndZone <= DesperateRange ? PlayCall.FieldGoal : null;
        bool protectsLead = now.Quarter == GameState.LastQuarter && now.SecondsLeft <= 300 && lead > 0;
        double boldness = snap switch
        {
            { ToEndZone: > 65 } => 0,
            { ToEndZone: > FieldGoalRange } when protectsLead => 0,
            { Distance: 1 } => 0.55,
            { Distance: 2 } => 0.28,
            { Distance: <= 5, ToEndZone: > FieldGoalRange - 4 and <= 50 } => 0.35,
            _ => 0,
        };
        if (dice.Chance(boldness))
            return null;
        return inRange ? PlayCall.FieldGoal : PlayCall.Punt;
    }

    private static double PassShare(GameState now)
    {
        Snap snap = now.Next;
        double share = (snap.Down, snap.Distance) switch
        {
            (1, _) => 0.50,
            (2, <= 3) => 0.42,
            (2, <= 7) => 0.56,
            (2, _) => 0.65,
            (_, <= 2) => 0.46,
            (_, <= 5) => 0.80,
            _ => 0.90,
        };
        if (Hurries(now))
            return now.SecondsLeft <= 30 ? 1 : Math.Max(share, 0.86);
        int lead = now.Lead(snap.Team);
        if (now.Quarter == GameState.LastQuarter && lead > 0)
            share -= now.SecondsLeft <= 300 ? 0.34 : 0.15;
        else if (now.Quarter >= 3 && lead < -TouchdownLead)
            share += 0.12;
        return share;
    }
}
