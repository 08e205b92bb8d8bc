namespace Zarn.DevTools.Toolbox.Files;

/// <summary>Makes a property of a <see cref="ConfigINI"/> a setting, which files and command lines call by this key, in any case.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ConfigAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
