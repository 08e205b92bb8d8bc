namespace Zarn.Engine.Input;

/// <summary>
/// Keeps the keyboard inside an element that lies over others, as a page or a popup does: the focus can't leave it, and is back
/// where it was when it goes. What is on its way out removes it first.
/// </summary>
public sealed class FocusScope : Behaviour
{
    /// <summary>Whether it wants an answer: who plays by keyboard is then led to it, and needs no Tab first.</summary>
    public bool Asks { get; init; }

    /// <summary>Whether the keyboard stays inside. Where it doesn't, Tab goes on into what stands beside it; all the rest holds there too.</summary>
    public bool Holds { get; set; } = true;

    /// <summary>What it wants pressed although that lies outside, as a lesson does: the keyboard reaches it too, and begins there.</summary>
    public Func<Element?>? Wanted { get; init; }

    /// <summary>What had the focus when something else came to lie on top.</summary>
    internal ISelectable? Last { get; set; }

    protected override void OnEnabled() => Stage.Current.Input.Focus.Enter(this);

    protected override void OnDisabled() => Stage.Current.Input.Focus.Leave(this);
}
