using System.Numerics;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>
/// A text menu for developers. Derived classes define its inputs and fill its categories. The owner must attach it to the tree and call
/// <see cref="Update"/> once per frame.
/// </summary>
public abstract class DebugMenuBase
{
    private const string DefaultCategory = "DEFAULT";

    private readonly UIDebugMenu _debugMenu = new();
    private readonly List<CategoryData> _categories = [];
    private CategoryData _currentCategory = new("");

    /// <summary>
    /// Fills the menu before the derived class's constructor runs. So everything that it needs must be set in field initialisers.
    /// </summary>
    protected DebugMenuBase()
    {
        _debugMenu.SetQuitCallback(Close);
        Reload();
    }

    public bool IsOpen => _debugMenu.IsOpen;

    /// <summary>Whether the menu has been filled.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Fills the menu again. It goes back to its first category and page, even while it is open.</summary>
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

    /// <summary>Adds the menu to an element, at this distance from its upper left corner.</summary>
    public void Attach(Element parent, Vector2 offset) => _debugMenu.Attach(parent, offset);

    protected abstract InputFunctions GetInputs();

    /// <summary>Adds the fields. Those before the first call of <see cref="SetCategory"/> go into the category "DEFAULT".</summary>
    protected abstract void PopulateMenu();

    /// <summary>The version of the build, for menus that show it.</summary>
    protected abstract string GetBuildVersion();

    /// <summary>Sets the category for the following fields. Letter case doesn't matter. It is created if necessary.</summary>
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
