namespace Zarn.UI.Buttons;

/// <summary>A screen that marks the button that has opened the page beside it.</summary>
internal interface ILightsThings
{
    /// <summary>Whether it stands beside the screen that the player uses.</summary>
    bool IsAside { get; }

    /// <summary>Called when a button has got another subject, which may be the marked one.</summary>
    void Recognise(ButtonBase thing);
}
