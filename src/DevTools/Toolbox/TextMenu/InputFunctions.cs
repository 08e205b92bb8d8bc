namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>What moves a text menu: each is asked at most once per frame, and says whether it was pressed in this one.</summary>
public sealed record InputFunctions(
    Func<bool> InputDown,
    Func<bool> InputUp,
    Func<bool> InputCategoryPrev,
    Func<bool> InputCategoryNext,
    Func<bool> InputSubmit,
    Func<bool> InputCancel);
