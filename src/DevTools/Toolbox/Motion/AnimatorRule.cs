using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// Which state follows from a trigger, from flags and integers, or from both. A trigger or a raised flag without any rule
/// leads to the state of its own name.
/// </summary>
public sealed record AnimatorRule(string State)
{
    /// <summary>The trigger that it takes; null when flags and integers are enough.</summary>
    public string? Trigger { get; init; }

    /// <summary>What must hold.</summary>
    public Predicate<UiAnimatorInterface>? When { get; init; }
}
