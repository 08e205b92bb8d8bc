namespace Zarn.Core;

/// <summary>Which outputs a log message is meant for, and which one a sink is.</summary>
[Flags]
public enum LogCapacity : uint
{
    None = 0,

    /// <summary>The console.</summary>
    System = 1,

    /// <summary>The log window of the developer menu.</summary>
    ImGui = 2,

    /// <summary>The league's log.</summary>
    Remote = 4,

    /// <summary>Everything on this machine.</summary>
    Local = System | ImGui,

    All = Local | Remote,
}
