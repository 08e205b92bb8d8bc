namespace Zarn.Store.Currencies;

/// <summary>The player's currencies. Their names are older than their looks: coins are the main currency, diamonds the hard one.</summary>
public enum CurrencyType
{
    HardCurrency = 0,
    MainCurrency = 1,
    DustCurrency = 2,
    AdrenalineCurrency = 3,
    CollectionCardSlot = 4,
}
