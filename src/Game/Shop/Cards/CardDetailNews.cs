/*
 * Lists an athlete's news below his header and mixes advertisements into the list. Each change of
 * the followed week leads to Show, which switches the empty notice, rebuilds the rows only if the
 * news differ, and then has ShowAds insert banners among them.
 */
using Material.Icons;
using Zarn.Ads;
using Zarn.Online.Parameters;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.News;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>What is written about an athlete.</summary>
internal sealed class CardDetailNews : Element
{
    private const float Top = 40, AfterHeader = 56, Foot = 64, NothingHeight = 560;

    private readonly CardServices _services;
    private readonly FoldingRows _rows = new();
    private readonly EmptyState _nothing = new(MaterialIconKind.NewspaperVariant, Texts.News_Empty) { Place = Place.Top(height: NothingHeight) };
    private IReadOnlyList<PlayerNews>? _shown;

    public CardDetailNews(CardValue card, CardServices services)
    {
        _services = services;
        Children =
        [
            new ScrollView
            {
                Place = Place.Fill(),
                Content = new Column { Padding = new Insets(0, Top, 0, Foot), Gap = AfterHeader, Children = [new CardNewsPlayerInfo(card, services), _nothing, _rows] },
            },
        ];
        Follow(services.Content.CurrentWeekInfos, _ => Show(services.Content.GetPlayerInfo(card.ZarnId).News));
    }

    private void Show(List<PlayerNews> news)
    {
        _nothing.Active = news.Count == 0;
        // The null check lets the first call through even with no news, so that ShowAds still runs
        // once.
        if (_shown is not null && news.SequenceEqual(_shown))
            return;
        _shown = news;
        _rows.Children = [.. news.Select(static one => new LeagueNewsEntry(one, "Card Details"))];
        ShowAds(news.Count);
    }

    /// <summary>Puts an advertisement after every few pieces of news, or after the last one if there are fewer. With no number set, one stands above them.</summary>
    private void ShowAds(int news)
    {
        int perAd = Math.Max(0, _services.Ads?.Config.PlayerNewsPerAd ?? 0);
        int wanted = perAd == 0 ? 1 : Math.Max(1, news / perAd);
        // Adding i makes up for the banners already inserted. With 7 stories and perAd 3, two
        // banners go to indexes 3 and 7, after the third and sixth story; with perAd 0 the only
        // one goes to index 0. The loop ends early when there is no banner.
        for (int i = 0; i < wanted && _services.Ads?.CreateBanner(AdPlacement.PlayerNewsBanner) is { } ad; i++)
            _rows.Children.Insert(Math.Min((i + 1) * perAd, news) + i, ad);
    }
}
