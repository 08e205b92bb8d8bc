using Zarn.Core.Json;


namespace Zarn.Community.Feed;

/// <summary>A post of the feed. What it doesn't have is empty.</summary>
public sealed record CommunityItemData
{
    public string ItemId { get; init; } = "";

    public DateTime PublishDate { get; init; }

    public string AuthorName { get; init; } = "";

    /// <summary>What it is called; not shown with the text.</summary>
    public string Title { get; init; } = "";

    public string Text { get; init; } = "";

    /// <summary>The author's picture: a file of the content delivery, like the next two.</summary>
    public string AvatarResource { get; init; } = "";

    public string ImageResource { get; init; } = "";

    public string VideoResource { get; init; } = "";

    /// <summary>Where a press leads.</summary>
    public LinkType LinkType { get; init; }

    /// <summary>The page that it opens in the browser.</summary>
    public string LinkUrl { get; init; } = "";

    /// <summary>The club that looks for somebody.</summary>
    public Guid ClanId { get; init; }

    /// <summary>What there is to see beside the text.</summary>
    public MediaType Media => VideoResource.Length > 0 ? MediaType.Video : ImageResource.Length > 0 ? MediaType.Image : MediaType.Text;

    /// <summary>What its view consists of.</summary>
    public DataType Visual => (Text.Length > 0, Media) switch
    {
        (false, MediaType.Text) => DataType.None,
        (true, MediaType.Text) => DataType.TextOnly,
        (false, _) => DataType.MediaOnly,
        _ => DataType.TextMedia,
    };

    /// <summary>The same in the words of the league's reports.</summary>
    public string Placement => $"{Visual} - {Media}";
}

/// <summary>What the view of a post consists of. The names go to the league.</summary>
public enum DataType
{
    /// <summary>There is nothing to see, so it takes no room.</summary>
    None = 0,
    TextOnly = 1,
    MediaOnly = 2,
    TextMedia = 3,
}

/// <summary>What a post has beside its text. The names go to the league.</summary>
public enum MediaType
{
    Text = 0,
    Image = 1,
    Video = 2,
}

/// <summary>Where a press on a post leads, by the names of the wire.</summary>
[UnknownAs(None)]
public enum LinkType
{
    None = 0,

    /// <summary>To a page in the browser.</summary>
    KTZ = 1,
    ShowShopCardPanel = 2,
    ShowShopBundlesPanel = 3,
    ShowShopResourcesPanel = 4,
    ShowShopFeaturedPanel = 5,
    ShowShopCurrenciesPanel = 6,
    JoinAClub = 7,
    ClubMenu = 8,
}
