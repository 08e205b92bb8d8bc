using System.ComponentModel;
using System.Reflection;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>What holds for objects of any class.</summary>
public static class ObjectExtensions
{
    /// <summary>Gives every public property the value that its <see cref="DefaultValueAttribute"/> promises.</summary>
    public static void InitializePropertyDefaultValues(this object target)
    {
        foreach (PropertyInfo property in target.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.GetCustomAttribute<DefaultValueAttribute>() is { } initial)
                property.SetValue(target, initial.Value);
        }
    }
}
