namespace Zarn.Store.Currencies;

/// <summary>The sizes in which a heap of money is drawn, from the smallest on.</summary>
public enum PackStrengthLevel
{
    Pack1 = 0,
    Pack2 = 1,
    Pack3 = 2,
    Pack4 = 3,
    Pack5 = 4,
    Pack6 = 5,
}
