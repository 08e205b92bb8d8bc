using System.Collections.Frozen;
using Zarn.Online.Http;

namespace Zarn.LiveOps;

/// <summary>Adds the headers that the back office understands to requests.</summary>
internal static class BackOfficeRequests
{
    private static readonly FrozenDictionary<string, string> _withSegments = new Dictionary<string, string> { ["X-WithSegmentCompute"] = "True" }.ToFrozenDictionary();

    /// <summary>Makes the back office check again to which groups of players this one belongs.</summary>
    public static ZarnHttpRequest WithSegmentCompute(this ZarnHttpRequest request) => request with { Headers = _withSegments };
}
