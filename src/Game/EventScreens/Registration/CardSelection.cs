using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens.Registration;

/// <summary>Whose cards are listed.</summary>
public enum CardSelectionView
{
    Collection = 0,
    FreeAgent = 1,

    /// <summary>All of them.</summary>
    None = 2,
}

/// <summary>Who may play in an event, narrowed and ordered as the player wants to see it.</summary>
internal sealed class CardSelection(ZarnEvent zarnEvent, IContentManager content)
{
    private List<CardDetails> _all = [];
    private Dictionary<Guid, PlayerInfoProjection?> _projections = [];

    /// <summary>The rows of the list.</summary>
    public IReadOnlyList<CardDetails> Shown { get; private set; } = [];

    public CardSelectionView View { get; set => Change(ref field, value); } = CardSelectionView.None;

    /// <summary>None for all positions.</summary>
    public CardPosition Position { get; set => Change(ref field, value); }

    /// <summary>Undefined for all rarities.</summary>
    public CardRarity Rarity { get; set => Change(ref field, value); } = CardRarity.Undefined;

    /// <summary>None for all teams.</summary>
    public TeamId Team { get; set => Change(ref field, value); }

    /// <summary>A part of the name, in any letter case.</summary>
    public string SearchText { get; set => Change(ref field, value); } = "";

    public OrderBy Order
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    } = OrderBy.ProjectedPts;

    /// <summary>Whether the athletes of a team stand together, each team in that order.</summary>
    public bool IsByTeam
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    /// <summary>Chooses among these from now on.</summary>
    public void Take(IReadOnlyList<CardDetails> pool)
    {
        _all = [.. pool];
        TakeProjections();
    }

    /// <summary>More is known of what is expected of the athletes.</summary>
    public void TakeProjections()
    {
        _projections = _all.Select(static copy => copy.Card).DistinctBy(static card => card.ZarnId).ToDictionary(static card => card.ZarnId, card => content.GetProjection(zarnEvent, card));
        Sort();
    }

    /// <summary>What is expected of the athlete; absent when nobody expects anything.</summary>
    public PlayerInfoProjection? GetProjection(CardDetails copy) => _projections[copy.Card.ZarnId];

    /// <summary>Whether there is anybody of a position, whatever else narrows the list.</summary>
    public bool Has(CardPosition position) => _all.Exists(copy => copy.Card.Position == position && IsInView(copy));

    /// <summary>Whether the first of a team stands at a place of the list.</summary>
    public bool IsFirstOfTeam(int index) => IsByTeam && (index == 0 || Shown[index].Card.Team != Shown[index - 1].Card.Team);

    /// <summary>How many of the cards that would be shown are of a rarity.</summary>
    public int Count(CardRarity rarity) => _all.Count(copy => copy.Card.CardType == rarity && IsShown(copy, withRarity: false));

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Narrow();
    }

    /// <summary>What can't be had stands at the end, or at that of its team, whatever the order.</summary>
    private void Sort()
    {
        IOrderedEnumerable<CardDetails> available = _all.OrderBy(copy => IsByTeam ? TeamsDatas.GetTeamDataById(copy.Card.Team)?.TeamName : null, StringComparer.Ordinal)
            .ThenBy(static copy => copy.IsInOtherLineup);
        IOrderedEnumerable<CardDetails> ordered = Order switch
        {
            OrderBy.Alphabetically => available.ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase).ThenBy(static copy => copy.Salary),
            OrderBy.DescendingAlphabetically => available.ThenByDescending(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase).ThenBy(static copy => copy.Salary),
            OrderBy.SalaryAscending => available.ThenBy(static copy => copy.Salary).ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase),
            OrderBy.SalaryDescending => available.ThenByDescending(static copy => copy.Salary).ThenBy(static copy => copy.Card.Name, StringComparer.OrdinalIgnoreCase),
            _ => available.ThenByDescending(copy => GetProjection(copy)?.ProjectedPoint ?? float.MinValue).ThenByDescending(static copy => copy.Salary),
        };
        // Of the same athlete the card that helps most stands first, and whoever is lent without one last.
        _all = [.. ordered.ThenBy(static copy => copy.Card.ZarnId).ThenByDescending(static copy => copy.Card.Ability?.Value).ThenBy(static copy => copy.Card.Id).ThenBy(static copy => copy.Copy)];
        Narrow();
    }

    private void Narrow() => Shown = [.. _all.Where(copy => IsShown(copy, withRarity: true))];

    private bool IsShown(CardDetails copy, bool withRarity)
    {
        CardValue card = copy.Card;
        return IsInView(copy)
            && (Position == CardPosition.None || card.Position == Position)
            && (!withRarity || Rarity == CardRarity.Undefined || card.CardType == Rarity)
            && (Team == TeamId.None || card.Team == Team)
            && card.IsCalled(SearchText);
    }

    private bool IsInView(CardDetails copy) => View == CardSelectionView.None || View == CardSelectionView.FreeAgent == (copy.Card.CardType == CardRarity.FreeAgent);
}
