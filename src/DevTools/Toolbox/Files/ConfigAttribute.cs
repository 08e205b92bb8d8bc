namespace Zarn.DevTools.Toolbox.Files;

/// <summary>
/// Makes a property of a <see cref="ConfigINI"/> a setting, with this key in files and on command lines. Letter case doesn't matter.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ConfigAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
