using System.Numerics;
using Zarn.Clans.Screens;
using Zarn.Community.Feed;
using Zarn.Community.Links;
using Zarn.Community.Posts;
using Zarn.Online.Parameters;
using Zarn.UI.Tabs;

namespace Zarn.Community;

/// <summary>
/// The community tab: the player's club, and below it the feed. Without a feed it shows links to other services where players meet.
/// </summary>
public sealed class CommunityPanel : Element
{
    private const float ClanFromTop = 144, LightRoom = 16;

    private static readonly TimeSpan _newPosts = TimeSpan.FromMinutes(1);

    private readonly CommunityServices _services;
    private readonly SocialMediaPanel _title = new();
    private readonly ClanMenuPanel _clan;
    private readonly CommunityScroll _posts;
    private readonly Fetched<CommunityPage> _feed;
    private readonly CommunityHubPanel _hub = new();
    private CommunityOptions? _shown;
    private bool _isLeft, _isEmpty;

    public CommunityPanel(CommunityServices services)
    {
        _services = services;
        _clan = new ClanMenuPanel(services.ClanServices);
        _posts = new CommunityScroll(services, new PostLinks(services, _clan).Follow) { Place = Place.Fill(-ListRow.SideMargin, -LightRoom, -ListRow.SideMargin, 0), TopPadding = LightRoom };
        _feed = new Fetched<CommunityPage>(_posts.FetchFirst, Show)
        {
            Grow = 1,
            Content = new Element { Place = Place.Fill(), Children = [_posts, new ListEnd()] },
            Nothing = new CommunityHubPanel(),
            IsNew = () => !_isLeft && _shown?.AskForTheSame(services.Feed.Options.Value) == true,
            GetsOldIn = _newPosts,
        };
        Children =
        [
            new Element
            {
                // In a wide window it keeps its width and stands in the middle.
                Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                Children = [_title, new Column { Place = Place.Fill(0, ClanFromTop, 0, 0), Children = [new ClanPlace(_clan), _feed, _hub] }],
            },
        ];
        Follow(services.Feed.Options, ShowOthers);
        Follow(services.Switches.On, on => Choose(on.Contains(FeatureSwitch.CommunityL1)));
    }

    /// <summary>Opens the player's club.</summary>
    public void OpenClan() => _clan.OpenClan();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A page covers the tab, but the player hasn't left it: the feed stays where it is.
        if (FindAbove<PanelStrip>()?.CurrentPanel == this)
            return;
        _isLeft = true;
        _posts.GoBack();
    }

    /// <summary>Shows the feed or the links. The title offers the links only when they aren't shown below it anyway.</summary>
    private void Choose(bool hasFeed)
    {
        (_feed.Active, _hub.Active) = (hasFeed, !hasFeed);
        _title.HasLinks = hasFeed && !_isEmpty;
    }

    private bool Show(CommunityPage first)
    {
        CommunityOptions asked = _services.Feed.Options.Value;
        bool isOther = _shown?.AskForTheSame(asked) != true;
        _shown = asked;
        // A feed that arrives after the player has left counts as old at the next visit.
        _isLeft &= !ActiveInTree;
        _isEmpty = !_posts.Show(first, isOther);
        // The feed may have been switched off meanwhile.
        Choose(_feed.Active);
        return !_isEmpty;
    }

    private void ShowOthers(CommunityOptions wanted)
    {
        if (_feed.Active && _shown?.AskForTheSame(wanted) == false)
            _feed.Renew();
    }

    /// <summary>Keeps a gap below the club, but none while the club takes no room.</summary>
    private sealed class ClanPlace : Element
    {
        private const float Below = 32;

        private readonly ClanMenuPanel _clan;

        public ClanPlace(ClanMenuPanel clan)
        {
            _clan = clan;
            Children = [clan];
        }

        protected override Vector2 MeasureContent(float width) => _clan.Measure(width) is { Y: > 0 } size ? size + new Vector2(0, Below) : Vector2.Zero;
    }
}
