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
    private IReadOnlyList<PlayerNews> _shown = [];

    public CardDetailNews(CardValue card, CardServices services)
    {
        _services = services;
        Children =
        [
            new ScrollView
            {
                Place = Place.Fill(),
                Content = new Column { Padding = new Insets(0, Top, 0, Foot), Gap = AfterHeader, Children = [new CardNewsPlayerInfo(card, services), _rows, _nothing] },
            },
        ];
        Follow(services.Content.CurrentWeekInfos, _ => Show(services.Content.GetPlayerInfo(card.ZarnId).News));
    }

    private void Show(List<PlayerNews> news)
    {
        _nothing.Active = news.Count == 0;
        if (news.SequenceEqual(_shown))
            return;
        _shown = news;
        _rows.Children.Clear();
        int perAd = Math.Max(1, _services.Ads?.Config.PlayerNewsPerAd ?? 1);
        for (int i = 0; i < news.Count; i++)
        {
            _rows.Children.Add(new LeagueNewsEntry(news[i], "Card Details"));
            // A list that is too short for the usual distance gets one advertisement at its end.
            bool isAdDue = (i + 1) % perAd == 0 || (news.Count < perAd && i == news.Count - 1);
            if (isAdDue && _services.Ads?.CreateBanner(AdPlacement.PlayerNewsBanner) is { } ad)
                _rows.Children.Add(ad);
        }
    }
}
