using Zarn.SportsData;
using Zarn.Storage;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>Shows new messages in a banner while the chat is closed, if the player has switched that on. A new one replaces the one before.</summary>
public sealed class ChatNotificationBar : Behaviour
{
    private const float AvatarSize = 80;

    private readonly ChatServices _services;
    private (ChatData Message, Toast Toast)? _shown;

    public ChatNotificationBar(ChatServices services)
    {
        _services = services;
        ObeySetting();
        // Not followed: the chat in which it is turned may lie over a game, which covers this.
        GameplaySettingsManager.ChatBanners.Changed += ObeySetting;
        services.Chat.OnNewMessage += Show;
        services.Chat.OnChatHistoryChanged += OnHistoryChanged;
        services.Openings.Changed += Hide;
    }

    private void ObeySetting() => _services.Chat.NotificationsActive = GameplaySettingsManager.ChatBanners.IsOn;

    private void Hide()
    {
        _shown?.Toast.Close();
        _shown = null;
    }

    protected override void OnDestroyed()
    {
        GameplaySettingsManager.ChatBanners.Changed -= ObeySetting;
        _services.Chat.OnNewMessage -= Show;
        _services.Chat.OnChatHistoryChanged -= OnHistoryChanged;
        _services.Openings.Changed -= Hide;
        // Without the banner the messages that come must count as unread.
        Hide();
        _services.Chat.NotificationsActive = false;
        base.OnDestroyed();
    }

    private void Show(ChatData message)
    {
        if (!GameplaySettingsManager.ChatBanners.IsOn || ChatPanel.Opened is not null || message is not { Type: DataType.Message, Owner: false, Muted: false })
            return;
        AvatarFrame avatar = new(AvatarSize, new AvatarArt(AvatarSize, PlayerAvatar.Of(message.Member)));
        Toast toast = new(avatar, ChatTexts.NameOf(message.Member), message.Body);
        toast.AddAction(Texts.Chat_Reply, Reply);
        // Replying opens the chat, which a popup would cover.
        toast.Follow(OverlayHost.Current.Popups.AreOpen, areOpen => toast.HasButtons = !areOpen);
        _shown = (message, toast);
        toast.Show();
    }

    private void Reply() => ChatPanel.Open(_services);

    /// <summary>Hides the banner when its message is deleted.</summary>
    private void OnHistoryChanged(ChatChange change)
    {
        if (_shown is var (message, _) && !(_services.Chat.Find(message) is >= 0 and int index && _services.Chat.History[index].Type == DataType.Message))
            Hide();
    }
}
