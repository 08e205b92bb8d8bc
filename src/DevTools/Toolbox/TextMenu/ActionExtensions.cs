namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Calls of what may not be there.</summary>
public static class ActionExtensions
{
    /// <summary>Invokes the action if there is one.</summary>
    public static void SafeInvoke(this Action? action) => action?.Invoke();
}
