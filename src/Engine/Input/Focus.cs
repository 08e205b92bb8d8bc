namespace Zarn.Engine.Input;

/// <summary>The one component that gets the keys, inside what lies on top.</summary>
internal sealed class Focus(Stage stage)
{
    private readonly List<FocusScope> _scopes = [];
    private FocusScope? _top;
    private ISelectable? _selected, _lastBelow;

    public ISelectable? Selected
    {
        get => _selected;
        set
        {
            if (ReferenceEquals(_selected, value)) return;
            ISelectable? before = _selected;
            _selected = value;
            if (before is not null) Guard.Call(before, static b => b.Deselected());
            if (value is not null && ReferenceEquals(_selected, value)) Guard.Call(value, static v => v.Selected());
            stage.Window.WantsText = _selected is { WantsText: true };
        }
    }

    public void Enter(FocusScope scope)
    {
        _scopes.Add(scope);
        GoToTop();
    }

    public void Leave(FocusScope scope)
    {
        _scopes.Remove(scope);
        GoToTop();
    }

    /// <summary>What was hidden or ended has no focus any more.</summary>
    public void Check()
    {
        if (_selected is not null && !IsShown(_selected)) Selected = null;
    }

    private void GoToTop()
    {
        FocusScope? top = null;
        foreach (FocusScope scope in _scopes)
            if (top is null || scope.Owner.LiesAbove(top.Owner)) top = scope;
        if (top == _top) return;
        if (_top is null) _lastBelow = _selected;
        else _top.Last = _selected;
        _top = top;
        ISelectable? last = top is null ? _lastBelow : top.Last;
        Selected = IsShown(last) ? last : null;
    }

    private static bool IsShown(ISelectable? selectable) => selectable is Component { Exists: true, Owner.ActiveInTree: true };
}
