namespace Zarn.Shop.Cards;

/// <summary>The tabs of the card screen.</summary>
public enum CardDetailNavigation
{
    Fantasy = 0,
    News = 1,
    Career = 2,
    Card = 3,
}
