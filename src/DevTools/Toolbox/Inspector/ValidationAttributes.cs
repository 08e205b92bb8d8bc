namespace Zarn.DevTools.Toolbox.Inspector;

/// <summary>Excludes parts of a class from the editor's checks.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class IgnoreValidationAttribute(IgnoreValidationAttribute.Flags ignoreFlags) : Attribute
{
    public Flags IgnoreFlags { get; } = ignoreFlags;

    /// <summary>The parts that aren't checked.</summary>
    [System.Flags]
    public enum Flags
    {
        None = 0,
        Started = 1,
        EachFrame = 2,
        Created = 4,
        Fields = 8,
        PublicMethods = 16,
        All = Started | EachFrame | Created | Fields | PublicMethods,
    }
}

/// <summary>The field must be set.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredFieldAttribute : Attribute;

/// <summary>The field holds the id of a text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FerrowIDAttribute : Attribute;

/// <summary>Every element of the collection must be set.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredElementsAttribute : Attribute;

/// <summary>The field is shown and can't be edited.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

/// <summary>Shows an explanation when the mouse is over the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorTooltipAttribute(string text) : Attribute
{
    public string Text { get; } = text;
}

/// <summary>Adds the method as a command to the editor's menu.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandItemAttribute(string actionName, string shortName, string description) : Attribute
{
    public string ActionName { get; } = actionName;

    public string ShortName { get; } = shortName;

    public string Description { get; } = description;
}
