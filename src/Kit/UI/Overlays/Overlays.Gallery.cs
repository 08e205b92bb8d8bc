/*
 * Supplies the gallery with still pictures and motion strips of the overlays: popups, sheets,
 * toasts, waiting screens, tooltips and a dropdown. Nearly every entry starts from the same
 * made-up main menu, built anew by Menu, and then opens something over it through the real overlay
 * classes. Over wraps that pattern for stills, and Tooltip does the like for an element under a
 * resting pointer. Strips set up their starting state in Before, so that the main action contains
 * only the movement to be shown. Say, Ask and Choose open the samples that the strips share.
 */
using System.Numerics;
using Material.Icons;
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Stadium;
using Zarn.UI.Tabs;

using static Zarn.UI.KitPictures;

namespace Zarn.UI.Overlays;

/// <summary>
/// Both lists are built at each read, but they hold only delegates: a screen or an overlay comes
/// into being when its entry is run. So an overlay must be created inside the lambda, never beside
/// it, as a closed Modal is destroyed and can't be opened again.
/// </summary>
internal sealed class OverlayPictures : IPictures
{
    /// <summary>
    /// The lambdas given to Over run on top of a finished menu. For "on-its-way" the task comes
    /// from a source that nobody completes: OnItsWay.Show therefore keeps waiting and doesn't reach
    /// the finally that closes its notice, which is still there when the picture is taken.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        Over("popup", () => new GenericModalPopup(Texts.Exit_Popup_Title, Texts.Exit_Popup_Description)
            .AddConfirmAction(Texts.Exit_Popup_Confirm).AddCancelAction(Texts.Exit_Popup_Stay).Open()),
        Over("popup-error", () => ErrorPopup.Show(Code.Ok, Texts.Register_Popup_Failed_Title, Texts.Register_Popup_Failed)),
        Over("popup-delete", () => new GenericModalPopup(Texts.Unregister_Popup_Title, Texts.Unregister_Popup_Description, Texts.Unregister_Popup_Action) { IsAlert = true }
            .AddConfirmAction(Texts.EventDetail_Unregister, kind: ButtonKind.Destructive).AddCancelAction(Texts.Popup_Cancel).Open()),
        Over("popup-choices", () => new GenericModalPopup(Texts.Login_Club_Title, Texts.Login_Club_Description)
            {
                Content = new FormField(new TextField(Word("K7QX-4M")) { OnPopup = true }) { Error = Texts.Error_ClubCodeNotUpperCase },
            }
            .AddConfirmAction(Texts.Button_ToTheShop).AddOtherAction(Texts.Button_ToTheCollection, () => { }).AddCancelAction(Texts.Button_NotNow).Open()),
        Over("popup-news", () => new GenericModalPopup(Texts.WeakConnection_Title, Texts.Unregister_Popup_Description) { Banner = new Scenery("scene-tunnel") { Height = 600 } }
            .AddConfirmAction(Texts.Button_ToTheShop).Open()),
        Over("popup-account", () => new GenericModalPopup(Texts.SignIn_Title)
            {
                HasCross = true,
                Content = new Column
                {
                    Gap = 40,
                    Children =
                    [
                        new SegmentedTabs(Texts.SignIn_SignIn, Texts.SignIn_CreateAccount) { Padding = 0 },
                        new FormField(Texts.SignIn_Name, new TextField { OnPopup = true }),
                        new FormField(Texts.SignIn_Password, new TextField { OnPopup = true, IsPassword = true, Text = "password" }),
                    ],
                },
            }
            .AddConfirmAction(Texts.SignIn_SignIn).Open()),
        Over("sheet", () => new Sheet(Texts.Notifications_Title, new Column
        {
            Children =
            [
                new ListRow(Texts.Notification_ManagerLevelTitle(15), Texts.Notification_ManagerLevelType)
                {
                    DetailFirst = true, Picture = new AvatarFrame(96), Right = [new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Small)],
                },
                new ListRow(Texts.Notification_SurveyType, Texts.Notification_SupportType) { DetailFirst = true, Picture = new AvatarFrame(96), LeadsOn = true, HasLine = true },
                new ListRow(Word("Invite")) { Icon = MaterialIconKind.AccountPlus, Height = 112 },
                new ListRow(Word("Delete club")) { Icon = MaterialIconKind.TrashCanOutline, Height = 112, Color = Palette.Negative },
            ],
        }).Open()),
        Over("sheet-long", () => new Sheet(Texts.Menu_News, new Column { Children = [.. Enumerable.Range(1, 20).Select(i => new ListRow(Word($"Row {i}")))] })
        {
            Foot = new Button(Texts.Button_Close),
        }.Open()),
        Over("toasts", () =>
        {
            // The four toasts differ in their number of buttons, from three down to none, so that
            // one picture covers each of these layouts.
            new Toast(Word("Nachtschwärmer"), Texts.Toast_InvitesYou) { Picture = Pennant("lava-lamp", cloth: 1, height: 88), Stays = true }
                .AddAction(Texts.Button_Later, kind: ButtonKind.Quiet).AddAction(Texts.Button_Decline).AddAction(Texts.Button_Join, kind: ButtonKind.Primary).Show();
            new Toast(Word("TouchdownTilda"), Texts.Toast_WantsToJoin(24)) { Picture = new AvatarFrame(88) }
                .AddAction(Texts.Button_Decline).AddAction(Texts.Button_Accept, kind: ButtonKind.Primary).Show();
            new Toast(Texts.Toast_OutOfTheClub, Texts.Toast_OutOfTheClub_Description) { Picture = new Icon(MaterialIconKind.AccountRemove, Palette.TextDiamond3, 56) }
                .AddAction(Texts.Popup_Ok).Show();
            new Toast(Texts.WeakConnection_Title, Texts.WeakConnection_Description).Show();
        }),
        Over("toasts-waiting", () =>
        {
            // Three invitations with Stays set come first, and then a plain toast without it, so
            // the stack has to cope with four at once.
            foreach (string clan in (string[])["Night Shift", "Lighthouse", "Nachtschwärmer"])
                new Toast(Word(clan), Texts.Toast_InvitesYou) { Picture = Pennant("lava-lamp", cloth: 1, height: 88), Stays = true }
                    .AddAction(Texts.Button_Later, kind: ButtonKind.Quiet).AddAction(Texts.Button_Decline).AddAction(Texts.Button_Join, kind: ButtonKind.Primary).Show();
            Say(1);
        }),
        Over("toast-message", () => new Toast(new AvatarFrame(80), "KatzeImSack", "Banks schon wieder! Noch 24 Punkte bis Silber, haltet durch.").AddAction(Texts.Chat_Reply).Show()),
        Over("on-its-way", static () => Background.Observe(OnItsWay.Show(new TaskCompletionSource<int>().Task))),
        Over("waiting", () => Waiting.Show()),
        new("waiting-long", Menu)
        {
            Then = (stage, _) =>
            {
                // This entry doesn't use Over, because its action needs the stage to move time
                // forward. The picture shows the screen six seconds after the call, while
                // "waiting" shows it without such a step.
                Waiting.Show(static () => { });
                stage.Step(TimeSpan.FromSeconds(6));
            },
        },
        Tooltip("tooltip", () => new Balance(Coins) { Amount = 12437 }),
        Tooltip("tooltip-cut", () => new Label("Kofi Mensah-Albright of the Lightkeepers", TextStyle.Lead, Palette.TextDiamond1) { Width = 320 }),
        new("menu", () =>
        {
            // The dropdown itself has to be returned, not a container around it: Then casts the
            // screen it receives back to DropdownCustom in order to open the list.
            DropdownCustom weeks = new() { Position = new(40, 276) };
            // Week 3, for example, reads "Week 3" with "Oct 3 – Oct 7" as its second text.
            weeks.AddOptions([.. Enumerable.Range(1, 6).Select(week => new DropdownCustom.OptionData(Word($"Week {week}"), Word($"Oct {week} – Oct {week + 4}")))]);
            // The choice is made before Then opens the list, so the list appears with a value
            // already set.
            weeks.SetValueWithoutNotify(5);
            return weeks;
        }) { AlsoLight = true, Then = (_, weeks) => ((DropdownCustom)weeks).Show() },
    ];

    /// <summary>
    /// Swipes use fixed points, which have to lie on the toast or sheet at the start: the toast
    /// moves 150 down or 360 aside, the sheet 400 down. If the layout moves these elements, the
    /// points must move too. In "toast-second" and "toast-of-three-goes", Before shows the earlier
    /// toasts, so only the last change belongs to the strip.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("toast-comes", Menu, (_, _) => Say(1)),
        new("toast-second", Menu, (_, _) => Say(2)) { Before = (_, _) => Say(1) },
        new("toast-of-three-goes", Menu, (hand, _) => hand.Stage.Root.FindAll<Toast>().First().Close()) { Before = (_, _) => { Say(1); Say(2); Say(3); } },
        new("toast-swiped-down", Menu, (hand, _) => hand.Swipe(new(540, 1650), new(540, 1800))) { Before = (_, _) => Say(1) },
        new("toast-swiped-aside", Menu, (hand, _) => hand.Swipe(new(540, 1650), new(900, 1650))) { Before = (_, _) => Say(1) },
        new("popup-comes", Menu, (_, _) => Ask()),
        new("popup-goes", Menu, (hand, _) => hand.Press(Engine.Input.Key.Escape)) { Before = (_, _) => Ask() },
        new("sheet-comes", Menu, (_, _) => Choose()),
        new("sheet-swiped-down", Menu, (hand, _) => hand.Swipe(new(540, 900), new(540, 1300))) { Before = (_, _) => Choose() },
        new("sheet-goes", Menu, (hand, _) => hand.Press(Engine.Input.Key.Escape)) { Before = (_, _) => Choose() },
    ];

    /// <summary>
    /// The number in the title tells stacked toasts apart in a strip.
    /// </summary>
    private static void Say(int number) => new Toast(Word($"Toast {number}"), Texts.Toast_InvitesYou) { Picture = new AvatarFrame(88) }.Show();

    /// <summary>
    /// Neither button gets an action, so the popup can be answered without consequences. In
    /// "popup-goes" Escape closes it through the BackAction that Modal adds while it is open.
    /// </summary>
    private static void Ask() => new GenericModalPopup(Texts.Exit_Popup_Title, Texts.Exit_Popup_Description)
        .AddConfirmAction(Texts.Exit_Popup_Confirm).AddCancelAction(Texts.Exit_Popup_Stay).Open();

    /// <summary>
    /// Six rows keep the list short; the picture "sheet-long" has twenty.
    /// </summary>
    private static void Choose() => new Sheet(Texts.Menu_News, new Column { Children = [.. Enumerable.Range(1, 6).Select(i => new ListRow(Word($"Row {i}")))] }).Open();

    /// <summary>A picture of an element on which the pointer rests.</summary>
    private static Picture Tooltip(string name, Func<Element> about) => new(name, () => new Element { Place = Place.Fill(), CatchesInput = true, Children = [new Row { Position = new(40, 40), Children = [about()] }] })
    {
        Size = new(720, 240),
        AlsoLight = true,
        Then = static (stage, screen) =>
        {
            // OverlayHost.Current does this when it creates the host, but this scene opens no
            // overlay, so it has to be done here before the pointer moves.
            Tooltips.Prepare();
            // Lets the stage run once without time passing, before the area of the row is read
            // below.
            stage.Step(TimeSpan.Zero);
            // Children[0] is the row around the element, so the pointer aims at the middle of that
            // row. The area is in canvas units while the pointer is moved in pixels, hence the
            // conversion.
            Vector2 at = stage.ToPixels(screen.Children[0].CanvasArea.Centre);
            stage.Input.PointerMoved(at.X, at.Y);
        },
    };

    /// <summary>A picture of something over the main menu.</summary>
    internal static Picture Over(string name, Action open) => new(name, Menu) { AlsoLight = true, Then = (_, _) => open() };

    /// <summary>
    /// Passed as a factory, so each entry gets a menu of its own and can't disturb another one's.
    /// </summary>
    internal static Element Menu()
    {
        // Fixed amounts, so that the header looks the same in each picture.
        BalanceHeader header = new(new Balance(Coins) { Amount = 12400 }, new Balance(Diamonds) { Amount = 340 }, new Balance(Adrenaline) { Amount = 85 }) { Level = 14, News = 3 };
        // The tab bar is set to 2, the number of the events button, to match the event tabs above
        // it.
        return new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new TopGlow(),
                header,
                new SegmentedTabs(Texts.Events_Upcoming, Texts.Events_MyEvents, Texts.Events_Past) { Position = new(0, 128) },
                new TabBar(
                    new TabBarButton(MaterialIconKind.Storefront, Texts.Menu_Shop, 0),
                    new TabBarButton(MaterialIconKind.Cards, Texts.Menu_Collection, 1),
                    new TabBarButton(MaterialIconKind.Stadium, Texts.Menu_Events, 2),
                    new TabBarButton(MaterialIconKind.AccountGroup, Texts.Menu_Community, 3) { Greyed = true },
                    new TabBarButton(MaterialIconKind.NewspaperVariant, Texts.Menu_News, 4) { News = Badge.Dot }).On(2),
            ],
        };
    }
}
