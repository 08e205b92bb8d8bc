/*
 * Builds the main menu in four variants to picture the athletes beside it. Each entry passes
 * through Wide, which wraps Menu in a factory; that makes a new EventWeekend, lets the entry's
 * delegate alter it, and only then builds the menu on it, so no variant's changes reach another.
 */
using System.Numerics;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.Gallery;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.App.Menu;

/// <summary>Pictures of who stands beside the menu: nobody's athletes, those of the first pack, and those of a line-up.</summary>
internal sealed class BestAthletesPictures : IPictures
{
    private static readonly Vector2 _fourToThree = new(2560, 1920);

    public IEnumerable<Picture> All =>
    [
        Wide("wide-own-nobody", static weekend => weekend.Purse.Give(Array.Empty<CardValue>())),
        Wide("wide-own-team", static weekend => weekend.Purse.Give(EventWeekend.Cards.Where(static card => card.Team == TeamId.GB))),
        Wide("wide-own-lineup", Register) with { AlsoLight = true },
        Wide("wide-own-4-3", Register) with { Size = _fourToThree },
    ];

    private static Picture Wide(string name, Action<EventWeekend> change) => new(name, () => HomePictures.InScene(() => Menu(change)))
    {
        Size = Picture.WideWindow,
        Then = static (stage, _) => stage.Step(TimeSpan.FromSeconds(1)),
    };

    /// <summary>
    /// Works on the event that this very call adds: [0] picks it from what Add returns.
    /// BestAthletes considers only events with a line-up.
    /// </summary>
    private static void Register(EventWeekend weekend) => EventWeekend.Register(weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0], 10, 12, 13, 1, 11);

    private static MainMenu Menu(Action<EventWeekend> change)
    {
        EventWeekend weekend = new();
        weekend.Add("Thursday Night", 2.2433, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        change(weekend);
        MainMenu menu = new(new CurrencyDisplay(weekend.Purse, new Signposts())) { Panels = { [MainMenuSubMenus.Events] = () => new EventsMenu(weekend.Services) } };
        // The purse serves as the card store here, so what the delegate gave it decides which
        // athletes can be chosen.
        menu.Add(new BestAthletes(weekend.Contests, weekend.Purse));
        return menu;
    }
}
