namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Rows of a text menu that belong together, on as many pages as they take.</summary>
public sealed class CategoryData(string name)
{
    public string Name { get; } = name;

    public List<FieldData> Fields { get; } = [];
}
