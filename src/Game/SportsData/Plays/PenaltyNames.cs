/*
 * Turns the first word of a foul's description into a localized text, with one general text for
 * what the table doesn't cover. A lookup tries the word as it stands, then the part before a
 * lower-case "d". When both miss, a second table of codes and the foul's status decide only
 * whether a warning is logged, not what is returned. The set of codes already logged is the only
 * state that changes between calls, and it lasts until the registered reset clears it.
 */
using System.Collections.Frozen;

namespace Zarn.SportsData.Plays;

/// <summary>The names of fouls, by the codes with which the feed begins its descriptions of them.</summary>
public static class PenaltyNames
{
    /// <summary>
    /// Several codes may share one text, as DEH and DH do, so the text can't be traced back to a
    /// code. The comparer given to the frozen copy makes lookups ignore case; the dictionary it is
    /// built from still tells case apart.
    /// </summary>
    private static readonly FrozenDictionary<string, TextData> _names = new Dictionary<string, TextData>
    {
        ["ABL"] = Texts.PlayByPlay_Penalty_UNS,
        ["BAT"] = Texts.PlayByPlay_Penalty_BAT,
        ["BCH"] = Texts.PlayByPlay_Penalty_UNS,
        ["BLI"] = Texts.PlayByPlay_Penalty_BLI,
        ["CHB"] = Texts.PlayByPlay_Penalty_CHB,
        ["CLP"] = Texts.PlayByPlay_Penalty_CLP,
        ["DEA"] = Texts.PlayByPlay_Penalty_UNS,
        ["DEH"] = Texts.PlayByPlay_Penalty_DH,
        ["DH"] = Texts.PlayByPlay_Penalty_DH,
        ["DOD"] = Texts.PlayByPlay_Penalty_DOD,
        ["DOF"] = Texts.PlayByPlay_Penalty_DOF,
        ["DOG"] = Texts.PlayByPlay_Penalty_DOG,
        ["DOK"] = Texts.PlayByPlay_Penalty_DOK,
        ["DPI"] = Texts.PlayByPlay_Penalty_DPI,
        ["DSQ"] = Texts.PlayByPlay_Penalty_DSQ,
        ["DTM"] = Texts.PlayByPlay_Penalty_DTM,
        ["ENC"] = Texts.PlayByPlay_Penalty_ENC,
        ["FCI"] = Texts.PlayByPlay_Penalty_FCI,
        ["FMK"] = Texts.PlayByPlay_Penalty_FMM,
        ["FMM"] = Texts.PlayByPlay_Penalty_FMM,
        ["FST"] = Texts.PlayByPlay_Penalty_FST,
        ["HC"] = Texts.PlayByPlay_Penalty_HC,
        ["HCT"] = Texts.PlayByPlay_Penalty_HC,
        ["IBW"] = Texts.PlayByPlay_Penalty_IBW,
        ["ICB"] = Texts.PlayByPlay_Penalty_ICB,
        ["ICS"] = Texts.PlayByPlay_Penalty_ICT,
        ["ICT"] = Texts.PlayByPlay_Penalty_ICT,
        ["ICU"] = Texts.PlayByPlay_Penalty_ICU,
        ["IDK"] = Texts.PlayByPlay_Penalty_IDK,
        ["IDP"] = Texts.PlayByPlay_Penalty_IDP,
        ["IDT"] = Texts.PlayByPlay_Penalty_IDT,
        ["IFC"] = Texts.PlayByPlay_Penalty_IFC,
        ["IFH"] = Texts.PlayByPlay_Penalty_IFH,
        ["IFP"] = Texts.PlayByPlay_Penalty_IFP,
        ["ILF"] = Texts.PlayByPlay_Penalty_ILF,
        ["ILH"] = Texts.PlayByPlay_Penalty_ILH,
        ["ILM"] = Texts.PlayByPlay_Penalty_ILM,
        ["ILS"] = Texts.PlayByPlay_Penalty_ILS,
        ["ING"] = Texts.PlayByPlay_Penalty_ING,
        ["IPB"] = Texts.PlayByPlay_Penalty_IPB,
        ["IPU"] = Texts.PlayByPlay_Penalty_IPU,
        ["ISH"] = Texts.PlayByPlay_Penalty_ISH,
        ["ITK"] = Texts.PlayByPlay_Penalty_ITK,
        ["ITP"] = Texts.PlayByPlay_Penalty_ITP,
        ["KIK"] = Texts.PlayByPlay_Penalty_KIK,
        ["KOB"] = Texts.PlayByPlay_Penalty_KOB,
        ["LBL"] = Texts.PlayByPlay_Penalty_LBL,
        ["LEA"] = Texts.PlayByPlay_Penalty_LEA,
        ["LEV"] = Texts.PlayByPlay_Penalty_LEV,
        ["LZ"] = Texts.PlayByPlay_Penalty_LZ,
        ["NZI"] = Texts.PlayByPlay_Penalty_NZI,
        ["OFH"] = Texts.PlayByPlay_Penalty_OH,
        ["OFK"] = Texts.PlayByPlay_Penalty_OFK,
        ["OH"] = Texts.PlayByPlay_Penalty_OH,
        ["OOF"] = Texts.PlayByPlay_Penalty_OOF,
        ["OPI"] = Texts.PlayByPlay_Penalty_OPI,
        ["OTM"] = Texts.PlayByPlay_Penalty_OTM,
        ["POK"] = Texts.PlayByPlay_Penalty_POK,
        ["RHT"] = Texts.PlayByPlay_Penalty_UNS,
        ["RNK"] = Texts.PlayByPlay_Penalty_RNK,
        ["RPS"] = Texts.PlayByPlay_Penalty_RPS,
        ["RRK"] = Texts.PlayByPlay_Penalty_RRK,
        ["SFK"] = Texts.PlayByPlay_Penalty_SFK,
        ["TAU"] = Texts.PlayByPlay_Penalty_TAU,
        ["TRP"] = Texts.PlayByPlay_Penalty_TRP,
        ["UNR"] = Texts.PlayByPlay_Penalty_UNR,
        ["UNS"] = Texts.PlayByPlay_Penalty_UNS,
        ["UOH"] = Texts.PlayByPlay_Penalty_UOH,
        ["WED"] = Texts.PlayByPlay_Penalty_WED,
    }.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>Codes of the feed for which players have no name.</summary>
    private static readonly FrozenSet<string> _nameless = (
        "ATR BBW BOB BSB BTH BUB DIS EQV FCO FGT FIT HDP HDR HDT HTF HTR HUR IBB IBF IBP IEQ IFD IFK IKB ILP INL ISP IUH IWK KCI LTO LTP POP PRF RFH RFK RNH RSN "
        + "SIN SKE SLI SLM SLW SPE STB TGT UA UFT").Split(' ').ToFrozenSet(StringComparer.OrdinalIgnoreCase);

