using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// Decides which state follows from a trigger, from flags and integers, or from both. A trigger or a flag without a rule leads to the
/// state with the same name.
/// </summary>
public sealed record AnimatorRule(string State)
{
    /// <summary>The trigger that is needed; null when flags and integers decide alone.</summary>
    public string? Trigger { get; init; }

    /// <summary>The condition that must be true; null for none.</summary>
    public Predicate<UiAnimatorInterface>? When { get; init; }
}
