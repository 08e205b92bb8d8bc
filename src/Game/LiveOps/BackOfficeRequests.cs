using System.Collections.Frozen;
using Zarn.Online.Http;

namespace Zarn.LiveOps;

/// <summary>Adds the headers that the back office understands to requests.</summary>
internal static class BackOfficeRequests
{
    private static readonly FrozenDictionary<string, string> _withSegments = Say(true), _withoutSegments = Say(false);

    /// <summary>Tells the back office whether to check again to which groups of players this one belongs.</summary>
    public static ZarnHttpRequest WithSegmentCompute(this ZarnHttpRequest request, bool computes = true) =>
        request with { Headers = computes ? _withSegments : _withoutSegments };

    private static FrozenDictionary<string, string> Say(bool computes) => new Dictionary<string, string> { ["X-WithSegmentCompute"] = $"{computes}" }.ToFrozenDictionary();
}
