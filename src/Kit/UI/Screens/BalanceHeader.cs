using Material.Icons;
using Zarn.UI.Avatars;

namespace Zarn.UI.Screens;

/// <summary>The top of the main menu: who one is, what one has, and the bell.</summary>
public class BalanceHeader : Element
{
    /// <summary>Its height.</summary>
    public const float BarHeight = 128;

    private const float ProfileAt = 32, ProfileFromTop = 16, AvatarSize = 88, BellAt = 20;

    private readonly AvatarFrame _avatar = new(AvatarSize);
    private readonly IconButton _bell;

    /// <summary>With these balances, from left to right.</summary>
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

    /// <summary>The player wants to see the own profile.</summary>
    public event Action? ProfilePressed;

    /// <summary>The player wants to see what is new.</summary>
    public event Action? BellPressed;

    /// <summary>The player's picture, to be pressed.</summary>
    public Element Profile { get; }

    /// <summary>The player's avatar; null before it is known.</summary>
    public Element? Avatar { set => _avatar.Picture = value; }

    /// <summary>The player's level; 0 before it is known.</summary>
    public int Level { get => _avatar.Level; set => _avatar.Level = value; }

    /// <summary>How many notifications are new.</summary>
    public int News { get => _bell.Badge; set => _bell.Badge = value; }

    /// <summary>Whether there are notifications at all; without any the bell is greyed.</summary>
    public bool HasNotifications { get => _bell.Interactable; set => _bell.Interactable = value; }
}
