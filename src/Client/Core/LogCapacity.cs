namespace Zarn.Core;

/// <summary>The outputs of the log: those for which a message is meant, or the one that a logger writes to.</summary>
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

    /// <summary>All outputs on this machine.</summary>
    Local = System | ImGui,

    All = Local | Remote,

    /// <summary>Takes no message. For an output that isn't ready to write yet.</summary>
    Invalid = 0xDEADBEBE,
}
