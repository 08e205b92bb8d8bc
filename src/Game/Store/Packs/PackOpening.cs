using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Packs;
using Zarn.UI.Sounds;

namespace Zarn.Store.Packs;

/// <summary>Opens a pack: the cards appear one by one, the rarest last, and then lie side by side.</summary>
public sealed class PackOpening : RewardPage
{
    private readonly PackServices _services;
    private readonly PackOpeningContext _context;
    private readonly CardValue[] _cards;

    /// <param name="services">What the page needs of the rest of the game.</param>
    /// <param name="cards">The cards in the pack, with their numbers of copies.</param>
    /// <param name="pack">The pack, if it is known.</param>
    /// <param name="context">Why the pack is opened.</param>
    /// <param name="isNext">Whether the player has just opened another pack.</param>
    public PackOpening(PackServices services, IReadOnlyList<CardValue> cards, StoreOffer? pack = null, PackOpeningContext context = PackOpeningContext.Shop, bool isNext = false)
    {
        (_services, _context) = (services, context);
        _cards = [.. cards.OrderBy(static card => card.CardType).SelectMany(static card => Enumerable.Repeat(card, card.Quantity))];
        Add(SceneMusic.Pack());
        if (_cards.Length == 0)
        {
            ShowOverview();
            return;
        }
        PackLook look = pack?.GetLook(_cards.Length) ?? PackLook.Classic(new LeagueBand(), _cards.Length);
        TextData name = look.Foil == Foil.Starter ? Texts.Starter_Pack : pack?.GetPackName() ?? Texts.Pack_NewCards(_cards.Length);
        Children = [new Unpacking(look, name, [.. _cards.Select(static card => card.GetFace())], ShowOverview) { IsOneOfMany = isNext || services.Rewards.HasAnotherPackReward }];
    }

    /// <summary>Inserts the overview below the parts that are still moving out.</summary>
    private void ShowOverview()
    {
        _services.Rewards.MarkPackAsSeen();
        Children.Insert(0, new PackOverview(_services, _cards, _context, Close));
    }
}
