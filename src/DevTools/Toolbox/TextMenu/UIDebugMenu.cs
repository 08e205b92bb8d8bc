using System.Globalization;
using System.Numerics;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Shows a text menu page by page. After the last category, page or row, the first one follows again.</summary>
public sealed class UIDebugMenu : Panel
{
    /// <summary>The number of rows on a page.</summary>
    public const int FieldCountPerPage = 12;

    private const float Breadth = 900;
    private const float RowHeight = 52;

    private readonly Label _categoryText = new(TextStyle.Lead) { Grow = 1 };
    private readonly Label _upDownArrows = new("↑ ↓", TextStyle.Lead, Palette.TextDiamond3);
    private readonly Label[] _fieldTexts = new Label[FieldCountPerPage];
    private CircularList<PagedCategory> _categories = new();
    private InputFunctions? _inputs;
    private int _selectedIndex;
    private Action? _quitCallback;

    /// <summary>A closed menu without fields.</summary>
    public UIDebugMenu()
    {
        Active = false;
        Place = Place.At(0, 0, Breadth);
        Children.Add(new Row { Least = new Vector2(0, RowHeight), Children = [_categoryText, _upDownArrows] });
        for (int i = 0; i < _fieldTexts.Length; i++)
        {
            _fieldTexts[i] = new Label(TextStyle.Body) { Color = Palette.TextDiamond1, Least = new Vector2(0, RowHeight) };
            Children.Add(_fieldTexts[i]);
        }
    }

    public bool IsOpen => Active;

    private PageData? CurrentPage => _categories.GetCurrent()?.Pages.GetCurrent();

    private FieldData? SelectedField => CurrentPage?.Selectable.ElementAtOrDefault(_selectedIndex);

    /// <summary>Divides the categories into pages, and goes to the first one.</summary>
    public void LoadData(IEnumerable<CategoryData> categories, InputFunctions inputs)
    {
        _inputs = inputs;
        _categories = new CircularList<PagedCategory>(categories.Select(static category => new PagedCategory(category)));
        _selectedIndex = 0;
        if (IsOpen)
            UpdateCurrentCategory();
    }

    public void Open()
    {
        _selectedIndex = 0;
        UpdateCurrentCategory();
        Active = true;
    }

    public void Close() => Active = false;

    /// <summary>Handles the inputs while the menu is open. Called once per frame.</summary>
    public void UpdateUI()
    {
        if (IsOpen)
            HandleInputs();
    }

    public void HandleInputs()
    {
        if (_inputs is not { } inputs)
            return;
        if (inputs.InputUp())
            GoToPreviousIndex();
        else if (inputs.InputDown())
            GoToNextIndex();

        if (inputs.InputCategoryPrev())
            GoToPreviousCategory();
        else if (inputs.InputCategoryNext())
            GoToNextCategory();

        if (inputs.InputSubmit())
            Submit();
        else if (inputs.InputCancel())
            Quit();
    }

    /// <summary>Sets the action for closing the menu. It is called on cancel, and after commands that close the menu.</summary>
    public void SetQuitCallback(Action? callback) => _quitCallback = callback;

    /// <summary>Asks the owner to close the menu.</summary>
    public new void Quit() => _quitCallback.SafeInvoke();

    /// <summary>Adds the menu to an element, at this distance from its upper left corner.</summary>
    public void Attach(Element parent, Vector2 offset)
    {
        MoveTo(parent);
        Position = offset;
    }

    private static string TextOf(FieldData field) => field switch
    {
        ToggleField toggle => $"{toggle.Name} [{(toggle.CurrentStateDelegate() ? "<color=#36d838>True</color>" : "<color=#db2323>False</color>")}]",
        FormattedTextLineField line => Filled(line),
        NamedField named => named.Name,
        _ => "",
    };

    private static string Filled(FormattedTextLineField line)
    {
        // The values may be texts from players, so they are escaped.
        object?[] results = [.. line.Args.Select(static arg => arg()).Select(static result => result is string text ? MarkedText.Escape(text) : result)];
        return string.Format(CultureInfo.InvariantCulture, line.Name, results);
    }

    private void Submit()
    {
        switch (SelectedField)
        {
            case ToggleField toggle:
                toggle.UpdateStateCallback.SafeInvoke();
                UpdateCurrentPage();
                break;
            case ExecuteField command:
                command.Callback.SafeInvoke();
                if (command.ShouldQuitAfter)
                    Quit();
                if (command.ShouldRefreshAfter)
                    UpdateCurrentPage();
                break;
        }
    }

    private void UpdateCurrentCategory()
    {
        PagedCategory? category = _categories.GetCurrent();
        _categoryText.Markup = $"<color=brown><b>{category?.Name}</b></color>";
        _upDownArrows.Active = category?.Pages.Count > 1;
        UpdateCurrentPage();
    }

    private void UpdateCurrentPage()
    {
        FieldData[] fields = CurrentPage?.Fields ?? [];
        for (int i = 0; i < _fieldTexts.Length; i++)
        {
            string text = i < fields.Length ? TextOf(fields[i]) : "";
            // Compared by reference, because two fields may be equal, and only one is selected.
            bool isSelected = i < fields.Length && ReferenceEquals(fields[i], SelectedField);
            _fieldTexts[i].Markup = isSelected ? $"<b><color=#5078ba>{text}</color></b>" : text;
        }
    }

    private void GoToPreviousIndex()
    {
        _selectedIndex--;
        if (_selectedIndex < 0)
            GoToPreviousPage();
        else
            UpdateCurrentPage();
    }

    private void GoToNextIndex()
    {
        _selectedIndex++;
        if (SelectedField is null)
            GoToNextPage();
        else
            UpdateCurrentPage();
    }

    private void GoToPreviousPage()
    {
        _categories.GetCurrent()?.Pages.MoveHeadToPrevious();
        _selectedIndex = Math.Max(0, (CurrentPage?.Selectable.Length ?? 0) - 1);
        UpdateCurrentPage();
    }

    private void GoToNextPage()
    {
        _categories.GetCurrent()?.Pages.MoveHeadToNext();
        _selectedIndex = 0;
        UpdateCurrentPage();
    }

    private void GoToPreviousCategory()
    {
        _categories.MoveHeadToPrevious();
        _selectedIndex = 0;
        UpdateCurrentCategory();
    }

    private void GoToNextCategory()
    {
        _categories.MoveHeadToNext();
        _selectedIndex = 0;
        UpdateCurrentCategory();
    }

    /// <summary>A category, divided into pages, with its current page. Without fields it has a single empty page.</summary>
    private sealed class PagedCategory(CategoryData category)
    {
        public string Name { get; } = category.Name;

        public CircularList<PageData> Pages { get; } =
            new(category.Fields.Chunk(FieldCountPerPage).DefaultIfEmpty([]).Select(static fields => new PageData(fields)));
    }

    private sealed class PageData(FieldData[] fields)
    {
        public FieldData[] Fields { get; } = fields;

        public FieldData[] Selectable { get; } = [.. fields.Where(static field => field.IsSelectable)];
    }
}
