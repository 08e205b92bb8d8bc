namespace Zarn.Engine.Input;

/// <summary>
/// Keeps the focus inside an element that lies over others, such as a page or a popup. When it is removed, the focus returns to where
/// it was before. Remove it as soon as the element begins to leave.
/// </summary>
public sealed class FocusScope : Behaviour
{
    /// <summary>
    /// Whether the element asks the player something. A player who uses the keyboard then gets the focus on the answer, without
    /// pressing Tab first.
    /// </summary>
    public bool Asks { get; init; }

    /// <summary>Whether the focus stays inside. Otherwise Tab goes on to the elements beside this one; all else is the same.</summary>
    public bool Holds { get; set; } = true;

    /// <summary>An element outside that is to be pressed, as in a lesson. The focus can reach it, and begins there.</summary>
    public Func<Element?>? Wanted { get; init; }

    /// <summary>The component that had the focus when another scope came to lie on top.</summary>
    internal ISelectable? Last { get; set; }

    protected override void OnEnabled() => Stage.Current.Input.Focus.Enter(this);

    protected override void OnDisabled() => Stage.Current.Input.Focus.Leave(this);
}
