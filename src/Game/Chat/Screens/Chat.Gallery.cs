/*
 * Sets up example chats for the gallery: still pictures of the panel and its windows, and strips
 * of the panel opening and closing. Most pictures go through Chat, which fills a ChatExample,
 * opens the panel, lets the stage run for a moment and only then presses or changes something. The
 * presses find bubbles by their exact text, so the sentences in Talk and those in All must be
 * changed together.
 */
using Material.Icons;
using Zarn.Clans;
using Zarn.Gallery;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

internal sealed class ChatPictures : IPictures
{
    /// <summary>
    /// Shared by the pictures that Chat makes; the picture without a club passes a ClanTown of its
    /// own to Open.
    /// </summary>
    private static readonly ClanTown _town = new(ClanTown.Own);

    public IEnumerable<Picture> All =>
    [
        Chat("clubs-chat", Talk) with { AlsoLight = true },
        Chat("clubs-chat-options", Talk, static _ => Press("Quintero. Trust the autograph.")),
        Chat("clubs-chat-reactions", Talk, static _ =>
        {
            // Has to come first: the button with the chevron is looked up among the options that
            // this press brings up.
            Press("Quintero. Trust the autograph.");
            Press(MaterialIconKind.ChevronDown);
        }),
        Chat("clubs-chat-own-options", Talk, static _ => Press("Quintero or Holloway at quarterback?")),
        Chat("clubs-chat-delete", Talk, static _ =>
        {
            // Opens the options of the player's own message. The next line takes their last row,
            // and Find throws if they aren't there yet.
            Press("Quintero or Holloway at quarterback?");
            Find<OwnerMessageOptions>().FindAll<ListRow>().Last().Press!();
        }),
        Chat("clubs-chat-mute", Talk, static _ => Stage.Current.Root.FindAll<ChatOtherMessage>().First(static one => one.CanvasArea.Top > 600).Find<PlainButton>()!.Press!()),
        Chat("clubs-chat-who-reacted", Talk, static chat => new ReactionSummaryWindow(Services(chat), chat.History.First(static line => line.Reactions.Count > 2), new ChatReactionID(14)).Open()),
        Chat("clubs-chat-new-messages", static chat => chat.Remember(200, static i => $"Message {i}"), static chat =>
        {
            // Scrolls away from the newest of the 200 lines before another one comes, so that it
            // arrives out of view.
            Find<ChatScroll>().SnapToTop();
            chat.Say(4, "Bin gleich da.");
        }),
        Chat("clubs-chat-empty", static _ => { }),
        Chat("clubs-chat-waiting", static chat => chat.Forget()),
        Chat("clubs-chat-refused", static chat => chat.Connect(ChatConnectionState.Refused)),
        new("clubs-chat-without-club", OverlayPictures.Menu) { Then = static (stage, _) => Open(stage, new ChatExample(), new ClanTown()) },
        Chat("clubs-chat-outside-texts", WriteOddly),
        Chat("clubs-chat-emoji", static chat => chat.Say(5, string.Concat(Enumerable.Repeat("🏈😀", 125)))),
        new("clubs-chat-button", MenuWithButton) { AlsoLight = true },
        Chat("clubs-chat-wide", Talk) with { Size = Picture.WideWindow },
    ];

