using Zarn.RemoteAssets;

namespace Zarn.DevTools.Toolbox;

/// <summary>Knows which pictures of athletes may be shown: those that the content server has labelled as approved.</summary>
public sealed class ApprovedAssetsChecker(AssetCatalogLoader catalogs)
{
    private const string ApprovedLabel = "KTZApproved";

    private HashSet<string> _approved = [];

    /// <summary>Reads the list again each time until it isn't empty.</summary>
    public bool IsAssetApproved(string assetKey)
    {
        if (_approved.Count == 0)
            _approved = [.. catalogs.WithLabel(ApprovedLabel).Select(static asset => asset.Key)];
        return _approved.Contains(assetKey);
    }
}
