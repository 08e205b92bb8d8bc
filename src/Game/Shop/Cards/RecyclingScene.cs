using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop.Cards;

/// <summary>
/// The animation of recycling: cards crumble to dust, which hovers until the league has answered and then flies to the player's balance.
/// </summary>
internal sealed class RecyclingScene : Element
{
    private const float Begin = 0.2f, End = 1, OneCard = 0.5f, SkipAt = 24, PieceSize = 48, PieceGap = 0.05f;
    private const int Pieces = 6;

    private readonly CrumblingCard[] _cards;
    private readonly Blocker _shade = new(Palette.Shade);
    private readonly IconButton _skip;
    private readonly Tween _crumbling;

    private RecyclingScene(CrumblingCard[] cards)
    {
        _cards = cards;
        Place = Place.Fill();
        Behaviours = [new BackAction(Skip)];
        _skip = new IconButton(MaterialIconKind.SkipNext) { Place = Place.AtRight(SkipAt, SkipAt), Press = Skip };
        Children = [_shade, .. cards, _skip];
        OverlayHost.Current.Flights.Children.Add(this);
        _shade.FadeTo(1, Motions.Panel).From(0);
        TweenSequence crumbling = new();
        for (int i = 0; i < cards.Length; i++)
        {
            CrumblingCard card = cards[i];
            crumbling.Insert(Begin + i * (End - Begin - OneCard) / cards.Length, card.Animate(() => card.Crumbled, share => card.Crumbled = share, 1, new Pace(OneCard, Eases.Linear)));
        }
        _crumbling = crumbling.Call(End, static () => { });
    }

    /// <summary>Starts with cards that are on the screen, at their places.</summary>
    public static RecyclingScene Start(IEnumerable<Card> cards) =>
        new([.. cards.Where(static card => card.Face is not null).Select(static card => new CrumblingCard(card.Face!, card.CanvasArea))]);

    /// <summary>Ends when all cards are dust, or the player has skipped that.</summary>
    public async Task WaitForDust() => await _crumbling.End;

    /// <summary>Lets dust and coins fly to the player's balances. If a balance isn't visible, nothing flies there.</summary>
    public async Task FlyTo(Func<CurrencyType, Element?> balanceOf, bool withCoins)
    {
        TweenSequence flying = new TweenSequence().For(this);
        for (int i = 0; i < Pieces && _cards.Length > 0; i++)
        {
            Element from = _cards[i % _cards.Length].Heart;
            flying.Call(i * PieceGap, () => Throw(CurrencyType.DustCurrency, from, balanceOf));
            if (withCoins)
                flying.Call((i + 0.5f) * PieceGap, () => Throw(CurrencyType.MainCurrency, from, balanceOf));
        }
        flying.Call(Pieces * PieceGap + Motions.Flight.Seconds, static () => { });
        foreach (CrumblingCard card in _cards)
            card.Animate(() => card.Left, left => card.Left = left, 0, Motions.Flight);
        _shade.FadeTo(0, Motions.Flight);
        // There is nothing left to skip, and the balance that the dust flies to may lie below it.
        _skip.FadeTo(0, Motions.Quick).Then(_skip.Destroy);
        await flying.End;
    }

    private static void Throw(CurrencyType currency, Element from, Func<CurrencyType, Element?> balanceOf)
    {
        if (balanceOf(currency) is not { ActiveInTree: true } balance)
            return;
        CurrencyUiData look = CurrencyTypeMap.Currencies[currency];
        Flight.Throw(new Icon(look.TypeIcon, look.Color, PieceSize), from, balance).Then(() => OverlayHost.Current.PlaySfx(CurrencySounds.GetPieceSound(currency)));
    }

    private void Skip() => _crumbling.GoTo(_crumbling.FullDuration).Play();
}