    /// <summary>The unknown codes that were logged, because a foul is named again whenever its play is shown.</summary>
    private static readonly HashSet<string> _unknown = [];

    /// <summary>
    /// Field initializers run before this body, so the set exists when its Clear method is handed
    /// over. After a clear, an unknown code can be logged once more.
    /// </summary>
    static PenaltyNames() => Statics.OnReset(_unknown.Clear);

    /// <summary>The name of a foul, such as "Offensive holding", or "Penalty" if it has none.</summary>
    public static TextData Of(Penalties foul)
    {
        // Split returns at least one element, so index 0 exists even when the feed gives no
        // description.
        string code = (foul.PenaltyDescription ?? "").Split(' ')[0];
        // Some codes run into the word "declined" without a space.
        string shortCode = code.Split('d')[0];
        // The whole word goes first, so a code in the table is found before any cutting.
        // "DPIdeclined" misses, is cut to "DPI" and is found; the capital D stays because the
        // split is case-sensitive.
        if (_names.TryGetValue(code, out TextData name) || _names.TryGetValue(shortCode, out name))
            return name;
        // GetStatus also reports a missing or unrecognised status as declined, so only accepted
        // and offsetting fouls can be logged. Add must stay last: it changes the set, and returns
        // false for a code that is already there, which keeps repeats out of the log.
        if (foul.GetStatus() != PenaltyStatus.Declined && !_nameless.Contains(code) && !_nameless.Contains(shortCode) && _unknown.Add(code))
            Logger.WarningAll(LogCategory.GameCenter, "No enum for this abbreviation : {0}", code);
        // Declined, nameless and unknown codes all end here.
        return Texts.PlayByPlay_Penalty_Other;
    }
}
