namespace Zarn.Engine.Motion;

/// <summary>The game's usual paces. Every motion takes one of them, so that all of them feel alike.</summary>
public static class Motions
{
    /// <summary>For a button that is pressed and a row that is touched.</summary>
    public static Pace Press { get; } = new(0.08f, Eases.Linear);

    /// <summary>For switches, selection marks, chips and tooltips.</summary>
    public static Pace Quick { get; } = new(0.16f, Eases.Settle);

    /// <summary>For popups, toasts, drawers and sheets.</summary>
    public static Pace Panel { get; } = new(0.24f, Eases.Settle);

    /// <summary>For a new screen, and a card that turns over.</summary>
    public static Pace Screen { get; } = new(0.32f, Eases.Settle);

    /// <summary>For anything that flies from one place to another.</summary>
    public static Pace Flight { get; } = new(0.5f, Eases.Settle);

    /// <summary>For a number that counts up to its new value.</summary>
    public static Pace Count { get; } = new(0.6f, Eases.Settle);

    /// <summary>For rare moments, such as a rare card or a medal.</summary>
    public static Pace Reveal { get; } = new(0.9f, Eases.Settle);
}
