using System.Diagnostics;
using Zarn.Engine.Devices;

namespace Zarn.Core;

/// <summary>One switch for developers, remembered under its name.</summary>
public sealed class DebugSetting(string name, string description, bool defaultValue)
{
    private bool? _set;

    public string Name => name;

    public string Description => description;

    public bool Value
    {
        get => _set ?? defaultValue;
        set
        {
            _set = value;
            Keep();
        }
    }

    /// <summary>Takes what an earlier run left, or keeps the default where there is nothing that can be read.</summary>
    internal void Read() => Value = bool.TryParse(Preferences.GetText(name), out bool kept) ? kept : Value;

    /// <summary>Forgets what was set in this run.</summary>
    internal void Reset() => _set = null;

    [Conditional("DEBUG")]
    private void Keep() => Preferences.Set(name, $"{Value}");
}
