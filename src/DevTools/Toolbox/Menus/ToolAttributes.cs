namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Tells tools to show each entry of a list in one line. The game itself reads none of it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CompactViewAttribute(HeaderStyle headerStyle, DisplayStyle displayStyle, params string[] relativeProperties) : Attribute
{
    public HeaderStyle HeaderStyle { get; } = headerStyle;

    public DisplayStyle DisplayStyle { get; } = displayStyle;

    /// <summary>What is shown of each entry, by name.</summary>
    public IReadOnlyList<string> RelativeProperties { get; } = [.. relativeProperties];
}

/// <summary>What stands above a list in compact view.</summary>
public enum HeaderStyle
{
    None = 0,
    VariableName = 1,
    FirstElement = 2,
}

/// <summary>How the properties of an entry stand in compact view.</summary>
public enum DisplayStyle
{
    SideBySide = 0,
    SingleLineWithLabel = 1,
    SingleLineWithoutLabel = 2,
}

/// <summary>Tells tools where new files of a type go.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class CreationPathAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
