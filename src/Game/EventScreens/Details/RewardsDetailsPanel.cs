/*
 * Shows prizes as rows of a sheet, each with a picture, a name and an amount. The constructor
 * sorts the prizes with OrderOf and builds every row before the sheet exists, so a prize without a
 * known picture stops it from opening. Only rows for packs can be pressed, and they hand their
 * offer to the caller's action.
 */
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;

namespace Zarn.EventScreens.Details;

/// <summary>Lists all rewards for a range of places, with names and exact amounts.</summary>
internal sealed class RewardsDetailsPanel : Sheet
{
    private const float PictureSize = 96, IconSize = 56, BadgeHeight = 72, PackWidth = 60;

    /// <param name="places">The text for the places.</param>
    /// <param name="prizes">Their rewards.</param>
    /// <param name="packPressed">Opens the contents of a pack.</param>
    public RewardsDetailsPanel(TextData places, IEnumerable<Prize> prizes, Action<StoreOffer> packPressed)
        : base(places, new Column { Children = [.. prizes.OrderBy(OrderOf).Select(prize => MakeRow(prize, packPressed))] }) { }

    /// <summary>
    /// Currencies come first, by their priority. All other prizes share the highest number and so
    /// follow in the order in which they were given, because OrderBy is stable.
    /// </summary>
    private static int OrderOf(Prize prize) => prize is CurrencyPrize money ? CurrencyTypeMap.Currencies[money.Currency].OrderingPriority : int.MaxValue;

    private static ListRow MakeRow(Prize prize, Action<StoreOffer> packPressed)
    {
        PackPrize? packs = prize as PackPrize;
        // A new kind of prize needs its own case here. The "is var" test always matches and only
        // names the looked-up currency.
        Element picture = prize switch
        {
            CurrencyPrize money when CurrencyTypeMap.Currencies[money.Currency] is var currency => new Icon(currency.TypeIcon, currency.Color, IconSize),
            CardPrize cards => new RarityBadge(CardRarityTypeMap.Rarities[cards.Rarity].Kind, BadgeHeight),
            PackPrize { Pack: var pack } => new Pack(pack.GetLook(), PackWidth),
            _ => throw new NotSupportedException($"Nobody knows what a {prize.GetType().Name} looks like."),
        };
        return new ListRow(prize.Name, packs?.Pack.GetTeamsName() ?? default)
        {
            Picture = new Row { Width = PictureSize, Height = PictureSize, Along = Align.Centre, Children = [picture] },
            Right = [new LocalizedText(NumberLocalizationHelper.FormatNumber(prize.Quantity), TextStyle.Head)],
            LeadsOn = packs is not null,
            Press = packs is null ? null : () => packPressed(packs.Pack),
            HasLine = true,
        };
    }
}
