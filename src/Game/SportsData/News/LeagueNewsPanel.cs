using Material.Icons;
using Zarn.Ads;
using Zarn.Online.Tracking;
using Zarn.SportsData.Athletes;

namespace Zarn.SportsData.News;

/// <summary>The latest news of the league, of which one at a time is unfolded.</summary>
public sealed class LeagueNewsPanel : Element
{
    private const int MostNews = 50;
    private const float TitleFromTop = 56, TitleHeight = 160, SpaceBelow = 56;

    private readonly IAdsManager _ads;
    private readonly FoldingRows _rows = new();
    private readonly ScrollView _list;
    private IReadOnlyList<PlayerNews> _shown = [];

    /// <summary>Fetches the news whenever it is shown.</summary>
    /// <param name="content">Has the news.</param>
    /// <param name="ads">Has what stands between them.</param>
    /// <param name="toEvents">Leads on while there are none.</param>
    public LeagueNewsPanel(IContentManager content, IAdsManager ads, Action toEvents)
    {
        _ads = ads;
        Element title = new()
        {
            Height = TitleHeight,
            Children = [new LocalizedText(Texts.News_Title, TextStyle.Title) { Place = Place.Top(TitleFromTop, margin: ListRow.SideMargin) }],
        };
        // In a wide window the list keeps its width and stands in the middle.
        Column list = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Padding = new Insets(0, 0, 0, SpaceBelow), Children = [title, _rows] };
        _list = new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [list] } };
        Fetched<PlayerNewsList> news = new(content.FetchLeagueNews, Show)
        {
            Content = new Element { Place = Place.Fill(), Children = [_list, new ListEnd()] },
            Nothing = new EmptyState(MaterialIconKind.NewspaperVariant, Texts.News_Empty, new Button(Texts.Button_ToTheEvents, size: ButtonSize.Small) { Press = toEvents }),
        };
        Children = [news];
        // They come in the meantime too, and somebody may look at them for hours.
        Follow(content.LatestLeagueNews, latest =>
        {
            if (latest.News.Count > 0)
                news.ShowKnown(Show(latest));
        });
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

    /// <summary>Whoever reads goes on reading: what is open stays so when something newer comes above it.</summary>
    private void Fill(PlayerNews[] news)
    {
        _shown = news;
        LeagueNewsEntry[] known = [.. _rows.Children.OfType<LeagueNewsEntry>().Where(entry => news.Contains(entry.News))];
        foreach (Element gone in _rows.Children.Except(known).ToArray())
            gone.Destroy();
        int perAd = Math.Max(1, _ads.Config.LeagueNewsPerAd);
        for (int i = 0; i < news.Length; i++)
        {
            if (i > 0 && i % perAd == 0 && _ads.CreateBanner(AdPlacement.LeagueNewsBanner) is { } ad)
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
