using Material.Icons;
using SkiaSharp;

namespace Zarn.Chat.Screens;

/// <summary>Leads to the chat, and says how much is new there. It is there as long as the player is in a club.</summary>
public sealed class ChatButton : Element
{
    private readonly ChatServices _services;
    private readonly IconButton _button;
    private readonly Guid? _followedEvent;

    /// <param name="services">What the chat needs.</param>
    /// <param name="ground">What it stands on.</param>
    /// <param name="followedEvent">The event that is watched where it stands.</param>
    public ChatButton(ChatServices services, IconButtonGround ground = IconButtonGround.None, Guid? followedEvent = null)
    {
        (_services, _followedEvent) = (services, followedEvent);
        _button = new IconButton(MaterialIconKind.MessageText, ground) { Press = OnClick, Active = false };
        Children = [_button];
        Follow(services.Clans.Clan, own => _button.Active = own.IsMember);
        Follow(services.Chat.UnreadMessages, count => _button.Badge = count);
    }

    private void OnClick() => ChatPanel.Open(_services, this, followedEvent: _followedEvent);
}
