using System.ComponentModel;
using System.Reflection;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>Methods for objects of any class.</summary>
public static class ObjectExtensions
{
    /// <summary>Sets each public property to the value of its <see cref="DefaultValueAttribute"/>.</summary>
    public static void InitializePropertyDefaultValues(this object target)
    {
        foreach (PropertyInfo property in target.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.GetCustomAttribute<DefaultValueAttribute>() is { } initial)
                property.SetValue(target, initial.Value);
        }
    }
}
