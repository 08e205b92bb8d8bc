namespace Zarn.League.World.Goods;

/// <summary>
/// `content/store.json`: all items, offers and products, in names and plain numbers. Ids are made from the names, so an item that
/// players hold must keep its name.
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

/// <summary>By how many percent a rarity's cards raise points at their first level, and by how many more with each further level.</summary>
internal sealed record BoosterRule(int First, int More);

/// <param name="Most">How many copies a player can hold.</param>
/// <param name="Seconds">How long a copy lasts, in league time.</param>
internal sealed record ItemLine(string Name, string Type, string[] Tags, Guid? Id = null, int? Most = null, int? Seconds = null);

/// <summary>Modifiers of one level. There is an item for each kind of points.</summary>
/// <param name="Factor">2 doubles the points.</param>
internal sealed record ModifierLine(int Level, int Seconds, double Factor, int Cost);

/// <summary>Several packs for one game.</summary>
/// <param name="Revision">Must rise with every change of price or packs.</param>
internal sealed record BoxLine(string Name, int Place, Dictionary<string, int> Price, Dictionary<string, int> Packs, int Revision = 1);

/// <summary>An offer, open from the league's beginning. Items that it takes have negative numbers.</summary>
/// <param name="ForEachClub">Whether there is one such offer for each team, with cards of its athletes only.</param>
/// <param name="Once">The token that the offer gives as a mark that it has been taken; null when it can be taken again.</param>
/// <param name="Starts">The kind of first-time offer, as the client names it.</param>
/// <param name="Camp">The lesson of the training camp that the offer rewards, or one of the first steps after it.</param>
/// <param name="Text">Its name in all languages: an id of `content/texts/ids.txt`.</param>
/// <param name="Revision">Must rise with every change, so that no player gets something else than he has seen.</param>
internal sealed record OfferLine(
    string Name, string Type, string[] Tags, Dictionary<string, int> Items, Guid? Id = null, CardsLine[]? Cards = null,
    bool ForEachClub = false, string? Once = null, string? Starts = null, int? Camp = null, int? Place = null, string? Text = null, int Revision = 1);

/// <summary>A number of cards, each drawn from those with all of the tags.</summary>
/// <param name="Best">How many of the position's best athletes can be drawn, and those of the same tier with them: others may sit on
/// the bench and earn no points.</param>
internal sealed record CardsLine(int Count, string[] Tags, int? Best = null);

/// <summary>Something that is sold for play money, and the items it gives.</summary>
/// <param name="FormerPrice">Shown crossed out beside the price.</param>
/// <param name="Text">As for offers.</param>
internal sealed record ProductLine(
    string Id, string Title, decimal Price, string Type, string[] Tags, Dictionary<string, int> Items,
    decimal? FormerPrice = null, string? Once = null, int? Place = null, string? Text = null);

/// <summary>The experience that a level takes, and the reward for reaching it.</summary>
internal sealed record LevelLine(int Experience, Dictionary<string, int> Rewards);
