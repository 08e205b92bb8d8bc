using System.Numerics;
using Material.Icons;
using Zarn.Ads;
using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.SportsData.Athletes;
using Zarn.UI;
using Zarn.UI.Sounds;
using Place = Zarn.Engine.Place;

namespace Zarn.SportsData.News;

/// <summary>The latest news of the league, of which one at a time is unfolded.</summary>
public sealed class LeagueNewsPanel : Element
{
    private const int MostNews = 50;
    private const float TitleFromTop = 56, TitleHeight = 160, SpaceBelow = 56;

    private readonly IContentManager _content;
    private readonly IAdsManager _ads;
    private readonly Column _rows = new();
    private readonly ScrollView _list;
    private readonly Element _state = new() { Place = Place.Fill() };
    private IReadOnlyList<PlayerNews> _shown = [];
    private LeagueNewsEntry? _open;

    /// <summary>Fetches the news whenever it is shown.</summary>
    public LeagueNewsPanel(IContentManager content, IAdsManager ads)
    {
        (_content, _ads) = (content, ads);
        Element title = new()
        {
            Height = TitleHeight,
            Children = [new LocalizedText(Texts.News_Title, TextStyle.Title) { Place = Place.Top(TitleFromTop, margin: ListRow.SideMargin) }],
        };
        // In a wide window the list keeps its width and stands in the middle.
        Column list = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Padding = new Insets(0, 0, 0, SpaceBelow), Children = [title, _rows] };
        _list = new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [list] }, Behaviours = [new PlaySfxOnScroll()] };
        Children = [_list, new ListEnd(), _state];
    }

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Forget(Fetch());
    }

    private async Task Fetch()
    {
        // News that are there already can be read meanwhile, and also when there are no newer ones to be had.
        if (_shown.Count == 0) _state.Children = [Lamps.InRow()];
        OnlineAsyncResult<PlayerNewsList> news = await _content.FetchLeagueNews(Gone);
        if (news.IsSuccess)
            Show(news.Result);
        else if (_shown.Count == 0)
            _state.Children = [new BrokenState(() => Forget(Fetch()))];
    }

    private void Show(PlayerNewsList list)
    {
        PlayerNews[] news = [.. list.News.Take(MostNews)];
        if (!news.SequenceEqual(_shown)) Fill(news);
        _state.Children = news.Length > 0 ? [] : [new EmptyState(MaterialIconKind.NewspaperVariant, Texts.News_Empty, ToTheEvents())];
        if (ActiveInTree) SeenNews.Remember(list);
    }

    private void Fill(PlayerNews[] news)
    {
        (_shown, _open, _list.Offset) = (news, null, default);
        _rows.Children.Clear();
        int perAd = Math.Max(1, _ads.Config.LeagueNewsPerAd);
        for (int i = 0; i < news.Length; i++)
        {
            if (i > 0 && i % perAd == 0 && _ads.CreateBanner(AdPlacement.LeagueNewsBanner) is { } ad) _rows.Children.Add(ad);
            LeagueNewsEntry entry = new(news[i], "League News");
            entry.Toggled += isOpen => Toggle(entry, isOpen);
            _rows.Children.Add(entry);
        }
    }

    private void Toggle(LeagueNewsEntry entry, bool isOpen)
    {
        if (!isOpen)
        {
            if (_open == entry) _open = null;
            return;
        }
        if (_open is { } other) FoldUp(other, entry);
        _open = entry;
        TrackingEvents.SendOptionClick("League News Panel", "Expand News", "NA");
    }

    /// <summary>What has just been pressed stays under the finger, however much goes above it.</summary>
    private void FoldUp(LeagueNewsEntry other, LeagueNewsEntry pressed)
    {
        float before = pressed.AreaIn(_list).Top;
        other.FoldUpAtOnce();
        Stage.Current.LayOut();
        _list.Offset += new Vector2(0, pressed.AreaIn(_list).Top - before);
    }

    private static Button ToTheEvents() =>
        new(Texts.Button_ToTheEvents, size: ButtonSize.Small) { Press = static () => MainMenu.Instance?.Show(MainMenuSubMenus.Events) };
}
