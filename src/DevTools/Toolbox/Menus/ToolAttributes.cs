namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Makes tools show each entry of a list in a single line. The game doesn't use it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CompactViewAttribute(HeaderStyle headerStyle, DisplayStyle displayStyle, params string[] relativeProperties) : Attribute
{
    public HeaderStyle HeaderStyle { get; } = headerStyle;

    public DisplayStyle DisplayStyle { get; } = displayStyle;

    /// <summary>The names of the properties that are shown for each entry.</summary>
    public IReadOnlyList<string> RelativeProperties { get; } = [.. relativeProperties];
}

/// <summary>The header above a list in compact view.</summary>
public enum HeaderStyle
{
    None = 0,
    VariableName = 1,
    FirstElement = 2,
}

/// <summary>The arrangement of an entry's properties in compact view.</summary>
public enum DisplayStyle
{
    SideBySide = 0,
    SingleLineWithLabel = 1,
    SingleLineWithoutLabel = 2,
}

/// <summary>Makes tools suggest the class wherever somebody adds the replaced one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class AskUserToUseThisInsteadOfAttribute(Type replacedType) : Attribute
{
    public Type ReplacedType { get; } = replacedType;
}

/// <summary>The folder in which tools create new files of a type.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class CreationPathAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
