namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>A category of a text menu, with its rows. They may fill several pages.</summary>
public sealed class CategoryData(string name)
{
    public string Name { get; } = name;

    public List<FieldData> Fields { get; } = [];
}
