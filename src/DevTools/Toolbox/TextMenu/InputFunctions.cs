namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>
/// The inputs of a text menu. Each function returns whether the input was pressed in this frame, and is called at most once per frame.
/// </summary>
public sealed record InputFunctions(
    Func<bool> InputDown,
    Func<bool> InputUp,
    Func<bool> InputCategoryPrev,
    Func<bool> InputCategoryNext,
    Func<bool> InputSubmit,
    Func<bool> InputCancel);
