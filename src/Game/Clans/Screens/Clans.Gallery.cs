/*
 * Lists the still pictures and the moving strip that show the club screens in set states. Each
 * entry pairs a name with a factory, which builds a town, wraps it in services through
 * ClanScreenExamples.Services and hands them to a screen. An optional Then acts on the finished
 * page by clicking, typing or letting time pass. The helpers after the lists bring a town into the
 * wanted state before its screen is made. Towns are made anew inside the factories, so a picture
 * does not inherit what another one did to its town.
 */
using System.Numerics;
using Zarn.Clans.Chests;
using Zarn.Community;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>Pictures of clubs: finding one, the form, and the own club with its chest.</summary>
internal sealed class ClanPictures : IPictures
{
    /// <summary>
    /// Goes with clubs-search-wide and clubs-main-full; an entry that sets no Size keeps the
    /// default of Picture.
    /// </summary>
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Reading this builds a new list, but a factory runs only when it is invoked. The lambdas are
    /// static and capture nothing, so a picture takes its data from the helpers or from static
    /// examples. The indexes reach 4 in ClanTown.Others and 8 in ClanTown.Managers, so those lists
    /// need at least five and nine entries.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("clubs-tab-none", static () => Menu(new ClanTown())) { AlsoLight = true },
        new("clubs-tab-benefits", static () => Menu(new ClanTown())) { Then = static (_, menu) => menu.Find<ClanMenuPanel>()!.ToggleMenu(), AlsoLight = true },
        new("clubs-tab-menu", static () => Menu(new ClanTown())) { Then = static (_, menu) => OpenMenu(menu) },
        new("clubs-tab-member", static () => Menu(new ClanTown(ClanTown.Own))) { AlsoLight = true },
        new("clubs-tab-waiting", static () => Menu(Silent())),
        new("clubs-search", static () => new JoinClan(ClanScreenExamples.Services(Asking()))) { AlsoLight = true },
        new("clubs-search-wide", static () => new JoinClan(ClanScreenExamples.Services(new ClanTown()))) { Size = _wide },
        new("clubs-search-none", static () => new JoinClan(ClanScreenExamples.Services(new ClanTown()))) { Then = static (stage, page) => Search(stage, page, "Qq") },
        new("clubs-search-asked", static () => new JoinClan(ClanScreenExamples.Services(Asking()))) { Then = static (stage, page) => Search(stage, page, ClanTown.Others[1].Name) },
        new("clubs-search-failed", static () => new JoinClan(ClanScreenExamples.Services(new ClanTown { Refusal = ClanTown.Refuse(Online.Errors.FeatureClanCode.SearchClans) }))),
        new("clubs-details", static () => Details(new ClanTown(), 0)) { AlsoLight = true },
        new("clubs-details-on-request", static () => Details(new ClanTown(), 1)),
        new("clubs-details-full", static () => Details(new ClanTown(), 2)),
        new("clubs-details-closed", static () => Details(new ClanTown(), 3)),
        new("clubs-details-asked", static () => Details(Asking(), 1)),
        new("clubs-details-invited", static () =>
        {
            ClanTown town = new();
            // The invitation and the page must mean the same club, so the index here and the one
            // passed to Details have to change together.
            town.Invite(ClanTown.Others[4]);
            return Details(town, 4);
        }),
        new("clubs-form", static () => new ClanConfiguration(ClanScreenExamples.Services(new ClanTown()))) { Then = static (_, page) => Type(page, "Night Shift", "Sunday night on the sofa.") },
        new("clubs-form-wrong", static () => new ClanConfiguration(ClanScreenExamples.Services(new ClanTown()))) { Then = static (_, page) => Type(page, "WWWWWWWWWWWWWWWWW", new string('W', 80)) },
        new("clubs-form-edit", static () => new ClanConfiguration(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)))) { AlsoLight = true },
        new("clubs-emblem-editor", static () => new ClanAvatarEditor(ClanTown.Own.GetPennant(), ClanTown.Own.Name)) { AlsoLight = true },
        new("clubs-main", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(2400), Claim()))) { AlsoLight = true },
        new("clubs-main-nothing-to-claim", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(120)))),
        new("clubs-main-jumping", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(700)) with { Kickoffs = EventWeekend.Jumping })),
        new("clubs-main-full", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(9000)))) { Size = _wide },
        new("clubs-main-without-chest", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)))),
        new("clubs-main-menu", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Wanted(Filled(700))))) { Then = static (_, page) => page.FindAll<IconButton>().Last(static button => button.Icon == Material.Icons.MaterialIconKind.Cog).Click(), AlsoLight = true },
        new("clubs-main-reward", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(700)))) { Then = static (_, page) => page.FindAll<ClanObjectiveThreshold>().ElementAt(3).Click(), AlsoLight = true },
        new("clubs-pieces", static () => new Column
        {
            Place = Place.Fill(40),
            Gap = 40,
            Children =
            [
                new ClanListEntry(ClanTown.Others[4], 10, hasJoinRequest: true),
                new PlaceRow { Rank = 1, Title = TextData.Literal("Mara_Lindqvist"), Detail = Texts.Level_Level(31), Points = TextData.Literal("52.50"), Mark = new CaptainMark(3), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)) },
                new PlaceRow { Rank = 10, Title = TextData.Literal("Bjørn Halvorsen-Lindqvist"), Detail = Texts.Level_Level(31), Mark = new CaptainMark(), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)), IsTicked = true },
                new PlaceRow { Rank = 3, Title = TextData.Literal("Pixelpuma"), Detail = Texts.Level_Level(12), Avatar = new AvatarLook("", AvatarCatalog.Find(null, null, static _ => null)), HasLeft = true },
                new Row { Children = [new EmptyPennant()] },
            ],
        }) { Size = new(1080, 1100), AlsoLight = true },
    ];

    /// <summary>
    /// The page and the action each build their own town with 2400 points, so both numbers must be
    /// kept equal for the two screens to agree. InAllShapes returns a sequence, which is why its
    /// result is spread into the list.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        .. new Strip("chest-gives", static () => new ClanObjectivesManagement(ClanScreenExamples.Services(Filled(2400), Claim())), static (_, _) => TakeFromChest()) { Seconds = 3.4f, HasLights = true }.InAllShapes(),
    ];

    /// <summary>The coins of a claim from the chest, as they are shown once it is granted.</summary>
    private static void TakeFromChest()
    {
        // The town must be filled first, because the chest's Value is read below as not null.
        ClanTown town = Filled(2400);
        PlayerClaim claim = Claim();
        // Claim() leaves the metadata out. It is added here so that the claim names the own club
        // and the season of this very town.
        claim.Obj!.SetMetadata(new ClaimClanChestMetadata { GroupId = ClanTown.Own.Id, SeasonId = town.ClanChest.Value!.Id });
        Purse purse = new();
        // The purse gets its balances before the screen is built on it.
        purse.Give(StoreExamples.Currencies);
        // Ask returns a delegate, and the trailing () calls it at once, so Giver receives its
        // result and not the delegate itself.
        Pages.Open(new CurrencyObtainedScreen(purse, new CurrencyReward(CurrencyType.MainCurrency, 400) { Giver = ChestGivers.Ask(ClanScreenExamples.Services(town), [claim])() }));
    }

    /// <summary>
    /// Sets Obj on each claim, which TakeFromChest relies on, and draws a new ClaimId per call, so
    /// two calls give two different claims.
    /// </summary>
    private static PlayerClaim Claim() => new() { ClaimId = Guid.NewGuid(), Obj = new PlayerClaimObj { Source = ClaimSource.GroupBattlepass } };

    private static ClanTown Filled(float points)
    {
        // The copy made by "with" leaves ClanTown.Own as it is. The date is counted back from
        // server time, so the club is 800 days old on whatever day the picture is drawn.
        ClanTown town = new(ClanTown.Own with { CreatedAt = TimeUtils.ServerTime().AddDays(-800) });
        town.Fill(points);
        return town;
    }

    /// <summary>
    /// Changes the town it is given and returns the same instance, so that it can wrap another
    /// helper, as in Wanted(Filled(700)).
    /// </summary>
    private static ClanTown Wanted(ClanTown town)
    {
        town.Ask(ClanTown.Managers[8].ProfileId);
        return town;
    }

    private static ClanTown Asking()
    {
        ClanTown town = new();
        // The request is started but not awaited, since a factory has to return its town at once.
        // It goes to Others[1], the same club that clubs-search-asked searches for and
        // clubs-details-asked opens.
        Background.Observe(town.SendJoinRequest(ClanTown.Others[1].Id));
        return town;
    }

    private static ClanTown Silent()
    {
        // With an hour of latency an answer does not arrive while the picture is taken. The
        // latency is in place before Forget is called.
        ClanTown town = new() { Latency = TimeSpan.FromHours(1) };
        town.Forget();
        return town;
    }

    /// <summary>
    /// The index picks the club from ClanTown.Others; one outside that list throws.
    /// </summary>
    private static ClanDetails Details(ClanTown town, int clan) => new(ClanScreenExamples.Services(town), ClanTown.Others[clan]);

    private static void Type(Element form, string name, string description)
    {
        // Relies on the order in which FindAll yields the fields: the name first, the description
        // second. A form with fewer than two text fields throws here.
        TextField[] fields = [.. form.FindAll<TextField>()];
        (fields[0].Text, fields[1].Text) = (name, description);
    }

    private static void Search(Stage stage, Element page, string name)
    {
        page.Find<TextField>()!.Text = name;
        // Lets half a second pass on the stage after typing, so that what the page does over time
        // in answer to the new text can show in the picture.
        stage.Step(TimeSpan.FromSeconds(0.5));
    }

    private static void OpenMenu(Element menu)
    {
        // The value is stored before the toggle, so that ToggleMenu already finds it. The picture
        // clubs-tab-benefits calls the same method without storing anything first.
        Zarn.Storage.LiteLocalStorageManager.SaveInt("Club-Benefits", 1);
        menu.Find<ClanMenuPanel>()!.ToggleMenu();
    }

    private static MainMenu Menu(ClanTown town)
    {
        CurrencyDisplay header = new(new Purse(), new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        // The panel is registered as a delegate, so the community tab is built when the menu asks
        // for it and not while the menu is being made.
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.Community] = () => new CommunityPanel(CommunityExamples.Services(ClanScreenExamples.Services(town))) } };
        // Has to follow the registration above, as it sends the menu to the tab whose panel was
        // just added.
        menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }
}
