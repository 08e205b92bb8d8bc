using Zarn.UI.Sounds;

namespace Zarn.UI.Tabs;

/// <summary>One of several buttons, of which the chosen one looks active.</summary>
public abstract class ButtonWrapper : ButtonBase
{
    protected ButtonWrapper() => Sound = Sfx.Tab;

    /// <summary>Whether the button is the chosen one.</summary>
    public bool IsActive => KeepSelected;

    /// <summary>Makes the button look chosen or not.</summary>
    public void SetActiveState(bool isActive)
    {
        if (isActive == IsActive)
            return;
        if (isActive)
            SetActiveVisuals();
        else
            SetInactiveVisuals();
    }

    protected virtual void SetActiveVisuals() => KeepSelected = true;

    protected virtual void SetInactiveVisuals() => KeepSelected = false;
}
