namespace Zarn.Localisation;

/// <summary>
/// The sentences about plays whose wording depends on what happened. All other plays have one text each: see <c>Texts.PlayByPlay_…</c>.
/// </summary>
/// <remarks>The territory is the code of the team in whose half the play began; it is empty at midfield.</remarks>
public static class PlayByPlayLocalizationHelper
{
    public static TextData RunYardsGainDescription(int rushingYard, string territory, int yardLine) => rushingYard >= 2
        ? Texts.PlayByPlay_RunYardsGain(rushingYard, Half(territory), yardLine)
        : Texts.PlayByPlay_RunYardGain(rushingYard, Half(territory), yardLine);

    /// <summary>A run that lost yards. They may be positive or negative.</summary>
    public static TextData RunYardsLossDescription(int rushingYard, string territory, int yardLine) => Math.Abs(rushingYard) >= 2
        ? Texts.PlayByPlay_RunYardsLoss(Math.Abs(rushingYard), Half(territory), yardLine)
        : Texts.PlayByPlay_RunYardLoss(Math.Abs(rushingYard), Half(territory), yardLine);

    public static TextData NoGainRunDescription(string territory, int yardLine) => Texts.PlayByPlay_NoGainRun(Half(territory), yardLine);

    public static TextData RunTouchdownDescription(int yards) => Texts.PlayByPlay_RunTouchdown(yards, Unit(yards));

    public static TextData PassCompletedDescription(int passingYards, string territory, int yardLine) => passingYards == 0
        ? Texts.PlayByPlay_NoGainPass(Half(territory), yardLine)
        : Texts.PlayByPlay_PassCompleted(passingYards, Unit(passingYards), Half(territory), yardLine);

    public static TextData PassCompletedLossDescription(int yardsLost, string territory, int yardLine) =>
        Texts.PlayByPlay_PassCompletedLoss(yardsLost, Unit(yardsLost), Half(territory), yardLine);

    public static TextData PassIncompleteDescription(string territory, int yardLine) => Texts.PlayByPlay_PassIncompleted(Half(territory), yardLine);

    /// <summary>An interception of a pass over <paramref name="passYards"/>. The yards of the return may be negative.</summary>
    public static TextData PassInterceptedDescription(int passYards, string territory, int yardLine, int interceptedYards)
    {
        TextData half = Half(territory);
        TextData thrown = Amount(passYards);
        TextData returned = Amount(interceptedYards);
        return (passYards > 0, Math.Sign(interceptedYards)) switch
        {
            (true, 1) => Texts.PlayByPlay_PassInterceptedGain(thrown, Unit(passYards), half, yardLine, returned, Unit(interceptedYards)),
            (true, -1) => Texts.PlayByPlay_PassInterceptedLoss(thrown, Unit(passYards), half, yardLine, returned, Unit(interceptedYards)),
            (true, _) => Texts.PlayByPlay_PassInterceptedNoGain(thrown, Unit(passYards), half, yardLine),
            (false, 1) => Texts.PlayByPlay_NegativePassInterceptedGain(half, yardLine, returned, Unit(interceptedYards)),
            (false, -1) => Texts.PlayByPlay_NegativePassInterceptedLoss(half, yardLine, returned, Unit(interceptedYards)),
            _ => Texts.PlayByPlay_NegativePassInterceptedNoGain(half, yardLine),
        };
    }

    public static TextData PassInterceptedTouchdownDescription(int returnYards) => Texts.PlayByPlay_PassInterceptedTouchdown(returnYards, Unit(returnYards));

    public static TextData KickoffReturnedDescription(int distance, int returnYards) => returnYards == 0
        ? Texts.PlayByPlay_KickoffReturnedV2(distance)
        : Texts.PlayByPlay_KickoffReturned(distance, Unit(distance), returnYards);

    public static TextData PuntReturnedDescription(int distance, int returnYards) => returnYards == 0
        ? Texts.PlayByPlay_PuntReturnedV2(distance)
        : Texts.PlayByPlay_PuntReturned(distance, returnYards, Unit(returnYards));

    public static TextData PuntBlockedDescription(string territory, int yardLine) => Texts.PlayByPlay_PuntBlocked(Half(territory), yardLine);

    /// <summary>A fumble after a gain of yards or, below zero, a loss.</summary>
    public static TextData FumbleDescription(int yards, string team) =>
        yards < 0 ? Texts.PlayByPlay_FumbleQbSackYardsLoss(-yards, team) : Texts.PlayByPlay_FumbleRun(yards, team);

    /// <summary>A penalty. Without yards, as when fouls offset each other, it has another text.</summary>
    public static TextData PenaltyDescription(TextData penalty, int penaltyYards, string territory, int yardLine) => penaltyYards == 0
        ? Texts.PlayByPlay_PenaltyNoYards(penalty)
        : Texts.PlayByPlay_Penalty(penalty, penaltyYards, Half(territory), yardLine);

    /// <summary>"End of the 1st quarter".</summary>
    public static TextData EndOfQuarterDescription(int quarter) => Texts.PlayByPlay_EndOfQuarter(NumberLocalizationHelper.FormatQuarter(quarter));

    /// <summary>"4th &amp; goal".</summary>
    public static TextData GetNextDownAndGoal(int down) => Texts.NextPanel_nextGoal(down, NumberLocalizationHelper.GetLocalizedTries(down));

    /// <summary>"1st &amp; 10".</summary>
    public static TextData GetNextDownAndYards(int down, int yardsToDo) =>
        Texts.NextPanel_nextDownAndYard(down, NumberLocalizationHelper.GetLocalizedTries(down), yardsToDo);

    internal static TextData Half(string territory) => TextData.Literal(territory.Length == 0 ? "" : territory + " ");

    internal static TextData Unit(int yards) => Math.Abs(yards) == 1 ? Texts.Generic_Yard : Texts.Generic_Yards;

    private static TextData Amount(int yards) => TextData.Markup("[YARDS] ").With("[YARDS]", Math.Abs(yards));
}
