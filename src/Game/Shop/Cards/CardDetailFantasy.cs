/*
 * Builds a panel of an athlete's expected points: a header that stays, and below it a column that
 * is filled again when the week or his data changes. The constructor follows the current week;
 * from there Show fetches the athlete, compares him with what is on display and rebuilds the
 * column. MakeWeek and MakeFigures supply the parts that stand whenever there are figures, while
 * the next game and the story are appended only if they exist. OpenRanking adds a second panel and
 * hides the scroll view until that one closes.
 */
using Material.Icons;
using Zarn.EventScreens;
using Zarn.Online.Parameters;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>The expected points of an athlete in a week, his game in it, and the latest story about him.</summary>
internal sealed class CardDetailFantasy : Element
{
    private const float Top = 40, AfterHeader = 80, AfterWeek = 40, GameGap = 96, StoryGap = 108, Foot = 64, WeekHeight = 72, FigureWidth = 250, NothingHeight = 560;

    private readonly CardValue _card;
    private readonly CardServices _services;
    private readonly WeekInfosBase? _week;
    private readonly Column _about = new();
    private readonly ScrollView _view;
    /// <summary>
    /// Null until the first Show, so that call can't match and builds the column even when the week
    /// is null.
    /// </summary>
    private (WeekInfosBase?, PlayerInfo)? _shown;

    /// <param name="card">A card of the athlete.</param>
    /// <param name="services">What the panel needs of the rest of the game.</param>
    /// <param name="week">The week; null for the current one.</param>
    public CardDetailFantasy(CardValue card, CardServices services, WeekInfosBase? week = null)
    {
        (_card, _services, _week) = (card, services, week);
        _view = new ScrollView
        {
            Place = Place.Fill(),
            Content = new Column { Padding = new Insets(0, Top, 0, Foot), Children = [new CardNewsPlayerInfo(card, services), _about] },
        };
        Children = [_view];
        Follow(services.Content.CurrentWeekInfos, Show);
    }

    private void Show(WeekInfos? current)
    {
        // A week given to the constructor wins over the followed one, both in the title and in the
        // data asked for.
        WeekInfosBase? week = _week ?? current;
        PlayerInfo athlete = _week is null ? _services.Content.GetPlayerInfo(_card.ZarnId) : _services.Content.GetPlayerInfo(_card.ZarnId, _week);
        // Most news are about other athletes. Then nothing is rebuilt, and a story that was unfolded stays so.
        if (_shown == (week, athlete))
            return;
        _shown = (week, athlete);
        if (athlete.ZarnId == Guid.Empty || !_services.Switches.GetFeatureSwitch(FeatureSwitch.PlayerProjections))
        {
            _about.Children = [new Element { Height = NothingHeight, Children = [new EmptyState(MaterialIconKind.Podium, Texts.Card_NoFigures)] }];
            return;
        }
        _about.Children = [Space(AfterHeader), MakeWeek(week, athlete), Space(AfterWeek), MakeFigures(athlete.Projection)];
        // Add puts the gap above its part, so a missing game leaves no hole: the story then
        // follows 108 below the figures.
        if (NextGamePanel.For(_card, athlete, _services) is { } game)
            Add(GameGap, game);
        if (athlete.News is [var latest, ..])
            Add(StoryGap, new FantasyNarrative(latest.Content));
    }

    private void Add(float gap, Element part)
    {
        _about.Children.Add(Space(gap));
        _about.Children.Add(part);
    }

    private static Element Space(float height) => new() { Height = height };

    private SectionHeader MakeWeek(WeekInfosBase? week, PlayerInfo athlete)
    {
        // There is no link without at least one ranked athlete, so OpenRanking gets a projection
        // that isn't null and a list that isn't empty.
        Link? ranking = athlete.Projection is { ProjectedRankingList.Count: > 0 } projection ? new Link(Texts.Card_FullRanking) { Press = () => OpenRanking(projection) } : null;
        return new SectionHeader(week is null ? default : WeekLocalizationHelper.GetWeekLocalized(week.Week, week.Season), ranking) { Height = WeekHeight };
    }

    private Row MakeFigures(PlayerInfoProjection? projection) => new()
    {
        Padding = new Insets(ListRow.SideMargin, 0),
        Children =
        [
            new Figure(EventTexts.Points(projection?.ProjectedPoint), Texts.Card_Projected, TextStyle.Score) { Least = new(FigureWidth, 0) },
            new Figure(projection is null ? EventTexts.Unknown : NumberLocalizationHelper.FormatPosition(projection.ProjectedRanking),
                Texts.CardDetail_ProjectedRankingPosition(CardLocalizationHelper.GetShortPosition(_card.Position)), TextStyle.Score),
        ],
    };

    private void OpenRanking(PlayerInfoProjection projection)
    {
        _view.Active = false;
        // Declared before it is assigned because the closing action needs the panel that is being
        // made. That action may run only after the constructor has returned; until then ranking is
        // null.
        CardDetailProjectedRanking? ranking = null;
        ranking = new CardDetailProjectedRanking(_card, projection, _services, () =>
        {
            ranking!.Destroy();
            _view.Active = true;
        });
        Children.Add(ranking);
    }
}
