using System.Runtime.InteropServices;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Whatever can go wrong, on request. The first three end what is being done, the others the program.</summary>
internal static partial class Crashes
{
    /// <summary>Far from where any program has something.</summary>
    private const long WildAddress = 0x1234_5678_9000;

    public static void TriggerManagedException(string message) => throw new InvalidOperationException(message);

    /// <summary>Asks once for more than any machine has, so that no other program suffers.</summary>
    public static unsafe void TriggerOutOfMemory() => NativeMemory.Free(NativeMemory.Alloc(nuint.MaxValue / 2));

    public static void TriggerSegmentationFault()
    {
        object? nothing = null;
        _ = nothing!.GetHashCode();
    }

    public static void TriggerEngineFatalError() => Environment.FailFast("Test Fatal Error from ImGui.");

    public static void TriggerEngineAbort() => Abort();

    public static unsafe void TriggerEngineAccessViolation() => *(int*)WildAddress = 0;

    public static void TriggerEnginePureVirtualCall() => Environment.FailFast("Test Pure Virtual Call from ImGui.");

    [LibraryImport("libc", EntryPoint = "abort")]
    private static partial void Abort();
}
