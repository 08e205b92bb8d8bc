using System.Diagnostics;
using Zarn.Engine.Devices;

namespace Zarn.Core;

/// <summary>One switch for developers, remembered under its name.</summary>
public sealed class DebugSetting(string name, string description, bool defaultValue)
{
    private bool _val = defaultValue;

    public string Name => name;

    public string Description => description;

    public bool Value
    {
        get => _val;
        set
        {
            _val = value;
            Keep();
        }
    }

    /// <summary>Takes what an earlier run left, or keeps the default where there is nothing that can be read.</summary>
    internal void Read() => Value = bool.TryParse(Preferences.GetText(name), out bool kept) ? kept : _val;

    [Conditional("DEBUG")]
    private void Keep() => Preferences.Set(name, $"{_val}");
}
