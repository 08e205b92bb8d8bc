using System.Numerics;
using Zarn.Community;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>Players' clubs: the way to one, the form, and the own club with its chest.</summary>
internal sealed class ClubPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("clubs-tab-none", static () => Menu(new ClubTown())) { AlsoLight = true },
        new("clubs-tab-benefits", static () => Menu(new ClubTown())) { Then = static (_, menu) => menu.Find<ClubMenuPanel>()!.ToggleMenu(), AlsoLight = true },
        new("clubs-tab-menu", static () => Menu(new ClubTown())) { Then = static (_, menu) => OpenMenu(menu) },
        new("clubs-tab-member", static () => Menu(new ClubTown(ClubTown.Own))) { AlsoLight = true },
        new("clubs-tab-waiting", static () => Menu(Silent())),
        new("clubs-search", static () => new JoinClub(Services(Asking()))) { AlsoLight = true },
        new("clubs-search-wide", static () => new JoinClub(Services(new ClubTown()))) { Size = _wide },
        new("clubs-search-none", static () => new JoinClub(Services(new ClubTown()))) { Then = static (stage, page) => Search(stage, page, "Qq") },
        new("clubs-search-failed", static () => new JoinClub(Services(new ClubTown { Refusal = ClubTown.Refuse(Online.Errors.FeatureClanCode.SearchClans) }))),
        new("clubs-details", static () => Details(new ClubTown(), 0)) { AlsoLight = true },
        new("clubs-details-on-request", static () => Details(new ClubTown(), 1)),
        new("clubs-details-full", static () => Details(new ClubTown(), 2)),
        new("clubs-details-closed", static () => Details(new ClubTown(), 3)),
        new("clubs-details-asked", static () => Details(Asking(), 1)),
        new("clubs-details-invited", static () =>
        {
            ClubTown town = new();
            town.Invite(ClubTown.Others[4]);
            return Details(town, 4);
        }),
        new("clubs-form", static () => new ClubConfiguration(Services(new ClubTown()))) { Then = static (_, page) => Type(page, "Night Shift", "Sunday night on the sofa.") },
        new("clubs-form-wrong", static () => new ClubConfiguration(Services(new ClubTown()))) { Then = static (_, page) => Type(page, "WWWWWWWWWWWWWWWWW", new string('W', 80)) },
        new("clubs-form-edit", static () => new ClubConfiguration(Services(new ClubTown(ClubTown.Own)))) { AlsoLight = true },
        new("clubs-emblem-editor", static () => new ClubAvatarEditor(ClubTown.Own.GetPennant(), ClubTown.Own.Name)) { AlsoLight = true },
        new("clubs-main", static () => new ClubObjectivesManagement(Services(Filled(2400), Claim()))) { AlsoLight = true },
        new("clubs-main-nothing-to-claim", static () => new ClubObjectivesManagement(Services(Filled(120)))),
        new("clubs-main-full", static () => new ClubObjectivesManagement(Services(Filled(9000)))) { Size = _wide },
        new("clubs-main-without-chest", static () => new ClubObjectivesManagement(Services(new ClubTown(ClubTown.Own)))),
        new("clubs-main-menu", static () => new ClubObjectivesManagement(Services(Wanted(Filled(700))))) { Then = static (_, page) => page.FindAll<IconButton>().Last(static button => button.Icon == Material.Icons.MaterialIconKind.Cog).Click(), AlsoLight = true },
        new("clubs-main-reward", static () => new ClubObjectivesManagement(Services(Filled(700)))) { Then = static (_, page) => page.FindAll<ClubObjectiveThreshold>().First().Click(), AlsoLight = true },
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

    /// <summary>What clubs are given when there is no league.</summary>
    public static ClubServices Services(ClubTown town, params IEnumerable<PlayerClaim> claims)
    {
        EventWeekend weekend = new();
        foreach (PlayerClaim claim in claims)
            weekend.Claims.Give(claim);
        return new()
        {
            Clans = town,
            Claims = weekend.Claims,
            AcceptClaims = async wanted =>
            {
                foreach (PlayerClaim claim in wanted)
                    await weekend.Claims.AcceptClaim(claim.ClaimId);
                return OnlineAsyncResult.Success<IReadOnlyList<PlayerClaim>>([.. wanted]);
            },
            FindPrizes = static items => [.. items.Select(static (item, index) => new CurrencyPrize(index switch { 0 => CurrencyType.MainCurrency, 1 => CurrencyType.DustCurrency, _ => CurrencyType.HardCurrency }, item.Quantity))],
            FindManagers = static (wanted, _) => Task.FromResult(OnlineAsyncResult.Success(ClubTown.Managers.SkipLast(1).Where(manager => wanted.Contains(manager.ProfileId)).ToDictionary(static manager => manager.ProfileId))),
            FindManagerByName = static (name, _) => Task.FromResult(ClubTown.Managers.FirstOrDefault(manager => manager.Name == name) is { } found
                ? OnlineAsyncResult.Success(found.ProfileId)
                : OnlineAsyncResult.Failure<Guid>(ClubTown.Refuse(Online.Errors.FeatureClanCode.GenericError))),
            OwnLevel = static () => 24,
            Switches = new ShopExample.Switches(FeatureSwitch.ClanV2, FeatureSwitch.ClubChestV2),
            Ways = new ClanWays
            {
                GoToClub = static () => Signposts.Arrive(""),
                EnterCode = static () => Signposts.Arrive("", "EnterCode"),
                Invite = static () => Signposts.Arrive("", "Invite"),
                OpenNotificationMenu = static () => Signposts.Arrive("", "Newcomers"),
                DropClubMate = static () => Signposts.Arrive("", "DropClubMate"),
                CaptainAbdication = static leaves => Signposts.Arrive(leaves, "CaptainAbdication"),
                Newcomers = new ClubNewcomers(town),
            },
        };
    }

    private static PlayerClaim Claim() => new() { ClaimId = Guid.NewGuid(), Obj = new PlayerClaimObj { Source = ClaimSource.GroupBattlepass } };

    private static ClubTown Filled(float points)
    {
        ClubTown town = new(ClubTown.Own with { CreatedAt = TimeUtils.ServerTime().AddDays(-800) });
        town.Fill(points);
        return town;
    }

    private static ClubTown Wanted(ClubTown town)
    {
        town.Ask(ClubTown.Managers[8].ProfileId);
        return town;
    }

    private static ClubTown Asking()
    {
        ClubTown town = new();
        Background.Observe(town.SendJoinRequest(ClubTown.Others[1].Id));
        return town;
    }

    private static ClubTown Silent()
    {
        ClubTown town = new() { Latency = TimeSpan.FromHours(1) };
        town.Forget();
        return town;
    }

    private static ClubJoinClubDetails Details(ClubTown town, int club) => new(Services(town), ClubTown.Others[club]);

    private static void Type(Element form, string name, string description)
    {
        TextField[] fields = [.. form.FindAll<TextField>()];
        (fields[0].Text, fields[1].Text) = (name, description);
    }

    private static void Search(Stage stage, Element page, string name)
    {
        page.Find<TextField>()!.Text = name;
        stage.Step(TimeSpan.FromSeconds(0.5));
    }

    private static void OpenMenu(Element menu)
    {
        Zarn.Storage.LiteLocalStorageManager.SaveInt("Club-Benefits", 1);
        menu.Find<ClubMenuPanel>()!.ToggleMenu();
    }

    private static MainMenu Menu(ClubTown town)
    {
        CurrencyDisplay header = new(new Purse(), new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.Community] = () => new CommunityPanel(CommunityExamples.Services(Services(town))) } };
        menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }
}
