/*
 * Puts the line-up's screen together around one Sideline, which the tabs, the bar and the swap
 * sheet share, so that they all show the same state. The bar owns the tabs, and the strip makes
 * the field or the bench from the chosen one. Follow calls Show to refresh the adrenaline figures
 * here, while the bar and the bench follow the Sideline themselves.
 */
using Zarn.Events;
using Zarn.GameCenter.Points;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Lineup;

/// <summary>The player's athletes in the watched event, with swaps, modifiers and the coach booster.</summary>
internal sealed class LineupPanel : Element
{
    private const float ListAt = 52, ListOfSeveralAt = 60, BudgetHeight = 40, BudgetGap = 20, BalanceMargin = 20;

    private readonly WatchedEvent _watched;
    private readonly Sideline _sideline;
    private readonly OutOf _budget = new(style: TextStyle.Number);
    private readonly Balance _adrenaline;

    /// <summary>Fills the space below the player's score.</summary>
    public LineupPanel(WatchedEvent watched)
    {
        (_watched, _sideline) = (watched, new Sideline(watched));
        _adrenaline = new Balance(CurrencyTypeMap.Currencies[CurrencyType.AdrenalineCurrency]) { Press = _sideline.BuyAdrenaline };
        // Set after construction because it needs the balance's own height. The middle of its
        // right edge hangs 20 from the right and 40 / 2 = 20 down, level with the middle of the
        // budget row.
        _adrenaline.Place = new Place(new(1, 0), new(1, 0), new(1, 0.5f), new(-BalanceMargin, BudgetHeight / 2), new(Place.Auto, _adrenaline.Height));
        LineupBar bar = new(_sideline, OpenSwaps);
        float listAt = watched.Event.IsMultiGameEvent() ? ListOfSeveralAt : ListAt;
        // The light is as wide as the screen, unlike the list.
        CoachLight light = new() { Place = Place.Fill(0, listAt, 0, LineupBar.BarHeight) };
        // The light comes after the list so that it is drawn over the rows.
        Children =
        [
            new Element
            {
                Place = Place.FillCentre(Stage.UsualCanvas.X),
                Children =
                [
                    new PanelStrip(bar.Tabs, tab => tab == 0 ? new PlayingAthletes(_sideline, OpenPoints, light) : new BenchedAthletes(_sideline, OpenPoints))
                    {
                        // The same top and foot as the light's, so that the band enters and leaves
                        // at the edges of the list.
                        Place = Place.Fill(0, listAt, 0, LineupBar.BarHeight),
                        Mask = Mask.Rectangle,
                    },
                    new Row
                    {
                        Place = Place.Top(height: BudgetHeight, margin: ListRow.SideMargin),
                        Gap = BudgetGap,
                        Children = [new LocalizedText(Texts.Modifiers_Title, TextStyle.Small, Palette.TextDiamond3), _budget],
                    },
                    _adrenaline,
                ],
            },
            light,
            bar,
        ];
        Follow(_sideline, _ => Show());
    }

    private void Show()
    {
        (_budget.Count, _budget.Total) = (_sideline.AdrenalineAllowed, _sideline.Event.Constraint.ModifiersCap);
        // Dims the count once nothing more may be spent on modifiers, whatever the player's own
        // balance is.
        _budget.Color = _sideline.AdrenalineAllowed > 0 ? Palette.TextDiamond1 : Palette.TextDiamond5;
        _adrenaline.Amount = _sideline.Adrenaline;
    }

    private void OpenSwaps() => new SwapSheet(_sideline, _watched.Services.Events.Events).Open(this);

    /// <summary>
    /// Game and score are read at the press, so the page opens with the values of that moment.
    /// </summary>
    private void OpenPoints(LineupPlayer athlete) => Pages.Open(new AthletePointsPage(_watched.Now, athlete, _watched.Score, _watched.Services.Events));
}
