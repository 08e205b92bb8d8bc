using Material.Icons;
using Zarn.Online.Tracking;

namespace Zarn.Community.Links;

/// <summary>A service on which players meet.</summary>
/// <param name="Name">Its name in analytics.</param>
/// <param name="Link">The address of its front page.</param>
internal sealed record SocialMedia(string Name, string Link, TextData Title, TextData Description, MaterialIconKind Icon)
{
    /// <summary>All services, in the order in which they are shown.</summary>
    public static IReadOnlyList<SocialMedia> All { get; } =
    [
        new("Discord", "https://discord.com", Texts.Community_Discord, Texts.Community_Discord_Description, MaterialIconKind.Headset),
        new("X", "https://x.com", Texts.Community_X, Texts.Community_X_Description, MaterialIconKind.AlphaX),
        new("Instagram", "https://www.instagram.com", Texts.Community_Instagram, Texts.Community_Instagram_Description, MaterialIconKind.Camera),
        new("Facebook", "https://www.facebook.com", Texts.Community_Facebook, Texts.Community_Facebook_Description, MaterialIconKind.ThumbUp),
    ];

    /// <summary>Opens the service in the browser.</summary>
    /// <param name="originPage">The page on which the player has pressed it, for analytics.</param>
    public void OpenLink(string originPage)
    {
        TrackingEvents.SendOptionClick(originPage, Link, Name);
        Browser.Open(Link);
    }
}
