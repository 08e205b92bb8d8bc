using System.Net.Sockets;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;

namespace Zarn.RemoteAssets;

/// <summary>Reads what the content server has to offer. With local content it asks for nothing.</summary>
public sealed class AssetCatalogLoader(AssetConfig config, Uri league, HttpClient http)
{
    private const string Localization = "Localization";
    private const string BeforeRelease = "RemoteContent";

    /// <summary>The game starts without a catalog rather than late.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private static readonly string[] _released = ["EventCustomization", "RetailContent", "Datas"];

    private readonly Dictionary<string, RemoteAsset> _assets = [];

    /// <summary>Where the files of the shelf in use lie.</summary>
    internal Uri Shelf => new($"{league.AbsoluteUri.TrimEnd('/')}/cdn/{Uri.EscapeDataString(config.CdnSpace)}/");

    /// <summary>The texts come first, since the first screen shows some.</summary>
    public Task InitLocalizationRemoteCatalogsAsync() => Load([Localization]);

    public Task InitRemoteCatalogsAsync() => Load(config.NamedCdnSpace == AssetCdnSpace.Retail ? _released : [.. _released, BeforeRelease]);

    /// <summary>Forgets all catalogs and reads them from the shelf in use now.</summary>
    public Task UpdateRemoteCatalogsAsync()
    {
        _assets.Clear();
        return InitRemoteCatalogsAsync();
    }

    /// <summary>The asset of that name, if a catalog lists one.</summary>
    public RemoteAsset? Find(string key) => _assets.GetValueOrDefault(key);

    public IEnumerable<RemoteAsset> WithLabel(string label) => _assets.Values.Where(asset => asset.Labels.Contains(label));

    /// <summary>One after the other, so that a later catalog replaces what an earlier one listed. A missing one stops none of the others.</summary>
    private async Task Load(string[] catalogs)
    {
        if (config.ContentBuildType != AssetContentType.Remote)
            return;
        foreach (string id in catalogs)
        {
            Uri address = new(Shelf, $"Android/{id}.json");
            try
            {
                using CancellationTokenSource late = new(_patience);
                AssetCatalog? catalog = JsonHelper.ParseJson<AssetCatalog>(await http.GetStringAsync(address, late.Token));
                foreach (RemoteAsset asset in catalog?.Entries ?? [])
                    _assets[asset.Key] = asset;
            }
            catch (Exception error) when (error is HttpRequestException or SocketException or TaskCanceledException or JsonException)
            {
                Logger.WarningAll(LogCategory.Core, "Remote Catalog failed to load. Path: {0} Result: {1}", address, error.Message);
            }
        }
    }
}

/// <summary>What the content server has to offer under one name.</summary>
public sealed record AssetCatalog
{
    public string Id { get; init; } = "";

    public List<RemoteAsset> Entries { get; init; } = [];
}
