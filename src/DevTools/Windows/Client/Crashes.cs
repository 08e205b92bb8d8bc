using System.Runtime.InteropServices;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Causes all kinds of errors on request. The first three end the current action, the others the program.</summary>
internal static partial class Crashes
{
    /// <summary>An address that no program uses.</summary>
    private const long WildAddress = 0x1234_5678_9000;

    public static void TriggerManagedException(string message) => throw new InvalidOperationException(message);

    /// <summary>Allocates more memory than any machine has, in a single call, so that other programs aren't affected.</summary>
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
