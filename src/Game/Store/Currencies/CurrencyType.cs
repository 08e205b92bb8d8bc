namespace Zarn.Store.Currencies;

/// <summary>What players pay with. The names are older than the things: coins are the main currency, diamonds the hard one.</summary>
public enum CurrencyType
{
    HardCurrency = 0,
    MainCurrency = 1,
    DustCurrency = 2,
    AdrenalineCurrency = 3,
    CollectionCardSlot = 4,
}
