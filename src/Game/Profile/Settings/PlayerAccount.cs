using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Online;
using Zarn.Platform.Consent;
using Zarn.UI.Overlays;

namespace Zarn.Profile.Settings;

/// <summary>The player's account, and the actions on it.</summary>
public sealed record PlayerAccount
{
    /// <summary>The id by which the league and its staff know the player.</summary>
    public required Guid ProfileId { get; init; }

    public required ILive<ProfileData?> Player { get; init; }

    /// <summary>Whether the player is a guest, who exists on this device only.</summary>
    public required Func<bool> IsGuest { get; init; }

    /// <summary>Lets a guest connect an account, and asks all questions for it. True once the player belongs to an account.</summary>
    public required Func<Element, Task<bool>> Link { get; init; }

    public required Action SignOut { get; init; }

    /// <summary>What becomes of the player's actions without an answer if they sign out now; empty if there are none.</summary>
    public required Func<TextData> WarnBeforeLeaving { get; init; }

    /// <summary>Deletes the player for good, and logs out. After a refusal nothing has changed.</summary>
    public required Func<Task<OnlineAsyncResult<string>>> Delete { get; init; }

    internal static PlayerAccount Of(OnlineSDK online, Errands errands, AccountsManagers accounts, UserAgreementManager agreement, IRestart game) => new()
    {
        ProfileId = online.ProfileId,
        Player = accounts.Profiles.Profile,
        IsGuest = () => accounts.Accounts.LinkingStatus == EAccountLinkStatus.NotLinked,
        Link = owner => AccountLinking.Start(accounts.Accounts, owner),
        SignOut = game.RequestLogout,
        WarnBeforeLeaving = () => OnItsWay.WarnBeforeLeaving(errands),
        Delete = agreement.DeleteAccount,
    };
}
