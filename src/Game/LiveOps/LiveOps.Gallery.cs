/*
 * Makes gallery pictures of the back office's popups from invented content, without going online.
 * Each entry pairs a name with content, and Show turns it into a picture that opens the real popup
 * over an empty element. NoImages stands in for the picture loader, and the signposts and callback
 * given to the popup are bare ones.
 */
using Zarn.Gallery;
using Zarn.LiveOps.Popups;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.LiveOps;

/// <summary>Pictures of the back office's popups.</summary>
internal sealed class LiveOpsPictures : IPictures
{
    /// <summary>
    /// The base for the other news popups, which copy it and replace only what differs, so a change
    /// here reaches them too.
    /// </summary>
    private static readonly NewsAndOfferPopup _news = new()
    {
        Title = new TextReference { RawText = "Kites week in the shop" },
        Body = new TextReference { RawText = "Thorne ran for 204 yards, more than any Kite before him. His cards are in the Kites packs." },
        BigImage = new ImageReference { LocalReference = "packs/PHI" },
        Link = new LinkReference { LinkType = ELinkType.ShopOffer, ShopSubmenu = ShopPage.Cards },
    };

    /// <summary>
    /// Each variant tries another layout: a big picture, a small one, a background, or a reference
    /// named "nothing" without a link. An empty BigImage clears the inherited one, so that the
    /// small picture stands alone.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        Show("news-popup", _news),
        Show("news-popup-week", _news with
        {
            Title = new TextReference { RawText = "A new week" },
            Body = new TextReference { RawText = "Your season rank after last week: 1,903 of 3,001 managers. New games, and packs with their athletes until kick-off." },
            BigImage = new ImageReference { LocalReference = "packs" },
        }),
        Show("news-popup-small", _news with { BigImage = new(), SmallImage = new ImageReference { LocalReference = "packs" } }),
        Show("news-popup-plain", _news with { BigImage = new ImageReference { LocalReference = "nothing" }, Link = new() }),
        Show("news-popup-background", new SurveyAndOfferPopup
        {
            Title = new TextReference { RawText = "How do you like ZARN?" },
            Body = new TextReference { RawText = "Five questions, two minutes." },
            BackgroundImage = new ImageReference { LocalReference = "packs" },
            AcceptButtonText = new TextReference { RawText = "Tell us" },
            Link = new LinkReference { LinkType = ELinkType.External, LinkUrl = "https://zarn.example" },
        }),
    ];

    private static Picture Show(string name, PopupReferential content) => new(name, static () => new Element { Place = Place.Fill() })
    {
        // The popup is opened in Then because it needs the screen to open on.
        AlsoLight = true,
        Then = (_, screen) =>
        {
            // Waits in place, because this callback is not asynchronous; NoImages answers with a
            // finished task, so its part causes no delay.
            PopupPictures pictures = PopupPictures.Load(content, new NoImages(), CancellationToken.None).GetAwaiter().GetResult();
            new FenwoldPopup(content, pictures, new PopupWays(new Signposts(), static () => { })).Open(screen);
        },
    };

    private sealed class NoImages : ILiveImageManager
    {
        /// <summary>
        /// Reports failure as a status instead of throwing, as the real loader does when it finds
        /// no picture.
        /// </summary>
        public Task<LiveImage> LoadZarnImageAsync(string fileName, CancellationToken stop = default) => Task.FromResult(LiveImage.Failed());
    }
}
