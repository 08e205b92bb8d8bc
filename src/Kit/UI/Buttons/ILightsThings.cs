namespace Zarn.UI.Buttons;

/// <summary>A screen that lights the thing on it from which the page beside it came.</summary>
internal interface ILightsThings
{
    /// <summary>Whether it stands beside the screen that the player is on.</summary>
    bool IsAside { get; }

    /// <summary>Something on it stands for another thing now, which may be the one that is lit.</summary>
    void Recognise(ButtonBase thing);
}
