/*
 * Calls the platform's services through a signed-in OnlinePlay and checks how refusals, lost
 * answers and an ended session reach the game. Requests come from a client under Online.Services,
 * go through RegisterAsyncRequest and are finished by Wait. Where trouble is needed, the league's
 * Disturbances cause it. The last test is about the list of users stored on the device, including
 * its file.
 */
using Zarn.Engine.Devices;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

public sealed class ServicesClientTests
{
    private const int WrongPassword = 6930;

    [Fact]
    public void A_refusal_brings_the_platforms_own_number_and_no_password_into_the_log()
    {
        using OnlinePlay play = new();
        play.SignIn();
        VelmoraConnectClient accounts = play.Online.Services.VelmoraConnect;
        // Creates the account first, so that the second call, with the same name and create set to
        // false, differs in its password.
        Assert.True(play.Wait(play.Online.RegisterAsyncRequest(accounts.LaunchVelmoraConnectAuthentication("Tilda", "swordfish", create: true))).IsSuccess);

        OnlineQueuedAsyncResult<AccountLink> refused =
            play.Wait(play.Online.RegisterAsyncRequest(accounts.LaunchVelmoraConnectAuthentication("Tilda", "sturgeon", create: false)));

        Assert.Equal(WrongPassword, refused.Error?.Code);
        // Converting the result must keep the platform's number and add the feature codes of the
        // caller.
        Assert.Equal(ServiceError.CreateVelServiceError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, WrongPassword), refused.ToResult(FeatureCode.Core, FeatureCoreCode.MobileUserLinker).Error);
        // The search for "fish" also covers "swordfish", so neither the accepted nor the refused
        // password may appear.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Message.Contains("fish", StringComparison.Ordinal) || entry.Message.Contains("sturgeon", StringComparison.Ordinal));
    }

    /// <summary>A player gets the pack only once, so a repeated request could be refused.</summary>
    [Fact]
    public void A_welcome_pack_whose_answers_are_lost_is_given_once_and_arrives()
    {
        using OnlinePlay play = new();
        play.SignIn();
        string url = $"{play.Online.Urls.Resource("spacesOffers", 1)}?tags=Ftue&offset=0&limit=10";
        // Takes the offer's id and revision from the league's own list, since applying it needs
        // both.
        Offer welcome = play.Wait(play.Online.RegisterCustomAsyncRequest(ZarnHttpRequest.Get(url))).Result!.GetResponseAs<OfferList>()!.Offers[0];

        // The first two answers to applyOffer are lost, so the game has to repeat the request to
        // learn the result.
        play.League.Disturbances.CutOff("applyOffer", times: 2);
        OnlineQueuedAsyncResult<OfferTransaction> given =
            play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PlayerInventory.ApplyOffer(welcome.OfferId, welcome.Revision)));

        Assert.True(given.IsSuccess, $"{given.Error}");
        List<InventoryItem> held = play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PlayerInventory.RequestInventoryAll())).Result!;
        // Compares what the answer says was given with what the player now holds. A pack booked
        // twice would leave more in the inventory than the answer names.
        Assert.All(given.Result.Items, item => Assert.Equal(item.Quantity, held.Single(other => other.ItemId == item.ItemId).Quantity));
    }

    [Fact]
    public void A_session_that_the_league_no_longer_knows_is_told_once()
    {
        using OnlinePlay play = new();
        play.SignIn();
        NotificationListener notices = play.Online.Services.CreateNotificationListener(NotificationSource.Authentication);

        // From here on the league answers persona requests with 401, as if it had forgotten the
        // session.
        play.League.Disturbances.Refuse("persona", status: 401);
        // Two refused requests, because a second one must not produce a second notice.
        for (int i = 0; i < 2; i++)
            play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.Persona.SearchPersona("Tilda")));

        Assert.False(play.Online.Services.HasValidSession);
        Assert.True(notices.TryPop(out Notification notice));
        Assert.Equal("SessionExtensionFailed", notice.Type);
        // The first TryPop took the only notice, so the queue must be empty now.
        Assert.False(notices.TryPop(out _));
    }

    [Fact]
    public void The_devices_users_are_kept_for_their_owner_alone_and_know_whom_they_played_as()
    {
        using OnlinePlay play = new();
        MobileUsersStorage users = play.Online.Services.MobileUsers;
        MobileUserInfo guest = users.CreateUser("ZarnGuestUser")!;
        // Creates a second user and removes it again; the single entry expected below shows that
        // the deletion worked and spared the guest.
        users.DeleteUser(users.CreateUser("other")!.MobileUserId);

        // Signing in under the guest's id is what links the stored user to a profile, which is
        // checked next.
        Session session = play.SignIn(guest.MobileUserId);

        MobileUserInfo kept = Assert.Single(users.GetMobileUsers()!);
        Assert.Equal((session.ProfileId, true), (kept.RoamingProfileId, kept.IsGuest));
        string file = Path.Combine(Folders.Data, "mobile-users.json");
        // Unix file modes don't exist on Windows, where the call would throw. Elsewhere the owner
        // alone may read and write the file.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        // Leaves JSON that breaks off, like a write that was interrupted. The user must still be
        // found, the damaged file must be set aside as .broken, and the log must hold exactly one
        // error.
        File.WriteAllText(file, """[{"MobileUserId":""");
        Assert.Equal(kept.MobileUserId, Assert.Single(users.GetMobileUsers()!).MobileUserId);
        Assert.True(File.Exists($"{file}.broken"));
        Assert.Single(play.Log.Entries, entry => entry.Level == LogLevel.Error);
    }

    private sealed record OfferList
    {
        public List<Offer> Offers { get; init; } = [];
    }

    private sealed record Offer
    {
        public Guid OfferId { get; init; }
        public uint Revision { get; init; }
    }
}
