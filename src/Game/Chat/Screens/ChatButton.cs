using Material.Icons;
using Zarn.Online.Parameters;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>Opens the chat, and shows how many messages are new. It is hidden while the player has no club.</summary>
public sealed class ChatButton : Element
{
    private readonly ChatServices _services;
    private readonly IconButton _button;
    private readonly Box _ground;
    private readonly Guid? _followedEvent;

    /// <param name="services">What the chat needs.</param>
    /// <param name="floats">Whether it floats over a screen, and so fills its parent to place itself there.</param>
    /// <param name="followedEvent">The event that the screen around it shows.</param>
    public ChatButton(ChatServices services, bool floats = false, Guid? followedEvent = null)
    {
        (_services, _followedEvent) = (services, followedEvent);
        _button = new IconButton(MaterialIconKind.MessageText, floats ? IconButtonGround.Alone : IconButtonGround.None) { Press = OnClick };
        _ground = new Box(Color.Clear, radius: 16) { Active = false, Shadow = floats ? Shadows.Passing : null, Children = [_button] };
        if (floats)
        {
            _ground.Place = _button.Place = Place.Fill();
            _ground.Add(new KeptFree());
        }
        Children = [_ground];
        Follow(services.Clans.Clan, _ => ShowButton());
        Follow(services.Switches.On, _ => ShowButton());
        Follow(services.Chat.UnreadMessages, count => _button.Badge = count);
    }

    private void ShowButton() => _ground.Active = _services.Clans.Clan.Value.IsMember && _services.Switches.GetFeatureSwitch(FeatureSwitch.ClanChatV2);

    private void OnClick() => ChatPanel.Open(_services, this, followedEvent: _followedEvent);
}
