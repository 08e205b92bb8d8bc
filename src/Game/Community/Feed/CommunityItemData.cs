using Zarn.Core.Json;


namespace Zarn.Community.Feed;

/// <summary>A post of the feed. Parts that it doesn't have are empty.</summary>
public sealed record CommunityItemData
{
    public string ItemId { get; init; } = "";

    public DateTime PublishDate { get; init; }

    public string AuthorName { get; init; } = "";

    /// <summary>Its title, which isn't shown.</summary>
    public string Title { get; init; } = "";

    public string Text { get; init; } = "";

    /// <summary>The author's picture: a file on the content server, like the next two.</summary>
    public string AvatarResource { get; init; } = "";

    public string ImageResource { get; init; } = "";

    public string VideoResource { get; init; } = "";

    /// <summary>Where a press on it leads.</summary>
    public LinkType LinkType { get; init; }

    /// <summary>The web page that it opens.</summary>
    public string LinkUrl { get; init; } = "";

    /// <summary>The club that it opens.</summary>
    public Guid ClanId { get; init; }

    /// <summary>What it has beside the text.</summary>
    public MediaType Media => VideoResource.Length > 0 ? MediaType.Video : ImageResource.Length > 0 ? MediaType.Image : MediaType.Text;

    /// <summary>The parts that its view needs.</summary>
    public DataType Visual => (Text.Length > 0, Media) switch
    {
        (false, MediaType.Text) => DataType.None,
        (true, MediaType.Text) => DataType.TextOnly,
        (false, _) => DataType.MediaOnly,
        _ => DataType.TextMedia,
    };

    /// <summary>Its parts as the league's reports name them.</summary>
    public string Placement => $"{Visual} - {Media}";
}

/// <summary>The parts of a post's view. The names are sent to the league.</summary>
public enum DataType
{
    /// <summary>It has nothing to show, and takes no room.</summary>
    None = 0,
    TextOnly = 1,
    MediaOnly = 2,
    TextMedia = 3,
}

/// <summary>What a post has beside its text. The names are sent to the league.</summary>
public enum MediaType
{
    Text = 0,
    Image = 1,
    Video = 2,
}

/// <summary>Where a press on a post leads. The names are those of the wire.</summary>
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
