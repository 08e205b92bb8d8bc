namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>A row of a text menu.</summary>
public abstract record FieldData
{
    /// <summary>Whether it can be selected.</summary>
    public virtual bool IsSelectable => false;
}

/// <summary>
/// A row with a text, which may have tags. Parts that come from players or feeds must go through <see cref="MarkedText.Escape"/> first.
/// </summary>
public abstract record NamedField(string Name) : FieldData;

/// <summary>A row that runs a command.</summary>
public sealed record ExecuteField(string Name, Action? Callback, bool ShouldQuitAfter, bool ShouldRefreshAfter) : NamedField(Name)
{
    public override bool IsSelectable => true;
}

/// <summary>A row with a switch.</summary>
public sealed record ToggleField(string Name, Func<bool> CurrentStateDelegate, Action? UpdateStateCallback) : NamedField(Name)
{
    public override bool IsSelectable => true;
}

/// <summary>A row with a text.</summary>
public sealed record TextLineField(string Name) : NamedField(Name);

/// <summary>A row with a text whose placeholders, such as "{0}", are filled whenever its page is drawn.</summary>
public sealed record FormattedTextLineField(string Name, IReadOnlyList<Func<object?>> Args) : NamedField(Name);

/// <summary>An empty row.</summary>
public sealed record SpacerField : FieldData;
