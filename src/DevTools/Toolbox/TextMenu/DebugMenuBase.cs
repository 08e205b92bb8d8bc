using System.Numerics;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>
/// A text menu for developers. A concrete one names its inputs and fills its categories; whoever owns it attaches it to the
/// tree and calls <see cref="Update"/> once per frame.
/// </summary>
public abstract class DebugMenuBase
{
    private const string DefaultCategory = "DEFAULT";

    private readonly UIDebugMenu _debugMenu = new();
    private readonly List<CategoryData> _categories = [];
    private CategoryData _currentCategory = new("");

    /// <summary>Loads the menu, before the constructor of the concrete one runs: what that needs stands in its initialisers.</summary>
    protected DebugMenuBase()
    {
        _debugMenu.SetQuitCallback(Close);
        Reload();
    }

    public bool IsOpen => _debugMenu.IsOpen;

    /// <summary>Whether the menu has been filled once.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Fills the menu anew. It starts again at its first category and page, also while it is open.</summary>
    public void Reload()
    {
        InputFunctions inputs = GetInputs();
        _categories.Clear();
        SetCategory(DefaultCategory);
        PopulateMenu();
        _categories.RemoveAll(static category => category.Fields.Count == 0);
        if (_categories.Count == 0)
            SetCategory("");
        _debugMenu.LoadData(_categories, inputs);
        IsLoaded = true;
    }

    public void Open()
    {
        if (!IsOpen)
            _debugMenu.Open();
    }

    public void Close() => _debugMenu.Close();

    public void Update() => _debugMenu.UpdateUI();

    /// <summary>Puts the menu on an element, this far from its upper left.</summary>
    public void Attach(Element parent, Vector2 offset) => _debugMenu.Attach(parent, offset);

    protected abstract InputFunctions GetInputs();

    /// <summary>Adds the fields. Those before the first <see cref="SetCategory"/> go to "DEFAULT".</summary>
    protected abstract void PopulateMenu();

    /// <summary>The build that the menu belongs to, for a menu that tells it.</summary>
    protected abstract string GetBuildVersion();

    /// <summary>The next fields go to the category of this name, whatever its case; it is made when there is none.</summary>
    protected void SetCategory(string name)
    {
        string upper = name.ToUpperInvariant();
        if (_categories.Find(category => category.Name == upper) is { } known)
        {
            _currentCategory = known;
            return;
        }
        _currentCategory = new CategoryData(upper);
        _categories.Add(_currentCategory);
    }

    protected void AddExecuteCommand(string commandName, Action? callback, bool shouldQuitAfter, bool shouldRefreshMenuAfter) =>
        _currentCategory.Fields.Add(new ExecuteField(commandName, callback, shouldQuitAfter, shouldRefreshMenuAfter));

    protected void AddToggleCommand(string commandName, Func<bool> toggleStatusDelegate, Action? toggleStatusUpdateCallback) =>
        _currentCategory.Fields.Add(new ToggleField(commandName, toggleStatusDelegate, toggleStatusUpdateCallback));

    protected void AddTextLine(string text) => _currentCategory.Fields.Add(new TextLineField(text));

    protected void AddFormattedTextLine(string format, params Func<object?>[] args) =>
        _currentCategory.Fields.Add(new FormattedTextLineField(format, args));

    protected void AddSpacer() => _currentCategory.Fields.Add(new SpacerField());
}
