namespace Zarn.League.World.Goods;

/// <summary>
/// `content/store.json`: everything there is to hold and to trade, in names and plain numbers. Names become ids, so a thing
/// that players hold must keep its name.
/// </summary>
internal sealed record StoreFile(
    Dictionary<string, BoosterRule> Boosters,
    ItemLine[] Items,
    ModifierLine[] Modifiers,
    PackOdds Odds,
    PackGrade[] Packs,
    BoxLine[] Boxes,
    OfferLine[] Offers,
    ProductLine[] Products,
    LevelLine[] Levels);

/// <summary>How many percent cards of a rarity add at their first level, and how many more with each other.</summary>
internal sealed record BoosterRule(int First, int More);

/// <param name="Most">How many of it somebody can hold.</param>
/// <param name="Seconds">How long a copy lives, in league time.</param>
internal sealed record ItemLine(string Name, string Type, string[] Tags, Guid? Id = null, int? Most = null, int? Seconds = null);

/// <summary>Modifiers that are held as items, one of each kind of points.</summary>
/// <param name="Factor">2 doubles the points.</param>
internal sealed record ModifierLine(int Level, int Seconds, double Factor, int Cost);

/// <summary>Several packs for one game.</summary>
/// <param name="Revision">One more with every change of price or packs.</param>
internal sealed record BoxLine(string Name, int Place, Dictionary<string, int> Price, Dictionary<string, int> Packs, int Revision = 1);

/// <summary>Something to take, once the league is open. Items that are paid have negative numbers.</summary>
/// <param name="ForEachClub">One such offer for each team, with cards of its athletes alone.</param>
/// <param name="Once">The token that is given along and shows that the offer was taken.</param>
/// <param name="Starts">The kind of first-time offer.</param>
/// <param name="Camp">Which lesson of the training camp it rewards, or which of the first steps after it.</param>
/// <param name="Text">Its name in all languages: an id of `content/texts/ids.txt`.</param>
/// <param name="Revision">One more with every change, so that nobody gets something else than they have seen.</param>
internal sealed record OfferLine(
    string Name, string Type, string[] Tags, Dictionary<string, int> Items, Guid? Id = null, CardsLine[]? Cards = null,
    bool ForEachClub = false, string? Once = null, string? Starts = null, int? Camp = null, int? Place = null, string? Text = null, int Revision = 1);

/// <summary>So many cards, each any that carries the tags.</summary>
/// <param name="Best">Only so many of the position, the best ones, and whoever is as good: who watches from the bench earns no points.</param>
internal sealed record CardsLine(int Count, string[] Tags, int? Best = null);

/// <summary>Something for play money, with what it gives.</summary>
/// <param name="FormerPrice">Shown crossed out beside the price.</param>
/// <param name="Text">As for offers.</param>
internal sealed record ProductLine(
    string Id, string Title, decimal Price, string Type, string[] Tags, Dictionary<string, int> Items,
    decimal? FormerPrice = null, string? Once = null, int? Place = null, string? Text = null);

/// <summary>The experience that a level spans and what reaching it gives.</summary>
internal sealed record LevelLine(int Experience, Dictionary<string, int> Rewards);
