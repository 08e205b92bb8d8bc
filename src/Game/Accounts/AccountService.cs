using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Startup.Storage;

namespace Zarn.Accounts;

/// <summary>The account that the game plays with on this device. So far that is its guest.</summary>
internal sealed class AccountService(OnlineSDK online) : IAccountService
{
    private const string GuestName = "ZarnGuestUser";
    private const string GuestDataKey = "zarn_guestdata";

    private static readonly OnlineCall _openSession = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Login);
    private static readonly OnlineCall _closeSession = new(FeatureCode.Core, FeatureCoreCode.Connecting, LogCategory.Login) { FailureLevel = LogLevel.Warning };

    public bool HasSignedOut => LiteLocalStorageManager.GetString(GuestDataKey) == Remembered(false);

    public async Task<OnlineAsyncResult<Session>> ConnectAsGuest(CancellationToken cancellationToken)
    {
        MobileUsersStorage users = online.Services.MobileUsers;
        MobileUserInfo? guest = users.GetMobileUsers()?.Where(user => user is { IsValid: true, IsGuest: true }).MaxBy(user => user.LastUsedAt)
            ?? users.CreateUser(GuestName);
        if (guest is null)
            return ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserCreation);
        OnlineAsyncResult<Session> session =
            await online.Send(online.Services.Facade.CreateSession(new PlayerCredentials(guest.MobileUserId)), _openSession, cancellationToken);
        if (session.IsSuccess)
            LiteLocalStorageManager.SaveString(GuestDataKey, Remembered(true));
        return session;
    }

    public async Task Logout(bool keepAccount)
    {
        LiteLocalStorageManager.Clear();
        if (!keepAccount)
            LiteLocalStorageManager.SaveString(GuestDataKey, Remembered(false));
        if (online.Services.Session is not null)
            await online.Send(online.Services.Facade.DeleteSession(), _closeSession);
    }

    private static string Remembered(bool isRemembered) => $$"""{"IsRemembered":{{(isRemembered ? "true" : "false")}}}""";
}