    /// <summary>
    /// One strip opens the panel as its action. The other opens it beforehand, so that only the
    /// closing by Escape is its action.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("clubs-chat-comes", OverlayPictures.Menu, static (_, _) => Show(Talk)),
        new("clubs-chat-goes", OverlayPictures.Menu, static (hand, _) => hand.Press(Engine.Input.Key.Escape)) { Before = static (_, _) => Show(Say) },
    ];

    /// <summary>
    /// Doesn't step the stage as Open does, so the strip can begin with the panel's first moment.
    /// </summary>
    private static void Show(Action<ChatExample> talk)
    {
        ChatExample chat = new();
        talk(chat);
        ChatPanel.Open(Services(chat));
    }

    private static void Say(ChatExample chat) => chat.Say(1, "Who starts Thorne on Sunday?");

    private static Picture Chat(string name, Action<ChatExample> talk, Action<ChatExample>? then = null) => new(name, OverlayPictures.Menu)
    {
        Then = (stage, _) =>
        {
            // Made anew for each picture, so the presses and messages of one don't show in
            // another, though many share Talk.
            ChatExample chat = new();
            talk(chat);
            Open(stage, chat, _town);
            then?.Invoke(chat);
        },
    };

    /// <summary>The chat button over a tab, with unread messages.</summary>
    private static Element MenuWithButton()
    {
        ChatExample chat = new();
        for (int i = 0; i < 3; i++)
            chat.Say(2, "Bin gleich da.");
        Element menu = OverlayPictures.Menu();
        // A floating button's ground fills the button's own place, so that place has to be given
        // here.
        menu.Children.Add(new ChatButton(Services(chat), floats: true) { Place = Place.At(928, 1616, 112, 112) });
        return menu;
    }

    /// <summary>
    /// ClanChatV2 is named because ChatButton hides itself unless that switch is on.
    /// </summary>
    private static ChatServices Services(ChatExample chat) => new() { Chat = chat, Clans = _town, Switches = new ShopExample.Switches(FeatureSwitch.ClanChatV2) };

    private static void Open(Stage stage, ChatExample chat, ClanTown town)
    {
        ChatPanel.Open(Services(chat) with { Clans = town });
        // 30 steps of 0.02 seconds make 0.6 seconds of stage time, which pass before the caller
        // looks for elements to press.
        for (int i = 0; i < 30; i++)
            stage.Step(TimeSpan.FromSeconds(0.02));
    }

    private static T Find<T>() where T : Element => Stage.Current.Root.FindAll<T>().First();

    /// <summary>
    /// Takes the first bubble whose whole label equals the text, and throws when there is none.
    /// </summary>
    private static void Press(string text) => Stage.Current.Root.FindAll<MessageBubble>().First(one => one.Find<Label>()!.Text == text).Press!();

    private static void Press(MaterialIconKind icon) => Stage.Current.Root.FindAll<IconButton>().Last(one => one.Icon == icon).Press!();

    /// <summary>
    /// Fills the chat with texts that are hard to lay out: markup and escapes that should be seen
    /// as typed, odd addresses, and right-to-left writing.
    /// </summary>
    private static void WriteOddly(ChatExample chat)
    {
        chat.Say(1, "<b>Bold?</b> <color=#f00>red</color> [coins] \\n <link=\"x\">press me</link>");
        chat.Say(2, "javascript:alert(1) file:///etc/passwd ftp://example.com (https://example.com/a_(b)) http://");
        chat.Say(3, "سنلعب يوم الأحد في الساعة 13:00، هل أنت جاهز؟");
        // Holds a right-to-left override and a left-to-right isolate, neither of which is closed
        // within the text.
        chat.Say(4, "\u202Eriders of doom\u2066 and back");
        // A single word of 120 wide letters, without a space at which the line could break.
        chat.Say(1, new string('W', 120));
        chat.SendMessage("שלום לכולם, נתראה במשחק");
    }

    /// <summary>
    /// Builds the conversation that most pictures share. The ages fall from four days to three
    /// minutes, so the lines are added from the oldest to the newest.
    /// </summary>
    private static void Talk(ChatExample chat)
    {
        TimeSpan day = TimeSpan.FromDays(1), hour = TimeSpan.FromHours(1), minute = TimeSpan.FromMinutes(1);
        long who = chat.Say(3, "Who starts Thorne on Sunday?", 4 * day);
        chat.React(1, who, 0);
        chat.React(2, who, 0);
        chat.React(4, who, 0);
        chat.React(0, who, 71);
        long all = chat.Say(0, "All in. My whole line-up is Kites.", 4 * day);
        // Members 1 to 8 have read this line, which gives it eight readers.
        for (int member = 1; member < 9; member++)
            chat.See(member, all);
        chat.Tell(DataType.MemberJoined, 6, 3 * hour);
        chat.Say(5, "All kickers, all week", 3 * hour);
        chat.MutePlayer(ClanTown.Managers[5].ProfileId);
        long news = chat.Say(2, "Die neuen Prognosen sind da: https://example.com/woche-7", 2 * hour);
        // Four members choose face 14, and the two below choose 49 and 72: six reactions of three
        // kinds. The picture of who reacted opens with face 14.
        for (int member = 0; member < 4; member++)
            chat.React(member, news, 14);
        chat.React(4, news, 49);
        chat.React(6, news, 72);
        chat.Say(2, "Okonkwo steht bei 16,8 Punkten.", 2 * hour);
        chat.Say(0, "Quintero or Holloway at quarterback?", 6 * minute);
        chat.Say(3, "Quintero. Trust the autograph.", 3 * minute);
        // Comes before the last message, so that it is sent without an open connection and Despair
        // has a waiting message to mark.
        chat.Connect(ChatConnectionState.Connecting);
        chat.SendMessage("Kick-off in twenty, hurry up");
        chat.Despair();
        chat.Draft = "Locked in";
    }
}
