using Material.Icons;
using Zarn.UI.Avatars;

namespace Zarn.UI.Screens;

/// <summary>The header of the main menu: the player's avatar, the balances, and the bell for notifications.</summary>
public class BalanceHeader : Element
{
    /// <summary>Its height.</summary>
    public const float BarHeight = 128;

    private const float ProfileAt = 32, ProfileFromTop = 16, AvatarSize = 88, BellAt = 20;

    private readonly AvatarFrame _avatar = new(AvatarSize);
    private readonly IconButton _bell;

    /// <param name="balances">The balances, from left to right.</param>
    public BalanceHeader(params ReadOnlySpan<Balance> balances)
    {
        _bell = new IconButton(MaterialIconKind.Bell) { Press = () => Guard.Raise(BellPressed) };
        Profile = new PictureButton(_avatar, AvatarSize / 2)
        {
            Name = "Profile",
            Place = Place.At(ProfileAt, ProfileFromTop, AvatarSize, AvatarSize),
            Press = () => Guard.Raise(ProfilePressed),
        };
        Row right = new() { Place = Place.Right(BellAt) };
        foreach (Balance balance in balances)
            right.Children.Add(balance);
        right.Children.Add(_bell);
        Place = Place.Top(height: BarHeight);
        Children = [Profile, right];
    }

    /// <summary>Raised when the player presses the avatar.</summary>
    public event Action? ProfilePressed;

    /// <summary>Raised when the player presses the bell.</summary>
    public event Action? BellPressed;

    /// <summary>The button with the player's avatar.</summary>
    public Element Profile { get; }

    /// <summary>The player's avatar; null until it is known.</summary>
    public Element? Avatar { set => _avatar.Picture = value; }

    /// <summary>The player's level; 0 until it is known.</summary>
    public int Level { get => _avatar.Level; set => _avatar.Level = value; }

    /// <summary>The number of new notifications.</summary>
    public int News { get => _bell.Badge; set => _bell.Badge = value; }

    /// <summary>Whether there are any notifications. If not, the bell is disabled.</summary>
    public bool HasNotifications { get => _bell.Interactable; set => _bell.Interactable = value; }
}
