using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens.Registration;

/// <summary>Whether to list own cards, free agents, or both.</summary>
public enum CardSelectionView
{
    Collection = 0,
    FreeAgent = 1,

    /// <summary>Both.</summary>
    None = 2,
}

/// <summary>
/// The cards that may play in a line-up, filtered and sorted as the player wants. After a change of filters or order, call <see cref="Sort"/>.
/// </summary>
internal sealed class CardSelection(LineupSelector lineup, IContentManager content)
{
    private List<CardDetails> _all = [];
    private Dictionary<Guid, PlayerInfoProjection?> _projections = [];

    /// <summary>The cards after filtering, in their order.</summary>
    public IReadOnlyList<CardDetails> Shown { get; private set; } = [];

    public CardSelectionView View { get; set; } = CardSelectionView.None;

    /// <summary>Shows only this position; None for all.</summary>
    public CardPosition Position { get; set; }

    /// <summary>Shows only this rarity; Undefined for all.</summary>
    public CardRarity Rarity { get; set; } = CardRarity.Undefined;

    /// <summary>Shows only this team; None for all.</summary>
    public TeamId Team { get; set; }

    /// <summary>Shows only names that contain this text, in any letter case.</summary>
    public string SearchText { get; set; } = "";

    public OrderBy Order { get; set; } = OrderBy.ProjectedPts;

    /// <summary>Whether to group the cards by team. The order then applies within each team.</summary>
    public bool IsByTeam { get; set; }

    /// <summary>Replaces the cards to choose from.</summary>
    public void Take(IReadOnlyList<CardDetails> pool)
    {
        _all = [.. pool];
        TakeProjections();
    }

    /// <summary>Reads the athletes' expected points again, because new ones have come.</summary>
    public void TakeProjections()
    {
        _projections = _all.Select(static copy => copy.Card).DistinctBy(static card => card.ZarnId).ToDictionary(static card => card.ZarnId, card => content.GetProjection(lineup.Event, card));
        Sort();
    }

    /// <summary>The athlete's expected points; null when there are none.</summary>
    public PlayerInfoProjection? GetProjection(CardDetails copy) => _projections[copy.Card.ZarnId];

    /// <summary>Whether there are cards of a position. Other filters are ignored.</summary>
    public bool Has(CardPosition position) => _all.Exists(copy => copy.Card.Position == position && IsInView(copy));

    /// <summary>Whether the card at an index is the first of its team, so that it needs a heading.</summary>
    public bool IsFirstOfTeam(int index) => IsByTeam && (index == 0 || Shown[index].Card.Team != Shown[index - 1].Card.Team);

    /// <summary>The cards of all rarities that the other filters leave.</summary>
    public IEnumerable<CardDetails> OfAnyRarity => _all.Where(IsShownInAnyRarity);

    /// <summary>
    /// Sorts the cards. Those that can't be chosen now always come last, or last in their team, and behind them copies that play in other events.
    /// </summary>
    public void Sort()
    {
        _all = [.. Sorted(_all)];
        Narrow();
    }

    /// <summary>
    /// Sorts the cards after a press, but leaves those in sight above the pressed one, and that one itself, where they are: the next press may
    /// be meant for them.
    /// </summary>
    /// <param name="first">The index of the first card in sight.</param>
    /// <param name="pressed">The index of the pressed card.</param>
    public void SortAround(int first, int pressed)
    {
        int start = _all.IndexOf(Shown[Math.Min(first, pressed)]), end = _all.IndexOf(Shown[pressed]) + 1;
        _all = [.. Sorted(_all[..start]), .. _all[start..end], .. Sorted(_all[end..])];
        Narrow();
    }

    /// <summary>
    /// Finds the copy that a press changes: the last in the line-up leaves it, or the next one comes in. As copies are alike, it takes the place
    /// of the pressed one.
    /// </summary>
    public CardDetails PutInPlaceOf(CardDetails pressed)
    {
        bool isInUse = lineup.IsInUse(pressed);
        IEnumerable<CardDetails> alike = _all.Where(copy => copy.Card == pressed.Card && copy.IsInOtherLineup == pressed.IsInOtherLineup && lineup.IsInUse(copy) == isInUse);
        CardDetails changed = (isInUse ? alike.MaxBy(static copy => copy.Copy) : alike.MinBy(static copy => copy.Copy))!;
        (_all[_all.IndexOf(pressed)], _all[_all.IndexOf(changed)]) = (changed, pressed);
        Narrow();
        return changed;
    }

    private IEnumerable<CardDetails> Sorted(List<CardDetails> cards)
    {
        IOrderedEnumerable<CardDetails> available = cards.OrderBy(copy => IsByTeam ? TeamsDatas.GetTeamDataById(copy.Card.Team)?.TeamName : null, StringComparer.Ordinal)
            .ThenBy(static copy => copy.IsInOtherLineup).ThenByDescending(lineup.IsAvailable);
        return Order == OrderBy.Unordered ? available : InOrder(available);
    }

    private IEnumerable<CardDetails> InOrder(IOrderedEnumerable<CardDetails> available)
    {
        IOrderedEnumerable<CardDetails> ordered = Order switch
        {
            OrderBy.Alphabetically => available.ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase).ThenBy(static copy => copy.Salary),
            OrderBy.DescendingAlphabetically => available.ThenByDescending(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase).ThenBy(static copy => copy.Salary),
            OrderBy.SalaryAscending => available.ThenBy(static copy => copy.Salary).ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase),
            OrderBy.SalaryDescending => available.ThenByDescending(static copy => copy.Salary).ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase),
            _ => available.ThenByDescending(copy => GetProjection(copy)?.ProjectedPoint ?? float.MinValue).ThenByDescending(static copy => copy.Salary),
        };
        // Among cards of the same athlete, the one with the best booster comes first, and the free agent, who has none, last.
        return ordered.ThenBy(static copy => copy.Card.ZarnId).ThenByDescending(static copy => copy.Card.Ability?.Value).ThenBy(static copy => copy.Card.Id);
    }

    private void Narrow() => Shown = [.. OfAnyRarity.Where(copy => Rarity == CardRarity.Undefined || copy.Card.CardType == Rarity)];

    private bool IsShownInAnyRarity(CardDetails copy) => IsInView(copy)
        && (Position == CardPosition.None || copy.Card.Position == Position)
        && (Team == TeamId.None || copy.Card.Team == Team)
        && copy.Card.IsCalled(SearchText);

    private bool IsInView(CardDetails copy) => View == CardSelectionView.None || View == CardSelectionView.FreeAgent == (copy.Card.CardType == CardRarity.FreeAgent);
}
