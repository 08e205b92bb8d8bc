namespace Zarn.Store;

/// <summary>Cards made from the catalog. Does nothing so far.</summary>
internal sealed class CardManager : ICardManager;
