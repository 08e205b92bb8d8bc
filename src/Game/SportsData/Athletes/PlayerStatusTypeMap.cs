/*
 * Gives each injury status the text and icon that stand for it, and turns such a pair into the
 * mark on an athlete's card. A status is looked up in Statuses, which yields a StatusUiData, and
 * its Mark passes icon and text on to CardMark.Status.
 */
using Material.Icons;
using Zarn.UI.Cards;

namespace Zarn.SportsData.Athletes;

/// <summary>The text and icon of each reason why an athlete can't play.</summary>
public static class PlayerStatusTypeMap
{
    /// <summary>
    /// Each status has its own text, but icons are shared: Active and Probable have the check, the
    /// medical and reserve cases the hospital box, and Questionable the same question mark as
    /// Unknown. For example, the feed's "Exempt/Left Team" is read as ExemptLeftTeam and gets the
    /// left-team text with the closing cross. The last arm takes Unknown and any value without a
    /// line of its own, so a member added to InjuryStatus shows as unknown until it gets one here.
    /// </summary>
    public static EnumMapper<InjuryStatus, StatusUiData> Statuses { get; } = new(status => status switch
    {
        InjuryStatus.Active => new(Texts.Player_Status_Active, MaterialIconKind.CheckCircle),
        InjuryStatus.Probable => new(Texts.Player_Status_Probable, MaterialIconKind.CheckCircle),
        InjuryStatus.Questionable => new(Texts.Player_Status_Questionable, MaterialIconKind.HelpCircle),
        InjuryStatus.Doubtful => new(Texts.Player_Status_Doubtful, MaterialIconKind.MinusCircle),
        InjuryStatus.InjuredReserve => new(Texts.Player_Status_Injured_Reserve, MaterialIconKind.HospitalBox),
        InjuryStatus.PhysicallyUnableToPerform => new(Texts.Player_Status_UnableToPerform, MaterialIconKind.HospitalBox),
        InjuryStatus.NonFootballInjury => new(Texts.Player_Status_NonFootballInjury, MaterialIconKind.HospitalBox),
        InjuryStatus.NonFootballIllness => new(Texts.Player_Status_NonFootballIllness, MaterialIconKind.HospitalBox),
        InjuryStatus.ReserveCOVID19 => new(Texts.Player_Status_HealthReserve, MaterialIconKind.HospitalBox),
        InjuryStatus.Inactive => new(Texts.Player_Status_Inactive, MaterialIconKind.CloseCircle),
        InjuryStatus.PracticeSquad => new(Texts.Player_Status_PracticeSquad, MaterialIconKind.CloseCircle),
        InjuryStatus.Suspended => new(Texts.Player_Status_Suspended, MaterialIconKind.CloseCircle),
        InjuryStatus.CommissionerExemptList => new(Texts.Player_Status_Exempt, MaterialIconKind.CloseCircle),
        InjuryStatus.ExemptLeftTeam => new(Texts.Player_Status_LeftTeam, MaterialIconKind.CloseCircle),
        InjuryStatus.Paternity => new(Texts.Player_Status_Paternity, MaterialIconKind.CloseCircle),
        InjuryStatus.Bereavement => new(Texts.Player_Status_Bereavement, MaterialIconKind.CloseCircle),
        InjuryStatus.VoluntaryOptOut => new(Texts.Player_Status_OptOut, MaterialIconKind.CloseCircle),
        InjuryStatus.Out => new(Texts.Player_Status_Out, MaterialIconKind.CloseCircle),
        _ => new(Texts.Player_Status_Unknown, MaterialIconKind.HelpCircle),
    });
}

/// <summary>The text and icon of an athlete's status.</summary>
public sealed record StatusUiData(TextData StatusName, MaterialIconKind StatusIcon)
{
    /// <summary>The sign on his card.</summary>
    public CardMark Mark => CardMark.Status(StatusIcon, StatusName);
}
