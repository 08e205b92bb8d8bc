/*
 * Builds the sheet of a single pack: its picture on a lit shelf, a heading, a second line and then
 * what can be drawn from it. Describe decides which parts appear, and its yields are the order
 * from top to bottom. A newcomer's pack takes a shorter path, with a promise in place of the team
 * names and no list of draws. The button for all odds leads to PackProbabilities.
 */
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Packs;
using Zarn.UI.Stadium;

namespace Zarn.Shop.Details;

/// <summary>The sheet of a pack, with its contents and prices. A pack that isn't sold separately has no price.</summary>
internal sealed class PackDetailsPanel : OfferDetailsPanel
{
    private const float PackWidth = 440, PackTop = 88, TeamsGap = 28, SecondLine = 50, AboveRarities = 116, AboveDraws = 60, DrawHeight = 112, AboveButton = 118, BelowDraws = 24;

    public PackDetailsPanel(ShopServices shop, ShopOffers item) : base(shop, item, Picture(item.Offer), [.. Describe(shop, item)])
    {
        LowestTop = BalanceHeader.BarHeight;
    }

    /// <summary>
    /// The last team is the home team, and its look colours the shelf; without teams, or with an
    /// unknown one, the shelf gets none. Its second argument is one below the pack's strength, so
    /// strength 3 gives 2, but a newcomer's pack gets 2 whatever its strength.
    /// </summary>
    private static LitShelf Picture(StoreOffer pack) => new(
        pack.Teams is [.., var home] ? TeamsDatas.GetTeamDataById(home)?.Look : null,
        pack.IsFTUEOffer ? 2 : pack.Strength - 1,
        new Pack(pack.GetLook(), PackWidth) { Place = Place.TopCentre(PackTop, PackWidth) });

    private static IEnumerable<Element> Describe(ShopServices shop, ShopOffers item)
    {
        StoreOffer pack = item.Offer;
        // A store product brings its own title, which is shown literally; other packs use their
        // localized name.
        yield return new SectionHeader(item.Product is { } product ? TextData.Literal(product.PrimaryStorePack.Title) : pack.GetPackName(), MakeCount(pack), TextStyle.Title);
        TextData second = pack.IsFTUEOffer ? GetPromise(pack) : pack.GetTeamsName();
        if (!second.IsNullOrEmpty)
            yield return new Row { Padding = new Insets(ListRow.SideMargin, TeamsGap, ListRow.SideMargin, 0), Children = [new LocalizedText(second, TextStyle.Body, Palette.TextDiamond2)] };
        else
            yield return new Element { Height = SecondLine };
        // A newcomer's pack gets its button here, because the next condition ends the description
        // for it. Without that exit it could get a second button further down.
        if (pack.IsFTUEOffer && pack.CardCount > 0)
            yield return MakeOddsButton(AboveButton);
        if (pack.BundleData.Probabilities is not { } odds || pack.IsFTUEOffer)
            yield break;
        // Draws take precedence over rarities. If a pack has both, the rarities are shown only in
        // PackProbabilities, which lists them just for packs with draws. The last case keeps the
        // switch complete when there is neither.
        yield return odds switch
        {
            { Draws.Count: > 0 } => new CountedRows(DrawHeight, odds.Draws.Select(draw => DrawRows.Make(draw, pack))) { Padding = new Insets(0, AboveDraws, 0, 0) },
            { Rarities: { } rarities } => new RarityOdds(rarities) { Padding = new Insets(ListRow.SideMargin, AboveRarities, ListRow.SideMargin, 0) },
            _ => new Element(),
        };
        // The weakest packs of a team, a position or a game show nothing more.
        if (pack.Strength > 1 || pack.HasTag(OfferTag.LeaguePack))
            yield return MakeOddsButton(odds.Draws.Count > 0 ? BelowDraws : AboveButton);

        // The gap depends on what is above: 24 under a list of draws, 118 otherwise.
        Row MakeOddsButton(float above) => new() { Padding = new Insets(ListRow.SideMargin, above, ListRow.SideMargin, 0), Children = [new AllOddsButton { Grow = 1, Press = () => new PackProbabilities(shop, pack).Open() }] };
    }

    /// <summary>The number of cards; null if the picture of the pack already shows it.</summary>
    private static LocalizedText? MakeCount(StoreOffer pack) =>
        pack.CardCount > 0 && pack.GetLook().CardsOnLarge is null ? new LocalizedText(Texts.Generic_Card_Count(pack.CardCount), TextStyle.Lead, Palette.TextDiamond2) : null;

    /// <summary>The text for the better cards in a newcomer's first pack, such as "Including 1 Premium QB".</summary>
    private static TextData GetPromise(StoreOffer pack)
    {
        // Without a first card there is nothing to promise, and the caller's IsNullOrEmpty check
        // decides on the spacer. The count covers the whole list, while rarity and position are
        // read from the first card.
        if (pack.BundleData.Probabilities is not { Cards: [{ } first, ..] cards })
            return default;
        // The two rarity types are matched by their text, ignoring case. Text that doesn't parse
        // counts as Common.
        CardRarity rarity = Enum.TryParse($"{first.RarityType}", ignoreCase: true, out CardRarity known) ? known : CardRarity.Common;
        TextData position = first.Position == CardPosition.None ? TextData.Empty : CardLocalizationHelper.GetShortPosition(first.Position);
        return Texts.Ftue_Including(cards.Count, CardLocalizationHelper.GetRarity(rarity), position);
    }
}
