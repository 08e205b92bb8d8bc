using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.Startup;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>Where everything begins: events, cards, shop, community and news. So far there is nothing but the way out.</summary>
public sealed class MainMenu : UISingleton<MainMenu>
{
    public MainMenu()
    {
        Place = Place.Fill();
        Children =
        [
            new TopGlow(),
            new Wordmark(112) { Position = new(0, 96) },
            new LocalizedText(Texts.Menu_Events, TextStyle.Title) { Place = Place.Centre() },
            new Button(Texts.Account_Disconnect) { Place = Place.Bottom(48, 112, 40), Press = () => GameManager.Instance?.RequestLogout() },
        ];
    }
}
