using System.Numerics;
using Zarn.Gallery;

namespace Zarn.Clans.Screens;

/// <summary>Who wants to join the player's club, who is invited, and who has to leave.</summary>
internal sealed class ClubAskingPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("clubs-requests", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Asked(3)))) { AlsoLight = true },
        new("clubs-requests-too-many", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Asked(4)))) { Size = _wide },
        new("clubs-requests-ended", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Ended()))) { Then = static (_, page) => page.FindAll<Button>().Last().Click() },
        new("clubs-new-members", static () =>
        {
            ClubTown town = new(ClubTown.Own with
            {
                PrivacyType = ClanPrivacyType.Public,
                Members = [.. ClubTown.Own.Members.Select(static member => member with { AddedAt = TimeUtils.ServerTime() })],
            });
            return new ClubNewcomers(town).MakePage(ClubPictures.Services(town));
        }),
    ];

    /// <summary>A club of seven whom some of the others ask.</summary>
    private static ClubTown Asked(int managers)
    {
        ClubTown town = new(ClubTown.Own);
        foreach (Accounts.ProfileData manager in ClubTown.Managers.TakeLast(managers))
            town.Ask(manager.ProfileId);
        return town;
    }

    private static ClubTown Ended()
    {
        ClubTown town = Asked(2);
        town.Refusal = ClubTown.Refuse(Online.Errors.FeatureClanCode.AcceptJoinRequestExpired, Online.Sdk.ErrorDetails.InvitationExpired);
        return town;
    }
}
