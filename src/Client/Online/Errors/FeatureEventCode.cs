/*
 * Names the event or line-up operation that failed; the reason travels beside it in the code's
 * platform and status numbers.
 */
namespace Zarn.Online.Errors;

/// <summary>What failed with events and line-ups.</summary>
public enum FeatureEventCode
{
    Generic = 0,
    FetchEvents = 1,
    FetchLineups = 2,
    SwapLineups = 3,
    ApplyModifier = 4,
    ApplyCoachBooster = 5,
    RegisterLineUp = 6,
    UnregisterLineUp = 7,
    RedeemLineUp = 8,
    FetchEventsExtended = 9,
    FetchOtherLineups = 10,
    ApplyFreeModifier = 11,
}
