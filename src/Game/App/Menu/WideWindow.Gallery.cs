using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.Gallery;
using Zarn.SceneLoading;
using Zarn.SportsData;
using Zarn.Store.Currencies;
using Zarn.UI.Avatars;
using Zarn.UI.Football;
using Zarn.UI.Lineups;

namespace Zarn.App.Menu;

/// <summary>Two screens side by side before the stadium, with all that may lie over them.</summary>
internal sealed class WideWindowPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        Wide("wide-menu", static _ => { }),
        Wide("wide-event", static hand => hand.Press(hand.Stage.Root.Find<EventPanel>()!)),
    ];

    private static Picture Wide(string name, Action<Hand> then) => new(name, static () => HomePictures.InScene(Menu))
    {
        Size = Picture.WideWindow,
        AlsoLight = true,
        Then = (stage, _) =>
        {
            Hand hand = new(stage, () => stage.Step(TimeSpan.FromSeconds(0.02)));
            hand.Wait(1);
            then(hand);
            hand.Wait(1);
        },
    };

    private static MainMenu Menu()
    {
        EventWeekend weekend = new();
        weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Add("Thursday Night", 2.2433, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        weekend.Add("Sunday Late", 69.8, EventStatus.Upcoming, (TeamId.DEN, TeamId.LAR));
        CurrencyDisplay header = new(weekend.Purse) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, _ => null), 88) };
        return new MainMenu(header, new Dictionary<MainMenuSubMenus, Func<Element>> { [MainMenuSubMenus.Events] = () => new EventsMenu(weekend.Services) });
    }
}
