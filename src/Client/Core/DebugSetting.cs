using System.Diagnostics;
using Zarn.Engine.Devices;

namespace Zarn.Core;

/// <summary>A switch for developers, saved under its name.</summary>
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

    /// <summary>Reads the value that was saved in an earlier run. Without one, the default stays.</summary>
    internal void Read() => Value = bool.TryParse(Preferences.GetText(name), out bool kept) ? kept : Value;

    /// <summary>Forgets the value that was set in this run.</summary>
    internal void Reset() => _set = null;

    [Conditional("DEBUG")]
    private void Keep() => Preferences.Set(name, $"{Value}");
}
