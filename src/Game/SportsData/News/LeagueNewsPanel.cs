using Material.Icons;
using Zarn.Ads;
using Zarn.Online.Tracking;
using Zarn.SportsData.Athletes;

namespace Zarn.SportsData.News;

/// <summary>The latest news of the league. Only one piece at a time is unfolded.</summary>
public sealed class LeagueNewsPanel : Element
{
    private const int MostNews = 50;
    private const float TitleFromTop = 56, TitleHeight = 160, SpaceBelow = 56;

    private readonly IAdsManager _ads;
    private readonly FoldingRows _rows = new();
    private readonly ScrollView _list;
    private IReadOnlyList<PlayerNews> _shown = [];

    /// <summary>The news are fetched whenever the panel becomes visible.</summary>
    /// <param name="content">Loads the news.</param>
    /// <param name="ads">Makes the advertisements between them.</param>
    /// <param name="toEvents">Opens the events, from the button in the empty list.</param>
    public LeagueNewsPanel(IContentManager content, IAdsManager ads, Action toEvents)
    {
        _ads = ads;
        Element title = new()
        {
            Height = TitleHeight,
            Children = [new LocalizedText(Texts.News_Title, TextStyle.Title) { Place = Place.Top(TitleFromTop, margin: ListRow.SideMargin) }],
        };
        // The list keeps its width in a wide window, and stands in the middle.
        Column list = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Padding = new Insets(0, 0, 0, SpaceBelow), Children = [title, _rows] };
        _list = new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [list] } };
        Fetched<PlayerNewsList> news = new(content.FetchLeagueNews, Show)
        {
            Content = new Element { Place = Place.Fill(), Children = [_list, new ListEnd()] },
            Nothing = new EmptyState(MaterialIconKind.NewspaperVariant, Texts.News_Empty, new Button(Texts.Button_ToTheEvents, size: ButtonSize.Small) { Press = toEvents }),
        };
        Children = [news];
        // News also arrive while the panel is open.
        Follow(content.LatestLeagueNews, latest =>
        {
            if (latest.News.Count > 0)
                news.ShowKnown(Show(latest));
        });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // At the next visit the list is filled again, with new advertisements in place of those that were closed.
        _shown = [];
    }

    private bool Show(PlayerNewsList list)
    {
        PlayerNews[] news = [.. list.News.Take(MostNews)];
        if (!news.SequenceEqual(_shown))
            _list.KeepReading(_rows.Children.ToArray(), () => Fill(news));
        if (ActiveInTree)
            SeenNews.Remember(list);
        return news.Length > 0;
    }

    /// <summary>Updates the list. An unfolded piece of news stays unfolded when newer ones are added above it.</summary>
    private void Fill(PlayerNews[] news)
    {
        _shown = news;
        LeagueNewsEntry[] known = [.. _rows.Children.OfType<LeagueNewsEntry>().Where(entry => news.Contains(entry.News))];
        foreach (Element gone in _rows.Children.Except(known).ToArray())
            gone.Destroy();
        int perAd = Math.Max(0, _ads.Config.LeagueNewsPerAd);
        for (int i = 0; i < news.Length; i++)
        {
            bool isAdDue = perAd == 0 || (i > 0 && i % perAd == 0);
            if (isAdDue && _ads.CreateBanner(AdPlacement.LeagueNewsBanner) is { } ad)
                _rows.Children.Add(ad);
            _rows.Children.Add(Array.Find(known, entry => entry.News == news[i]) ?? MakeEntry(news[i]));
        }
    }

    private static LeagueNewsEntry MakeEntry(PlayerNews news)
    {
        LeagueNewsEntry entry = new(news, "League News");
        entry.Toggled += static isOpen =>
        {
            if (isOpen)
                TrackingEvents.SendOptionClick("League News Panel", "Expand News", "NA");
        };
        return entry;
    }
}
