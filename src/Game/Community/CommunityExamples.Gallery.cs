/*
 * Supplies the community tab with made-up posts and with services that need no network. Services
 * joins a NewsDesk, which pages through given posts, with image and film helpers whose HTTP client
 * ends in Developer. A picture travels from the resource name in a post through FindFile to an
 * address, and Developer turns the path of that address back into the name and draws the matching
 * artwork. The name constants tie posts and artworks together.
 */
using SkiaSharp;
using Zarn.Clans;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Connectivity;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Storage;
using Zarn.Store;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Pictures;
using Zarn.UI.Posters;

namespace Zarn.Community;

/// <summary>Posts and their pictures, without a league.</summary>
internal static class CommunityExamples
{
    /// <summary>
    /// These names appear in the posts and, except for the film, as keys in Developer's table. A
    /// new picture needs an entry there, or its request is answered with 404, as happens to
    /// game.mp4.
    /// </summary>
    private const string Zarn = "zarn.png", Coach = "whistle.png", Lamp = "lava-lamp.png", Cards = "cards.png", Game = "game.png", Film = "game.mp4";

    /// <summary>
    /// Lost names pictures that Developer doesn't have and carries stray markup in its author and
    /// text, while Empty has neither text nor pictures.
    /// </summary>
    public static readonly CommunityItemData
        CardOfTheWeek = Post("ZARN", 2, Zarn, "Thorne’s 204 yards made him the card of the week. His legendary pack is in the shop until Sunday.") with
        {
            ImageResource = Cards,
            LinkType = LinkType.ShowShopCardPanel,
        },
        ToWatch = Post("Coach Delgado", 30, Coach, "Three kickers to watch in Week 7: Kessler, Adair and, yes, still old Baptiste. Dome games only, and mind the salary."),
        FreePlace = Post("Nachtschwärmer", 0.6, Lamp, "Ein Platz ist frei. Wer um drei Uhr nachts noch Kicker zählt, passt zu uns.") with { LinkType = LinkType.JoinAClub },
        FilmAlone = Post("ZARN", 3, Zarn, "") with { ImageResource = Game, VideoResource = Film, LinkType = LinkType.KTZ, LinkUrl = "https://zarn.example" },
        Result = Post("ZARN", 5, Zarn, "Jaywalkers 31, Lightkeepers 24. It was decided in the last two minutes.") with { ImageResource = Game, VideoResource = Film },
        Lost = Post("[b]Anybody</b>", 49, "none.png", "<size=900>[HOME]</size> A picture that isn’t there any more.") with { ImageResource = "none.jpg", LinkType = LinkType.ClubMenu },
        Empty = Post("Nobody", 50, "", "");

    /// <summary>
    /// Without a feed the tab gets a NewsDesk with no posts. The host in FindFile is never
    /// contacted, because Developer answers by path alone.
    /// </summary>
    public static CommunityServices Services(ClanServices clanServices, NewsDesk? feed = null) => new()
    {
        ClanServices = clanServices,
        Feed = feed ?? new NewsDesk(),
        Images = new ImageHelper(new FileDownloads(new HttpClient(new Developer())), new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" })),
        Films = new VideoHelper(new FileDownloads(new HttpClient(new Developer()))),
        FindFile = static file => file.Length > 0 ? new Uri($"http://league/{file}") : null,
        Ways = new Signposts(),
    };

    /// <summary>
    /// Times count back from a fixed 22:00 UTC, so they are the same on each run: 0.6 hours gives
    /// 21:24, and 30 hours gives 16:00 the day before. The id joins author and hours, as in "ZARN
    /// 2", so two posts by one author need different hours.
    /// </summary>
    private static CommunityItemData Post(string author, double hoursAgo, string avatar, string text) => new()
    {
        ItemId = $"{author} {hoursAgo}",
        AuthorName = author,
        PublishDate = new DateTime(2025, 10, 16, 22, 0, 0, DateTimeKind.Utc).AddHours(-hoursAgo),
        AvatarResource = avatar,
        Text = text,
    };

    /// <summary>A feed of given posts, page by page.</summary>
    internal sealed class NewsDesk(params CommunityItemData[] posts) : ICommunityManager
    {
        private readonly Live<CommunityOptions> _options = new(new CommunityOptions());

        public ILive<CommunityOptions> Options => _options;

        /// <summary>From this page on all requests fail.</summary>
        public int SilentFrom { get; init; } = int.MaxValue;

        /// <summary>
        /// Pages count from 0: page 1 skips the first PageSize posts, and a page past the end is
        /// empty but still reports the full number of posts. The failure test comes first, so
        /// SilentFrom 0 fails even the first page.
        /// </summary>
        public Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken) =>
            Task.FromResult<OnlineAsyncResult<CommunityPage>>(pageIndex >= SilentFrom
                ? ServiceError.CreateZarnError(FeatureCode.Community, FeatureCommunityCode.FetchNews)
                : new CommunityPage([.. posts.Skip(pageIndex * NewsToolConfig.PageSize).Take(NewsToolConfig.PageSize)], pageIndex, posts.Length));

        /// <summary>
        /// Assigning a new record tells those who follow Options, such as CommunityPanel. The
        /// choice doesn't filter the posts that RequestPage returns.
        /// </summary>
        public void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen) => _options.Value = _options.Value with { Chosen = chosen.ToHashSet() };
    }

    /// <summary>Answers each request for a picture with a drawn one.</summary>
    private sealed class Developer : HttpMessageHandler
    {
        /// <summary>
        /// Built once and shared by all handlers, which only read it.
        /// </summary>
        private static readonly Dictionary<string, Artwork> _artworks = new()
        {
            [Zarn] = new AuthorPicture("zarn", Color.Rgb(0x24304F)),
            [Coach] = new AuthorPicture("whistle", Color.Rgb(0x2B6658)),
            [Lamp] = new AuthorPicture("lava-lamp", Color.Rgb(0x8A4A2C)),
            [Cards] = new CardsPoster(CardExamples.Okonkwo, CardExamples.Thorne, CardExamples.Holloway),
            [Game] = new GamePoster(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers),
        };

        /// <summary>
        /// The slice drops the leading slash, so "/cards.png" finds the key "cards.png". Unknown
        /// names get a 404 response, not an exception, which lets Lost show a missing picture.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(_artworks.TryGetValue(request.RequestUri!.AbsolutePath[1..], out Artwork? artwork)
                ? new HttpResponseMessage { Content = new ByteArrayContent(Develop(artwork)) }
                : new HttpResponseMessage(System.Net.HttpStatusCode.NotFound));

        /// <summary>
        /// Draws the artwork anew for each request, on a surface of its own size cut to whole
        /// pixels.
        /// </summary>
        private static byte[] Develop(Artwork artwork)
        {
            using SKSurface surface = SKSurface.Create(new SKImageInfo((int)artwork.Box.Width, (int)artwork.Box.Height));
            artwork.DrawAt(surface.Canvas, 0, 0, artwork.Box.Width);
            using SKImage image = surface.Snapshot();
            using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
            // Copies the bytes into a managed array before the using declarations free the native
            // data.
            return data.ToArray();
        }
    }
}
