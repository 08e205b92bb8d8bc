using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Online;
using Zarn.Platform.Consent;

namespace Zarn.Profile.Settings;

/// <summary>The account that the player plays with, and what can become of it.</summary>
public sealed record PlayerAccount
{
    /// <summary>By which the league and its staff know the player.</summary>
    public required Guid ProfileId { get; init; }

    public required ILive<ProfileData?> Player { get; init; }

    /// <summary>Whether the player lives on this device only.</summary>
    public required Func<bool> IsGuest { get; init; }

    /// <summary>Leads a guest to an account, with all questions on the way. True once the player belongs to one.</summary>
    public required Func<Element, Task<bool>> Link { get; init; }

    public required Action SignOut { get; init; }

    /// <summary>Whether nobody knows yet what has come of something that the player has done.</summary>
    public required Func<bool> IsWaitingForLeague { get; init; }

    /// <summary>Deletes the player for good, and leads out of the game. After a refusal everything is as before.</summary>
    public required Func<Task<OnlineAsyncResult<string>>> Delete { get; init; }

    internal static PlayerAccount Of(OnlineSDK online, Errands errands, AccountsManagers accounts, UserAgreementManager agreement, IRestart game) => new()
    {
        ProfileId = online.ProfileId,
        Player = accounts.Profiles.Profile,
        IsGuest = () => accounts.Accounts.LinkingStatus == EAccountLinkStatus.NotLinked,
        Link = owner => AccountLinking.Start(accounts.Accounts, owner),
        SignOut = game.RequestLogout,
        IsWaitingForLeague = () => errands.AreOnTheirWay,
        Delete = agreement.DeleteAccount,
    };
}
