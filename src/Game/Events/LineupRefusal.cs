using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Events;

/// <summary>Why the league refuses a change of a line-up, with the league's numbers.</summary>
public enum LineupRefusal
{
    EventUnknown = 2000,

    /// <summary>Registration hasn't opened yet, or a game of the event has begun.</summary>
    RegistrationClosed = 2001,
    WrongSlots = 2002,
    CardNotOwned = 2003,
    AthleteNotInEvent = 2004,
    SalaryCapExceeded = 2005,
    RuleBroken = 2006,
    NoLineup = 2007,
    SwapImpossible = 2008,
    ModifierImpossible = 2009,
    CoachBoosterImpossible = 2010,
}

/// <summary>Turns refusals into texts for the player.</summary>
public static class LineupRefusals
{
    /// <summary>Whether the league has refused the change; false when it hasn't answered.</summary>
    public static bool IsRefusal(Code code) => Enum.IsDefined((LineupRefusal)code.PlatformSpecificCode);

    /// <summary>Why a line-up could not be saved.</summary>
    public static TextData GetSaveFailure(Code code) => code == InTurn.Busy ? Texts.OnItsWay_Another : (LineupRefusal)code.PlatformSpecificCode switch
    {
        LineupRefusal.RegistrationClosed => Texts.Register_Popup_Failed_EventStarted,
        LineupRefusal.EventUnknown => Texts.Register_Popup_Failed_EventUnavailable,
        LineupRefusal.WrongSlots => Texts.Register_Card_Popup_Description,
        LineupRefusal.CardNotOwned => Texts.Register_Popup_Failed_CardGone,
        LineupRefusal.AthleteNotInEvent => Texts.Register_Popup_Failed_AthleteGone,
        LineupRefusal.SalaryCapExceeded => Texts.Registration_OverSalaryCap,
        LineupRefusal.RuleBroken => Texts.Registration_RulesNotMet,
        _ => Texts.Register_Popup_Failed,
    };
}
