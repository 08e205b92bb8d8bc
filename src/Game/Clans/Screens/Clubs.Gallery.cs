/*
 * Supplies still pictures of the club screens, from the community tab and the search to the form
 * and the own club's chest. An entry's factory prepares a ClubTown, passes it through
 * ClubScreenExamples.Services and returns the screen; Then, where given, works on that screen
 * afterwards. The state has to be in the town before the screen is built, which is why the helpers
 * return a town ready for use. Menu goes one step further and places the community panel in a
 * whole main menu with a header.
 */
using System.Numerics;
using Zarn.Community;
using Zarn.Events.Claims;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>Players' clubs: the way to one, the form, and the own club with its chest.</summary>
internal sealed class ClubPictures : IPictures
{
    /// <summary>
    /// Shared by the two pictures that set a wide Size, clubs-search-wide and clubs-main-full.
    /// </summary>
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Each read creates the entries anew, while the screens come into being only when their
    /// factories are invoked. What varies between the chest pictures is mainly the number given to
    /// Filled: 120, 700, 2400 or 9000 points. Only clubs-main also passes a claim, so it alone
    /// shows the page with one.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("clubs-tab-none", static () => Menu(new ClubTown())) { AlsoLight = true },
        new("clubs-tab-benefits", static () => Menu(new ClubTown())) { Then = static (_, menu) => menu.Find<ClubMenuPanel>()!.ToggleMenu(), AlsoLight = true },
        new("clubs-tab-menu", static () => Menu(new ClubTown())) { Then = static (_, menu) => OpenMenu(menu) },
        new("clubs-tab-member", static () => Menu(new ClubTown(ClubTown.Own))) { AlsoLight = true },
        new("clubs-tab-waiting", static () => Menu(Silent())),
        new("clubs-search", static () => new JoinClub(ClubScreenExamples.Services(Asking()))) { AlsoLight = true },
        new("clubs-search-wide", static () => new JoinClub(ClubScreenExamples.Services(new ClubTown()))) { Size = _wide },
        new("clubs-search-none", static () => new JoinClub(ClubScreenExamples.Services(new ClubTown()))) { Then = static (stage, page) => Search(stage, page, "Qq") },
        new("clubs-search-failed", static () => new JoinClub(ClubScreenExamples.Services(new ClubTown { Refusal = ClubTown.Refuse(Online.Errors.FeatureClanCode.SearchClans) }))),
        new("clubs-details", static () => Details(new ClubTown(), 0)) { AlsoLight = true },
        new("clubs-details-on-request", static () => Details(new ClubTown(), 1)),
        new("clubs-details-full", static () => Details(new ClubTown(), 2)),
        new("clubs-details-closed", static () => Details(new ClubTown(), 3)),
        new("clubs-details-asked", static () => Details(Asking(), 1)),
        new("clubs-details-invited", static () =>
        {
            ClubTown town = new();
            // The club that is invited from and the page's club are both entry 4 of
            // ClubTown.Others; changing one index alone would show a club without the invitation.
            town.Invite(ClubTown.Others[4]);
            return Details(town, 4);
        }),
        new("clubs-form", static () => new ClubConfiguration(ClubScreenExamples.Services(new ClubTown()))) { Then = static (_, page) => Type(page, "Night Shift", "Sunday night on the sofa.") },
        new("clubs-form-wrong", static () => new ClubConfiguration(ClubScreenExamples.Services(new ClubTown()))) { Then = static (_, page) => Type(page, "WWWWWWWWWWWWWWWWW", new string('W', 80)) },
        new("clubs-form-edit", static () => new ClubConfiguration(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)))) { AlsoLight = true },
        new("clubs-emblem-editor", static () => new ClubAvatarEditor(ClubTown.Own.GetPennant(), ClubTown.Own.Name)) { AlsoLight = true },
        new("clubs-main", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(Filled(2400), Claim()))) { AlsoLight = true },
        new("clubs-main-nothing-to-claim", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(Filled(120)))),
        new("clubs-main-full", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(Filled(9000)))) { Size = _wide },
        new("clubs-main-without-chest", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)))),
        new("clubs-main-menu", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(Wanted(Filled(700))))) { Then = static (_, page) => page.FindAll<IconButton>().Last(static button => button.Icon == Material.Icons.MaterialIconKind.Cog).Click(), AlsoLight = true },
        new("clubs-main-reward", static () => new ClubObjectivesManagement(ClubScreenExamples.Services(Filled(700)))) { Then = static (_, page) => page.FindAll<ClubObjectiveThreshold>().ElementAt(3).Click(), AlsoLight = true },
        new("clubs-pieces", static () => new Column
        {
            Place = Place.Fill(40),
            Gap = 40,
            Children =
            [
                new ClubListEntry(ClubTown.Others[4], 10, hasJoinRequest: true),
                new PlaceRow { Rank = 1, Title = TextData.Literal("Mara_Lindqvist"), Detail = Texts.Level_Level(31), Points = TextData.Literal("52.50"), Mark = new CaptainMark(3), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)) },
                new PlaceRow { Rank = 10, Title = TextData.Literal("Bjørn Halvorsen-Lindqvist"), Detail = Texts.Level_Level(31), Mark = new CaptainMark(), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)), IsTicked = true },
                new PlaceRow { Rank = 3, Title = TextData.Literal("Pixelpuma"), Detail = Texts.Level_Level(12), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)), HasLeft = true },
                new Row { Children = [new EmptyPennant()] },
            ],
        }) { Size = new(1080, 1100), AlsoLight = true },
    ];

    /// <summary>
    /// The source marks the claim as one from the group's battle pass. A new ClaimId is drawn on
    /// each call.
    /// </summary>
    private static PlayerClaim Claim() => new() { ClaimId = Guid.NewGuid(), Obj = new PlayerClaimObj { Source = ClaimSource.GroupBattlepass } };

    private static ClubTown Filled(float points)
    {
        // Takes a copy of the own club and dates it 800 days before the present server time, so
        // its age does not depend on the day of drawing and ClubTown.Own keeps its own date.
        ClubTown town = new(ClubTown.Own with { CreatedAt = TimeUtils.ServerTime().AddDays(-800) });
        // Must run before the town reaches a screen that is to show the chest;
        // clubs-main-without-chest uses a town for which this call was left out.
        town.Fill(points);
        return town;
    }

    private static ClubTown Wanted(ClubTown town)
    {
        // Adds a request from the ninth manager to the town passed in, which is then returned
        // itself and not as a copy. A shorter list of managers throws here.
        town.Ask(ClubTown.Managers[8].ProfileId);
        return town;
    }

    private static ClubTown Asking()
    {
        ClubTown town = new();
        // Observe takes the running task so that this method can return without waiting for it.
        // The club at 1 is also the one that clubs-details-asked shows.
        Background.Observe(town.SendJoinRequest(ClubTown.Others[1].Id));
        return town;
    }

    private static ClubTown Silent()
    {
        // An answer delayed by an hour leaves the page waiting for as long as the picture takes.
        // Forget follows once the delay is set.
        ClubTown town = new() { Latency = TimeSpan.FromHours(1) };
        town.Forget();
        return town;
    }

    /// <summary>
    /// Services and club come from different places: the town holds the player's state, while the
    /// club shown is taken from the static list by its index.
    /// </summary>
    private static ClubJoinClubDetails Details(ClubTown town, int club) => new(ClubScreenExamples.Services(town), ClubTown.Others[club]);

    private static void Type(Element form, string name, string description)
    {
        // The fields are told apart only by their order on the form, name before description. A
        // new text field placed ahead of them would receive the name.
        TextField[] fields = [.. form.FindAll<TextField>()];
        (fields[0].Text, fields[1].Text) = (name, description);
    }

    private static void Search(Stage stage, Element page, string name)
    {
        // Only the first text field on the page is filled, and the page must have one.
        page.Find<TextField>()!.Text = name;
        // Time on the stage moves by half a second, so that a search which starts or ends with
        // some delay has a chance to reach the page.
        stage.Step(TimeSpan.FromSeconds(0.5));
    }

    private static void OpenMenu(Element menu)
    {
        // Stored ahead of the toggle, because a value written afterwards would come too late for
        // what ToggleMenu does. It goes to local storage and not into the town, so it is not
        // undone by making a new town.
        Zarn.Storage.LiteLocalStorageManager.SaveInt("Club-Benefits", 1);
        menu.Find<ClubMenuPanel>()!.ToggleMenu();
    }

    private static MainMenu Menu(ClubTown town)
    {
        // The header has fixed example values and an empty purse; the avatar lookup is given a
        // function that returns null for whatever it is asked.
        CurrencyDisplay header = new(new Purse(), new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        // The delegate holds on to the town, so changes made to it before the panel is built are
        // seen by the panel.
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.Community] = () => new CommunityPanel(CommunityExamples.Services(ClubScreenExamples.Services(town))) } };
        // Selects the community tab, and needs its entry in Panels to be there already.
        menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }
}
