using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Collection;

/// <summary>The player's cards, one entry for each copy, filtered and sorted as the player wants.</summary>
internal sealed class CollectionCards
{
    private IReadOnlyList<CardValue> _cards = [];
    private List<CardCollectionViewModel> _copies = [];

    /// <summary>The cards after filtering, in their order.</summary>
    public IReadOnlyList<CardCollectionViewModel> Shown { get; private set; } = [];

    /// <summary>The number of cards by rarity, with the other filters applied.</summary>
    public CardCounter Counter { get; } = new();

    /// <summary>Whether the player has no cards at all.</summary>
    public bool IsEmpty => _copies.Count == 0;

    /// <summary>The teams, positions and tiers to choose from: those of the player's cards, and always the chosen one.</summary>
    public IReadOnlyList<TeamId> Teams { get; private set; } = [];

    public IReadOnlyList<CardPosition> Positions { get; private set; } = [];

    public IReadOnlyList<int> Tiers { get; private set; } = [];

    /// <summary>The text for an empty list.</summary>
    public TextData Missing => GroupBy switch
    {
        _ when Counter.NbAllCards > 0 => Texts.Collection_Rarity_NoCard_Title,
        GroupBy.Team => Texts.Collection_Team_NoCard_Title,
        GroupBy.Position => Texts.Collection_Position_NoCard_Title,
        _ => Texts.Collection_Tiers_NoCard_Title,
    };

    public GroupBy GroupBy { get; set => Sort(ref field, value); }

    public OrderBy OrderBy { get; set => Sort(ref field, value); }

    /// <summary>Shows only this rarity; Undefined for all.</summary>
    public CardRarity Rarity { get; set => Narrow(ref field, value); } = CardRarity.Undefined;

    public TeamId Team { get; set => Narrow(ref field, value); }

    public CardPosition Position { get; set => Narrow(ref field, value); }

    public int Tier { get; set => Narrow(ref field, value); }

    /// <summary>
    /// Shows only names that contain this text, in any letter case. During a search the other filters don't apply; null for no search.
    /// </summary>
    public string? SearchText { get; set => Narrow(ref field, value); }

    /// <summary>Replaces the cards.</summary>
    public void Take(IEnumerable<CardValue> cards)
    {
        _cards = [.. cards];
        Teams = Choices(_cards.Select(static card => card.Team), Team);
        Positions = Choices(_cards.Select(static card => card.Position), Position);
        Tiers = Choices(_cards.Select(static card => card.Tier), Tier);
        // When the player has lost the last card, the filters are cleared, so that the next new card is visible.
        if (_cards.Count == 0)
            (GroupBy, Team, Position, Tier) = (GroupBy.CardRarity, TeamId.None, CardPosition.None, 0);
        Sort();
    }

    /// <summary>Copies the filters and the order of another collection.</summary>
    public void Follow(CollectionCards other) =>
        (GroupBy, OrderBy, Rarity, Team, Position, Tier) = (other.GroupBy, other.OrderBy, other.Rarity, other.Team, other.Position, other.Tier);

    private static IReadOnlyList<T> Choices<T>(IEnumerable<T> present, T chosen) =>
        [.. present.Append(chosen).Distinct().Where(static one => !EqualityComparer<T>.Default.Equals(one, default)).Order()];

    private void Sort<T>(ref T field, T value)
    {
        field = value;
        Sort();
    }

    private void Narrow<T>(ref T field, T value)
    {
        field = value;
        Narrow();
    }

    private void Sort()
    {
        _copies =
        [
            .. from card in _cards.GroupAndOrderCardList(GroupBy, OrderBy)
               from copy in Enumerable.Range(0, card.Quantity)
               select new CardCollectionViewModel(card, copy),
        ];
        ChooseFirst();
        Narrow();
    }

    private void Narrow()
    {
        List<CardCollectionViewModel> found = _copies.FindAll(SearchText is { } text ? copy => copy.CardValue.IsCalled(text) : copy => IsInGroup(copy.CardValue));
        Counter.ResetCardCount();
        foreach (CardCollectionViewModel copy in found)
            Counter.CardCount(copy.CardValue, includeDuplicates: false);
        Shown = SearchText is null && Rarity != CardRarity.Undefined ? found.FindAll(copy => copy.CardValue.CardType == Rarity) : found;
    }

    /// <summary>Chooses the first group when none is chosen, because these groups are shown one at a time.</summary>
    private void ChooseFirst()
    {
        if (GroupBy == GroupBy.Team && Team == TeamId.None)
            Team = FirstOf(Teams);
        if (GroupBy == GroupBy.Position && Position == CardPosition.None)
            Position = FirstOf(Positions);
        if (GroupBy == GroupBy.Tiers && Tier == 0)
            Tier = FirstOf(Tiers);
    }

    private static T? FirstOf<T>(IReadOnlyList<T> choices) => choices.Count > 0 ? choices[0] : default;

    private bool IsInGroup(CardValue card) => GroupBy switch
    {
        GroupBy.Team => card.Team == Team,
        GroupBy.Position => card.Position == Position,
        GroupBy.Tiers => card.Tier == Tier,
        _ => true,
    };
}

/// <summary>One copy of a card. Copies are alike, but can be chosen separately.</summary>
/// <param name="CardValue">The card.</param>
/// <param name="Index">The number of the copy, from 0.</param>
public sealed record CardCollectionViewModel(CardValue CardValue, int Index);
