using System.Collections.Frozen;
using Zarn.Online.Http;

namespace Zarn.LiveOps;

/// <summary>What the back office wants to be asked.</summary>
internal static class BackOfficeRequests
{
    private static readonly FrozenDictionary<string, string> _withSegments = new Dictionary<string, string> { ["X-WithSegmentCompute"] = "True" }.ToFrozenDictionary();

    /// <summary>Has it find out anew which groups of players this one belongs to.</summary>
    public static ZarnHttpRequest WithSegmentCompute(this ZarnHttpRequest request) => request with { Headers = _withSegments };
}
