using Zarn.Store;

namespace Zarn.EventScreens.Registration;

/// <summary>One copy of a card that the player may line up.</summary>
/// <param name="Card">The card.</param>
/// <param name="Copy">Which of its copies, from 0. They are all alike.</param>
/// <param name="Salary">What it costs in the event.</param>
/// <param name="IsInOtherLineup">Whether it plays elsewhere, so that it can't be had.</param>
public sealed record CardDetails(CardValue Card, int Copy, int Salary, bool IsInOtherLineup = false);
