using Zarn.RemoteAssets;

namespace Zarn.DevTools.Toolbox;

/// <summary>Knows which pictures of athletes may be shown: those that the content server labels so.</summary>
public sealed class ApprovedAssetsChecker(AssetCatalogLoader catalogs)
{
    private const string ApprovedLabel = "KTZApproved";

    private HashSet<string> _approved = [];

    /// <summary>As long as none are known, it looks again each time.</summary>
    public bool IsAssetApproved(string assetKey)
    {
        if (_approved.Count == 0)
            _approved = [.. catalogs.WithLabel(ApprovedLabel).Select(static asset => asset.Key)];
        return _approved.Contains(assetKey);
    }
}
