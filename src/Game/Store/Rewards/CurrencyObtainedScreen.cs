using System.Numerics;
using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Store.Currencies;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Store.Rewards;

/// <summary>Shows how gained money flies to the player's balance. It closes by itself or when the player presses.</summary>
public sealed class CurrencyObtainedScreen : RewardPage
{
    private const float BalanceTop = 192, BalanceIcon = 96, ThingTop = 730, ThingSize = 500, AmountTop = 1400, AmountSize = 360, SkipMargin = 24, SkipTop = 32;
    private const float CountFrom = 0.4f, CountFor = 2, Length = 2.9f, Smaller = 0.96f;
    private const int MostPieces = 10;

    private readonly ISecondaryStoreManager _store;
    private readonly CurrencyReward _reward;
    private readonly RewardStage _stage;
    private readonly Icon _icon;
    private readonly Art _thing;
    private readonly LocalizedText _has = new(TextStyle.Hero), _gains;
    private Tween? _counting;

    /// <param name="store">Has the balance, the reward included.</param>
    /// <param name="reward">The money that was gained.</param>
    /// <param name="isSameGiver">Whether the scene before has already shown the club that gave it.</param>
    public CurrencyObtainedScreen(ISecondaryStoreManager store, CurrencyReward reward, bool isSameGiver = false)
    {
        (_store, _reward) = (store, reward);
        CurrencyUiData currency = CurrencyTypeMap.Currencies[reward.CurrencyType];
        _icon = new Icon(currency.TypeIcon, currency.Color, BalanceIcon);
        _thing = new Art(new GoodDrawing(CurrencyTypeMap.GetGood(reward.CurrencyType)), ThingSize) { Place = Place.TopCentre(ThingTop + ThingSize / 2, ThingSize, ThingSize) with { Pivot = new(0.5f) } };
        _gains = new LocalizedText(TextStyle.Hero with { Size = AmountSize }, currency.Color) { Place = Place.Top(AmountTop, margin: 40), Align = Align.Centre, SmallestScale = 0.3f };
        _stage = new RewardStage(currency.Color);
        Element[] shown =
        [
            .. reward.Giver is { } giver ? [new GivingClub(giver, comes: !isSameGiver)] : (Element[])[],
            new Row { Place = Place.Top(BalanceTop, TextStyle.Hero.CapitalHeight, margin: 40), Gap = 40, Along = Align.Centre, Children = [_icon, _has] },
            _thing,
            _gains,
            new PieceStream(currency, Math.Min(reward.Quantity, MostPieces), () => this.PlaySfx(CurrencySounds.GetPieceSound(reward.CurrencyType))) { StartsAfter = CountFrom, Way = FindWay },
            new PressToEnd(Close),
            new SceneMiddle { Children = [new IconButton(MaterialIconKind.SkipNext, IconButtonGround.OverPicture) { Place = Place.AtRight(SkipMargin, SkipTop), Press = Close }] },
        ];
        foreach (Element one in shown)
            _stage.Children.Add(one);
        Children = [_stage];
        Add(SceneMusic.Reward());
        // If several rewards were taken at once, the answers may arrive in any order, so the balance can still change.
        Follow(store.PlayerCurrencies, _ => ShowBalance());
        Arrived = 0;
    }

    /// <summary>The club whose chest has given it.</summary>
    internal ChestGiver? Giver => _reward.Giver;

    /// <summary>The share of the reward that has reached the balance, from 0 to 1.</summary>
    private float Arrived
    {
        get;
        set
        {
            field = value;
            int arrived = ShowBalance();
            // At the end the text disappears, so it never counts down to "+0".
            if (arrived < _reward.Quantity)
                _gains.Count(TextData.Markup("+[AMOUNT]").With("[AMOUNT]", NumberLocalizationHelper.FormatNumber(_reward.Quantity - arrived)));
            _stage.Lamps.Fill = value;
        }
    }

    /// <returns>How much of the reward the shown balance includes.</returns>
    private int ShowBalance()
    {
        int arrived = (int)MathF.Round(Arrived * _reward.Quantity), balance = Math.Max(_reward.Quantity, _store.PlayerCurrencies.Value[_reward.CurrencyType]);
        _has.Count(NumberLocalizationHelper.FormatNumber(balance - _reward.Quantity + arrived));
        return arrived;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        this.PlaySfx(CurrencySounds.GetHeapSound(_reward.CurrencyType, _reward.Quantity));
        _thing.FadeTo(1, Motions.Panel).From(0);
        _thing.ScaleTo(1, Motions.Panel).From(new Vector2(Smaller));
        _counting = new TweenSequence().For(this)
            .Call(CountFrom, () => this.PlaySfx(Sfx.Count))
            .Insert(CountFrom, this.Animate(() => Arrived, value => Arrived = value, 1, new Pace(CountFor, Eases.InOutSine)))
            .Call(CountFrom + CountFor, LightBalance)
            .Call(Length, Close);
    }

    /// <summary>Stops the numbers where they are if the player leaves early.</summary>
    protected override Task<bool> MayClose()
    {
        _counting?.Kill();
        this.StopSfx(Sfx.Count);
        return base.MayClose();
    }

    private void LightBalance()
    {
        this.StopSfx(Sfx.Count);
        _gains.FadeTo(0, Motions.Quick);
        _has.Color = Palette.Light;
        _has.Parent!.LightUp();
    }

    private (Vector2 From, Vector2 To) FindWay() => (_thing.AreaIn(_stage).Centre, _icon.AreaIn(_stage).Centre);
}
