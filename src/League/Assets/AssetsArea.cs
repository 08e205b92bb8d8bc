using Zarn.League.Hosting;

namespace Zarn.League.Assets;

/// <summary>Serves the files that lie in the league's folder for clients: assets, and pictures for popups.</summary>
internal sealed class AssetsArea(LeagueOptions options) : IArea
{
    private const string Shelf = "assets";

    /// <summary>The label of all files, for clients that fetch everything in advance.</summary>
    private const string Everything = "downloadAllCDN";

    /// <summary>The catalogs that clients ask for. They merge all of them, so each can list the same files.</summary>
    private static readonly string[] _catalogs = ["Localization", "EventCustomization", "RetailContent", "Datas", "RemoteContent"];

    private readonly SharedFolder _assets = new(Path.Combine(options.Data, Shelf));
    private readonly SharedFolder _images = new(Path.Combine(options.Data, "images"));

    public void Map(Routes routes)
    {
        routes.Files.Get("cdn/{spaceId}/Android/{catalog}.json", (call, _) => _catalogs.Contains(call.Path("catalog"))
            ? Answer.File(new { Id = call.Path("catalog"), Entries = _assets.Files.Select(Told) })
            : throw Refusal.Unknown("file"));
        routes.Files.Get($"cdn/{{spaceId}}/{Shelf}/{{**file}}", (call, _) => _assets.Read(call.Path("file")));
        routes.Files.Get("cdn/{spaceId}/image/{file}", (call, _) => _images.Read(call.Path("file")));
    }

    /// <summary>An asset's key is its file's name, and its labels are the names of the folders around it.</summary>
    private static object Told(SharedFile file)
    {
        string[] path = file.Name.Split('/');
        return new
        {
            Key = path[^1],
            Labels = path.SkipLast(1).Append(Everything),
            Path = string.Join('/', path.Select(Uri.EscapeDataString).Prepend(Shelf)),
            file.Size,
            file.Sha256,
        };
    }
}
