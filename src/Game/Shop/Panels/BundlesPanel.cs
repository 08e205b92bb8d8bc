/*
 * Lists the stock's games as folding panels under a header with the lowest price, or shows an
 * empty state with a way to the card packs. Show builds the rows from each stock it is given, and
 * MakeGame reports every toggle to Remember, so that IsUnfolded can restore the open game when the
 * rows are built again. The contents of a game are passed as a function, not as a finished
 * element.
 */
using Material.Icons;
using Zarn.SportsData;
using Zarn.Store.Offers;
using Zarn.UI.Football;

namespace Zarn.Shop.Panels;

/// <summary>The page with the packs and boxes for each game, sorted by kick-off. Only one game is unfolded at a time.</summary>
internal sealed class BundlesPanel : ShopPanelBase
{
    private const float HeaderHeight = 64, BetweenGames = 24;

    private readonly EmptyState _nothing;

    public BundlesPanel(ShopServices shop, ILive<ShopStock> stock) : base(shop, stock)
    {
        Button way = new(Texts.Shop_SeePacks, size: ButtonSize.Small) { Press = () => shop.Ways.GoToShop(ShopPage.Cards) };
        // Inactive at first, so that it can't appear before Show has seen a stock.
        _nothing = new EmptyState(MaterialIconKind.Stadium, Texts.Shop_NoBundles, way) { Active = false };
        Children.Add(_nothing);
    }

    protected override IEnumerable<ShopOffers> Choose(ShopStock stock) => stock.Games.SelectMany(static game => game.Items);

    protected override void Show(ShopStock stock)
    {
        View.Active = stock.Games.Count > 0;
        // An empty stock means that there is nothing only once IsAllKnown holds. Until then,
        // neither the list nor the empty state is shown.
        _nothing.Active = !View.Active && IsAllKnown;
        if (!View.Active)
            return;
        FoldingRows games = new() { Padding = new Insets(ListRow.SideMargin, 0), Gap = BetweenGames };
        foreach (GameBundle game in stock.Games)
        {
            // With a single game, its contents get no action to close it, which matches StayOpen
            // below.
            FoldingPanel panel = MakeGame(game, canClose: stock.Games.Count > 1);
            games.Children.Add(panel);
            // Not before it is in the list, which folds it up when another game is unfolded.
            panel.Opened = IsUnfolded(game.Id);
        }
        Zones.Children.Add(new Column { Children = [MakeHeader(stock), games] });
        if (MakePurse(Choose(stock)) is { } purse)
        {
            purse.Padding = purse.Padding with { Bottom = BetweenGames };
            // The column holds the header and the games, so index 1 puts the purse between them.
            Zones.Children[^1].Children.Insert(1, purse);
        }
        if (games.Children is [FoldingPanel only])
            only.StayOpen();
    }

    /// <summary>The header, with the lowest prices.</summary>
    private Row MakeHeader(ShopStock stock) => new()
    {
        Height = HeaderHeight,
        Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BetweenGames),
        Gap = 16,
        Children =
        [
            new LocalizedText(Texts.Shop_EverythingForOneGame, TextStyle.Body, Palette.TextDiamond2) { Grow = 1 },
            new LocalizedText(Texts.Shop_From, TextStyle.Small, Palette.TextDiamond3),
            ShopPrices.MakeLowest([.. Choose(stock)]),
        ],
    };

    private FoldingPanel MakeGame(GameBundle game, bool canClose)
    {
        // Declared before it is made, because the closing action refers to the panel itself. It
        // reads the variable only when it runs, and by then the panel is set.
        FoldingPanel panel = null!;
        panel = new FoldingPanel(MakeBand(game), () => new GameContents(Shop, game, canClose ? () => panel.Opened = false : null));
        panel.Toggled += isOpen => Remember(game.Id, panel, isOpen);
        return panel;
    }

    /// <summary>
    /// The band needs exactly two teams with known data. Any other group, such as one without
    /// teams, gets a row with its name and lowest price.
    /// </summary>
    private static Element MakeBand(GameBundle game) =>
        game.Teams is [var home, var away] && TeamsDatas.GetTeamDataById(home) is { } homeTeam && TeamsDatas.GetTeamDataById(away) is { } awayTeam
            ? new GameBand(homeTeam.Look, awayTeam.Look)
            : new ListRow(TextData.Literal(game.Name)) { Height = ListRow.UsualHeight, Right = [ShopPrices.MakeLowest(game.Items)] };
}
