using Zarn.UI.Sounds;

namespace Zarn.UI.Tabs;

/// <summary>One of several buttons of which the chosen one looks active.</summary>
public abstract class ButtonWrapper : ButtonBase
{
    protected ButtonWrapper() => Sound = Sfx.Tab;

    /// <summary>Whether it is the chosen one.</summary>
    public bool IsActive => KeepSelected;

    /// <summary>Shows it as the chosen one, or as one of the others.</summary>
    public void SetActiveState(bool isActive)
    {
        if (isActive == IsActive)
            return;
        if (isActive)
            SetActiveVisuals();
        else
            SetInactiveVisuals();
    }

    /// <summary>Makes it look chosen.</summary>
    protected virtual void SetActiveVisuals() => KeepSelected = true;

    /// <summary>Makes it look like the others.</summary>
    protected virtual void SetInactiveVisuals() => KeepSelected = false;
}
