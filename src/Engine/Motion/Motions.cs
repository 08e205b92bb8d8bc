namespace Zarn.Engine.Motion;

/// <summary>The house's paces. What moves takes one of them, so that everything feels of a piece.</summary>
public static class Motions
{
    /// <summary>A button sinks, a row lightens.</summary>
    public static Pace Press { get; } = new(0.08f, Eases.Linear);

    /// <summary>Switches, selected marks, chips, tooltips.</summary>
    public static Pace Quick { get; } = new(0.16f, Eases.Settle);

    /// <summary>Popups, toasts, drawers and sheets.</summary>
    public static Pace Panel { get; } = new(0.24f, Eases.Settle);

    /// <summary>A new screen, and a card that turns over.</summary>
    public static Pace Screen { get; } = new(0.32f, Eases.Settle);

    /// <summary>Anything that goes from one place to another.</summary>
    public static Pace Flight { get; } = new(0.5f, Eases.Settle);

    /// <summary>A number climbing to its new value.</summary>
    public static Pace Count { get; } = new(0.6f, Eases.Settle);

    /// <summary>A rare card lighting up, a medal reached.</summary>
    public static Pace Reveal { get; } = new(0.9f, Eases.Settle);
}
