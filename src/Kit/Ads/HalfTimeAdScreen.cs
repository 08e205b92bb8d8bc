using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Overlays;

namespace Zarn.Ads;

/// <summary>Offers adrenaline for an advertisement at half-time. The advertisement starts by itself unless the player declines.</summary>
public sealed class HalfTimeAdScreen : Sheet
{
    private const float BottleSize = 192;

    private readonly string _game;

    /// <param name="game">The game's id.</param>
    /// <param name="ads">Shows the advertisement.</param>
    public HalfTimeAdScreen(string game, IAdsManager ads) : this(game, ads, new Button(Texts.Ads_Watch, ButtonKind.Primary))
    {
    }

    /// <summary>The countdown pauses while the button can't be reached, so that nothing starts over what the player is doing.</summary>
    private HalfTimeAdScreen(string game, IAdsManager ads, Button watch) :
        this(game, ads, new CountDownToAction(static left => Texts.Ads_StartsIn(left)) { Waits = () => !Stage.Current.Input.Reaches(watch) }, watch)
    {
    }

    private HalfTimeAdScreen(string game, IAdsManager ads, CountDownToAction countDown, Button watch) : base(Texts.Ads_HalfTime_Title, MakeContent(ads, countDown))
    {
        _game = game;
        AdsButtonDecorator decorator = watch.Add(new AdsButtonDecorator(ads, AdPlacement.HalfTime));
        decorator.AdShown += OnAdShown;
        // After the first start, a player who closes the advertisement early decides whether to start it again.
        watch.Pressed += () => countDown.Active = false;
        Closed += countDown.StopCountDown;
        countDown.OnCountDownFinished += watch.Click;
        Foot = new Column { Gap = 16, Children = [watch, new Button(Texts.Button_NotNow) { Press = Close }] };
        countDown.Active = ads.Config.HalftimeCountDownInSeconds > 0;
        countDown.SetCountDown(ads.Config.HalftimeCountDownInSeconds);
    }

    private static Column MakeContent(IAdsManager ads, CountDownToAction countDown) => new()
    {
        Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, 24),
        Gap = 48,
        Across = Align.Centre,
        Children =
        [
            new Art(new GoodDrawing(Good.Adrenaline), BottleSize),
            new LocalizedText(Texts.Ads_HalfTime_Description(ads.GetAdAvailability(AdPlacement.HalfTime).Value.RewardQuantity), TextStyle.Body) { Align = Align.Centre, MaxLines = Label.AnyNumber },
            countDown,
        ],
    };

    /// <summary>Remembers the game, as half-time offers one advertisement only.</summary>
    private void OnAdShown()
    {
        SeenAds.SetHalfTimeEventAdViewed(_game);
        Close();
    }
}
