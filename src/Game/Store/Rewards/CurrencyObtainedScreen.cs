using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.Store.Rewards;

/// <summary>Money on its way to the player.</summary>
public sealed class CurrencyObtainedScreen : Page
{
    public CurrencyObtainedScreen(ISecondaryStoreManager store, CurrencyReward reward)
    {
        Children =
        [
            new Art(new GoodDrawing(CurrencyTypeMap.GetGood(reward.CurrencyType)), 500) { Place = Place.TopCentre(730, 500) },
            new LocalizedText(TextData.Value(reward.Quantity), TextStyle.Hero) { Place = Place.Top(1400), Align = Align.Centre },
            new FootButtons(new Button(Texts.Button_Skip, ButtonKind.Primary, ButtonSize.Main) { Press = Close }),
        ];
    }
}
