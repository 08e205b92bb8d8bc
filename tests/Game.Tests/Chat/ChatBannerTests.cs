/*
 * Plays a club member's view of the closed chat on a simulated stage: the tests let others speak
 * through `ChatExample`, join or leave the club through `ClanTown`, and then look at what the
 * stage shows. Both feed the same `ChatServices` that the button, the banner and the panel get.
 * The stage catches up as time passes, so a check needs a wait after the change. xUnit makes a new
 * instance for each test, so these fields are fresh each time.
 */
using Zarn.Chat;
using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Game.Tests.UI;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Storage;
using Zarn.UI.Buttons;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Chat;

/// <summary>How the closed chat tells about new messages: a number on its button, and a banner if the player wants one.</summary>
public sealed class ChatBannerTests : IDisposable
{
    private readonly Player _player = new();
    private readonly ChatExample _chat = new();
    private readonly ClanTown _town = new();
    private readonly ChatServices _services;

    public ChatBannerTests() => _services = new ChatServices { Chat = _chat, Clans = _town, Switches = new ShopExample.Switches(FeatureSwitch.ClanChatV2) };

    /// <summary>
    /// Searches the stage again at every use, so null means that the button is gone now. The
    /// `ChatButton` around it must still be there.
    /// </summary>
    private static IconButton? Button => Stage.Current.Root.Find<ChatButton>()!.Find<IconButton>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_button_is_there_for_members_and_counts_what_they_have_not_read()
    {
        _player.Show(new ChatButton(_services) { Place = Engine.Place.At(100, 100) });
        Assert.Null(Button);
        _town.Become(ClanTown.Own);
        _player.Wait(0.1);
        Assert.Equal(0, Button!.Badge);
        // Twelve messages, \"0\" to \"11\": the badge keeps the full 12 while the screen shows
        // \"9+\", and the opened chat shows \"11\" as the last one.
        for (int i = 0; i < 12; i++)
            _chat.Say(2, $"{i}");
        _player.Wait(0.1);
        Assert.Equal(12, Button.Badge);
        Assert.True(_player.Sees(TextData.Literal("9+")));

        _player.Press(Button);
        Assert.True(_player.Sees(TextData.Literal("11")));
        Assert.Equal(0, Button.Badge);
        // After leaving the club the player can still read the open chat, but its button is gone.
        _town.Become(null);
        _player.Wait(0.5);
        Assert.Null(Button);
        Assert.NotNull(ChatPanel.Opened);
    }

    [Fact]
    public void The_banner_shows_the_latest_that_others_say_and_leads_to_an_answer()
    {
        _town.Become(ClanTown.Own);
        _player.Show(new Engine.Element { Behaviours = [new ChatNotificationBar(_services)] });
        // The setting must still be off here, as the press on the toggle below is what turns it
        // on.
        _chat.Say(2, "Nobody has asked yet");
        Assert.Null(Banner());

        ChatPanel.Open(_services);
        _player.Wait(0.5);
        _player.Press(Stage.Current.Root.Find<SliderToggle>()!);
        _chat.Say(2, "It is open");
        Assert.Null(Banner());
        ChatPanel.Opened!.Close();
        _player.Wait(0.5);

        _chat.Say(2, "First");
        _chat.Say(3, "Second");
        // The player's own message comes last but must not replace \"Second\" in the banner.
        _chat.SendMessage("Own");
        Assert.Equal("Second", Banner());
        _player.Wait(5);
        Assert.Null(Banner());

        _chat.MutePlayer(ClanTown.Managers[3].ProfileId);
        _chat.Say(3, "Muted");
        Assert.Null(Banner());
        // Deleted before any time passes, so the banner must not show a message that is already
        // gone.
        _chat.Delete(_chat.Say(2, "Oops"));
        _player.Wait(0.5);
        Assert.Null(Banner());

        _chat.Say(2, "Who starts?");
        _player.Wait(0.5);
        _player.Press(Texts.Chat_Reply);
        Assert.Null(Banner());
        // No field is pressed first: the reply must have opened the chat with the focus in its
        // input.
        _player.Type("Quintero");
        _player.Enter();
        Assert.Equal("Quintero", _chat.History[^1].Body);
    }

    [Fact]
    public void Over_a_popup_the_banner_offers_no_reply_and_a_covered_chat_takes_no_text()
    {
        _town.Become(ClanTown.Own);
        GameplaySettingsManager.ChatBanners.IsOn = true;
        _player.Show(new Engine.Element { Behaviours = [new ChatNotificationBar(_services)] });
        _chat.Say(2, "Good morning");
        _player.Wait(0.5);
        Assert.True(_player.Sees(Texts.Chat_Reply));
        GenericModalPopup popup = new(TextData.Literal("A new week"));
        popup.AddConfirmAction(Texts.Popup_Ok).Open();
        _player.Wait(0.5);
        Assert.Equal("Good morning", Banner());
        Assert.False(_player.Sees(Texts.Chat_Reply));
        _chat.Say(2, "Who starts?");
        Assert.Equal("Who starts?", Banner());
        Assert.False(_player.Sees(Texts.Chat_Reply));

        // The banner may have been open before the popup, and must not take its keyboard focus.
        ChatPanel.Open(_services);
        _player.Wait(0.5);
        // The popup covers the chat, so this text must be lost. Had the input taken it, the
        // message sent below would hold both names instead of \"Holloway\" alone.
        _player.Type("Quintero");
        popup.Close();
        _player.Wait(0.5);
        _player.Type("Holloway");
        _player.Enter();
        Assert.Equal("Holloway", _chat.History[^1].Body);
    }

    [Fact]
    public void A_message_that_arrives_after_the_menu_is_gone_stays_unread()
    {
        _town.Become(ClanTown.Own);
        GameplaySettingsManager.ChatBanners.IsOn = true;
        Engine.Element menu = new() { Behaviours = [new ChatNotificationBar(_services)] };
        _player.Show(menu);
        _chat.Say(2, "On the screen");
        // The tuple is built from left to right, so `Banner` lets its time pass before the count
        // is read. A message shown in the banner counts as read.
        Assert.Equal(("On the screen", 0), (Banner(), _chat.UnreadMessages.Value));

        menu.Destroy();
        _chat.Say(2, "Where are you?");
        _player.Wait(0.5);
        Assert.Equal((null, 1), (Banner(), _chat.UnreadMessages.Value));
    }

    /// <summary>
    /// The text of the second label in the first toast, or null without a toast. Each call also
    /// lets 0.1 seconds pass, which counts towards the time a banner stays.
    /// </summary>
    private string? Banner()
    {
        _player.Wait(0.1);
        return Stage.Current.Root.Find<Toast>()?.FindAll<Engine.Text.Label>().ElementAt(1).Text;
    }
}
