using System.ComponentModel;
using System.Globalization;
using System.Reflection;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>
/// Settings that are saved as lines of "key = value ; comment", under headers in brackets. Each setting is a property with a
/// <see cref="ConfigAttribute"/>. Category, description and default value come from .NET's own attributes.
/// </summary>
public abstract class ConfigINI
{
    private readonly Dictionary<string, string> _propertyNameMapping;

    /// <summary>Sets the default values. Throws when two settings have the same key.</summary>
    protected ConfigINI()
    {
        this.InitializePropertyDefaultValues();
        _propertyNameMapping = Settings.ToDictionary(
            property => property.GetCustomAttribute<ConfigAttribute>()!.Key.ToLowerInvariant(),
            property => property.Name);
    }

    /// <summary>The property's name for each key. Keys are in lower case.</summary>
    public IReadOnlyDictionary<string, string> PropertyNameMapping => _propertyNameMapping;

    private IEnumerable<PropertyInfo> Settings =>
        GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(property => property.GetCustomAttribute<ConfigAttribute>() is not null);

    /// <summary>
    /// Sets the property for a key, which must be in lower case. Unknown keys, empty values and values that don't fit are ignored.
    /// </summary>
    public void SetPropertyValue(string configParameterName, string? configParameterValue)
    {
        if (string.IsNullOrEmpty(configParameterValue) || !_propertyNameMapping.TryGetValue(configParameterName, out string? name))
            return;
        try
        {
            PropertyInfo property = GetType().GetProperty(name)!;
            property.SetValue(this, Parse(configParameterValue, property.PropertyType));
        }
        catch (Exception error)
        {
            EngineLog.Warning($"The property {configParameterName} keeps its value: {error.Message}");
        }
    }

    /// <summary>Reads settings, and closes the reader. Stops at a key that comes twice; the settings before it stay.</summary>
    public bool LoadFromIni(TextReader theReader)
    {
        using TextReader reader = theReader;
        HashSet<string> keys = [];
        while (reader.ReadLine() is { } line)
        {
            string[] parts = line.Split(';')[0].Split('=');
            if (line.StartsWith('[') || parts.Length != 2)
                continue;
            string key = parts[0].Trim().ToLowerInvariant();
            if (!keys.Add(key))
            {
                EngineLog.Error($"The property {key} is present twice in the config file !");
                return false;
            }
            SetPropertyValue(key, parts[1].Trim());
        }
        return true;
    }

    /// <summary>Writes all settings that have a value, by category.</summary>
    public void SaveToIni(TextWriter sw)
    {
        string current = "";
        foreach (PropertyInfo property in Settings.OrderBy(CategoryOf, StringComparer.Ordinal))
        {
            string value = TextOf(property.GetValue(this));
            if (value.Length == 0)
                continue;
            string category = CategoryOf(property);
            if (category != current)
            {
                current = category;
                sw.WriteLine();
                sw.WriteLine($"[{category}]");
            }
            sw.WriteLine($"{property.Name} = {value}{CommentOn(property)}");
        }
    }

    private static string CategoryOf(PropertyInfo property) => property.GetCustomAttribute<CategoryAttribute>()?.Category ?? "";

    private static string CommentOn(PropertyInfo property)
    {
        if (property.GetCustomAttribute<DescriptionAttribute>() is not { } about)
            return "";
        return property.GetCustomAttribute<DefaultValueAttribute>()?.Value is { } initial
            ? $"; Default({TextOf(initial)})\t ; {about.Description}"
            : $"; {about.Description}";
    }

    private static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    private static object? Parse(string text, Type type)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text.ToLowerInvariant() is not ("no" or "false" or "0");
        if (type == typeof(int))
            return int.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(float))
            return float.Parse(text, CultureInfo.InvariantCulture);
        if (type.IsEnum)
        {
            string? member = Enum.GetNames(type).FirstOrDefault(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));
            return member is null ? Enum.ToObject(type, 0) : Enum.Parse(type, member);
        }
        TypeConverter converter = TypeDescriptor.GetConverter(type);
        return converter.CanConvertFrom(typeof(string)) ? converter.ConvertFromInvariantString(text) : text;
    }
}
