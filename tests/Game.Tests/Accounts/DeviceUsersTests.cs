/*
 * Checks which stored user a device signs in at its next start, and for which league that user
 * counts. Each test drives a running game through the methods of Device, closes and reopens it
 * with StartAgain, and compares the returned player with the earlier one. Saved and Save go past
 * the game and read or write the stored lists as JSON, so that a test can plant entries of its
 * own. Whatever must not be there yet when the game closes is planted in StartAgain's callback,
 * which runs after the shutdown and before the next start.
 */
using Zarn.Accounts;
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Game.Tests.Accounts;

/// <summary>The users that a device keeps for each league. The tests' own league counts as the one in the box.</summary>
public sealed class DeviceUsersTests
{
    private const string Elsewhere = "https://league.example";

    /// <summary>
    /// Both files lie in the data folder. Users of the tests' own league are planted in the first,
    /// and users of another league in the second.
    /// </summary>
    private const string Box = "mobile-users.json", Other = "mobile-users-elsewhere.json";

    /// <summary>Whoever runs the other league would otherwise learn the id that opens the player here, and the other way round.</summary>
    [Fact]
    public void A_player_of_another_league_is_neither_signed_in_nor_touched()
    {
        using OnlinePlay play = new();
        // With a time of use one year ahead, this user would win any choice that went by the
        // latest use alone. Only his league speaks against him.
        MobileUserInfo other = new()
        {
            MobileUserId = Guid.NewGuid(),
            League = Elsewhere,
            Name = "ZarnGuestUser",
            RoamingProfileId = Guid.NewGuid(),
            LastUsedAt = Time.UtcNow.AddYears(1),
        };
        // Goes into the file of the own league although the user belongs elsewhere, so the league
        // has to be read from the entry and not from the file.
        Save(other);
        // Marks the guest as remembered, so that the null that follows is not owed to a guest who
        // has signed out.
        LiteLocalStorageManager.SaveString("zarn_guestdata", """{"IsRemembered":true}""");
        Assert.Null(play.StartAgain());

        // From here on one player goes through all that changes the list: he starts as a guest,
        // links an account, signs out, plays as a guest again and deletes his account. The foreign
        // user must outlast every step.
        Guid guest = play.PlayAsGuest();
        Assert.NotEqual(other.RoamingProfileId, guest);
        Assert.Equal(guest, play.StartAgain());
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        // Linking keeps the player, so the id from before still comes back.
        Assert.Equal(guest, play.StartAgain());
        Assert.Null(play.StartAgain(afterSigningOut: true));
        play.PlayAsGuest();
        Assert.True(play.Wait(play.Accounts.DeleteAccount()).IsSuccess);
        Assert.Null(play.StartAgain());

        // The comparison covers the whole entry. A changed time of use would fail as much as a
        // missing user, and Single shows that no user of this league is left.
        Assert.Equal(other, Assert.Single(Saved()));
        Assert.Equal(other, Assert.Single(new MobileUsersStorage(Elsewhere).GetMobileUsers()!));
        // A sign-in tried with the foreign id could fail without a trace in the results, so the
        // log is searched for the id too.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Message.Contains($"{other.MobileUserId}", StringComparison.Ordinal));

        // Unlike signing out or deleting one account, this empties the list for the other league
        // as well.
        play.Accounts.DeleteMobileAccounts();
        Assert.Empty(Saved());
    }

    /// <summary>Earlier versions remembered a guest in all leagues or in none.</summary>
    [Fact]
    public void A_guest_is_asked_who_he_is_only_in_the_league_in_which_he_has_signed_out()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        // Being forgotten in the other league must not count here, so the guest still comes back.
        GuestData.Save(Elsewhere, isRemembered: false);
        Assert.Equal(guest, play.StartAgain());
        Assert.Null(play.StartAgain(afterSigningOut: true));

        // Puts back the form without a league, and then adds an entry for the other league. The
        // addition must not lose the older value, which still holds for this league.
        LiteLocalStorageManager.SaveString("zarn_guestdata", """{"IsRemembered":true}""");
        GuestData.Save(Elsewhere, isRemembered: false);
        Assert.Equal(guest, play.StartAgain());

        play.Accounts.DeleteMobileAccounts();
        Assert.Equal("", LiteLocalStorageManager.GetString("zarn_guestdata"));
    }

    /// <summary>In files of earlier versions users have no league.</summary>
    [Theory]
    [InlineData(false, "http://127.0.0.1:7717")]
    [InlineData(false, Elsewhere)]
    [InlineData(true, "http://localhost:1234")]
    [InlineData(true, Elsewhere)]
    [InlineData(true, "")]
    public void A_player_of_an_earlier_version_comes_back_as_himself_here_and_in_the_last_league(bool hasAccount, string lastLeague)
    {
        using OnlinePlay play = new();
        Guid player = play.PlayAsGuest();
        if (hasAccount)
            Assert.True(play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht"))).IsSuccess);
        MobileUserInfo user = Assert.Single(Saved());

        Assert.Equal(player, play.StartAgain(meanwhile: () =>
        {
            // Replaces the whole list while the game is closed, so that the next start has only
            // this entry without a league to go by. A guest is written as guest and remembered, an
            // account as neither.
            File.WriteAllText(
                Path.Combine(Folders.Data, Box),
                $$"""
                [{"MobileUserId":"{{user.MobileUserId}}","Name":"{{user.Name}}","RoamingProfileId":"{{player}}","LastUsedAt":"2026-03-01T12:00:00Z","IsGuest":{{(hasAccount ? "false" : "true")}},"Email":"","IsValid":true}]
                """);
            LiteLocalStorageManager.SaveString("zarn_guestdata", $$"""{"IsRemembered":{{(hasAccount ? "false" : "true")}}}""");
            // The league played last decides where else the entry counts. With Elsewhere the user
            // is expected there too; with a local address or none he is expected only here.
            LiteLocalStorageManager.SaveString("CachedLeague", lastLeague);
        }));
        // The first start has dealt with the old file. A second one shows that what it left behind
        // still leads to the same player.
        Assert.Equal(player, play.StartAgain());

        Guid[] expected = lastLeague == Elsewhere ? [user.MobileUserId] : [];
        Assert.Equal(expected, new MobileUsersStorage(Elsewhere).GetMobileUsers()!.Select(static one => one.MobileUserId));
        Assert.Empty(new MobileUsersStorage("https://third.example").GetMobileUsers()!);
        // Signing out of an account forgets it here alone.
        play.StartAgain(afterSigningOut: true);
        Assert.Equal(expected, new MobileUsersStorage(Elsewhere).GetMobileUsers()!.Select(static one => one.MobileUserId));
    }

    /// <summary>An earlier version has one list for all leagues, and saves it without their names.</summary>
    [Fact]
    public void Who_returns_to_an_earlier_version_and_comes_back_is_himself_in_every_league()
    {
        using OnlinePlay play = new();
        Guid here = play.PlayAsGuest();
        MobileUserInfo user = Assert.Single(Saved());
        // Another user id and another player, so that a mix-up of the two leagues shows in either
        // value.
        MobileUserInfo elsewhere = user with { MobileUserId = Guid.NewGuid(), League = Elsewhere, RoamingProfileId = Guid.NewGuid() };

        Assert.Equal(here, play.StartAgain(meanwhile: () =>
        {
            // The other league's user already stands in his own file, while the entry planted next
            // has no league, the user id from here and a newer time. It must neither replace this
            // one nor bring its random player id here.
            File.WriteAllText(Path.Combine(Folders.Data, Other), JsonHelper.ToJson(new[] { elsewhere }));
            // There the same id has opened a new player in the other league.
            Save(Assert.Single(Saved(Box)) with { League = "", RoamingProfileId = Guid.NewGuid(), LastUsedAt = Time.UtcNow.AddHours(1) });
            LiteLocalStorageManager.SaveString("CachedLeague", Elsewhere);
        }));
        // One entry with the old id shows that the two lists were joined without a duplicate.
        Assert.Equal(user.MobileUserId, Assert.Single(play.Online.Services.MobileUsers.GetMobileUsers()!).MobileUserId);
        Assert.Equal(elsewhere, Assert.Single(new MobileUsersStorage(Elsewhere).GetMobileUsers()!));
    }

    /// <summary>A sign-in that is cut off leaves a user who never had a session.</summary>
    [Fact]
    public void What_sign_ins_have_left_behind_goes_and_the_players_stay()
    {
        using OnlinePlay play = new();
        Guid owner = play.MakeAccount("nachtschicht");
        Guid guest = play.PlayAsGuest();
        play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht")));
        // Two users by now: the guest, and the account that was connected after him.
        MobileUserInfo[] players = [.. Saved()];
        MobileUserInfo left = players[0] with { MobileUserId = Guid.NewGuid(), RoamingProfileId = null, LastUsedAt = Time.UtcNow.AddHours(1) };
        // Four kinds of entry that must go: two without a player, under different names and with
        // the latest time of use, one with a player but a strange name, and one with an empty user
        // id.
        MobileUserInfo[] leftovers =
        [
            left with { Name = "ZarnGuestUser" }, left with { Name = "ZarnVelmoraConnectUser" },
            players[0] with { MobileUserId = Guid.NewGuid(), Name = "somebody" }, players[0] with { MobileUserId = Guid.Empty },
        ];
        // The leftovers stand first, so that neither place nor time speaks for the real players.
        Save([.. leftovers, .. players]);

        Assert.Equal(owner, play.StartAgain());
        // Compares the order too: removing the leftovers must not rearrange those who stay.
        Assert.Equal(players.Select(static one => one.MobileUserId), Saved().Select(static one => one.MobileUserId));
        Assert.Null(play.StartAgain(afterSigningOut: true));
        // Signing out has dropped the account's user, yet the guest's own user was kept and opens
        // the same player.
        Assert.Equal(guest, play.PlayAsGuest());

        // Nobody could open the player of a second guest again.
        MobileUserInfo second = Assert.Single(Saved()) with { MobileUserId = Guid.NewGuid(), LastUsedAt = default };
        // The second guest stands first but has the lowest time of use, so the guest used last is
        // signed in. The second has a player and therefore stays in the list.
        Save([second, .. Saved()]);
        Assert.Equal(guest, play.StartAgain());
        Assert.Contains(second, Saved());
    }

    /// <summary>
    /// Reads the files anew at each call. A missing file throws, so both must exist by then.
    /// </summary>
    private static List<MobileUserInfo> Saved() => [.. Saved(Box), .. Saved(Other)];

    private static List<MobileUserInfo> Saved(string file) =>
        JsonHelper.ParseJson<List<MobileUserInfo>>(File.ReadAllText(Path.Combine(Folders.Data, file)))!;

    /// <summary>
    /// Overwrites the whole list of the own league and leaves the other file as it is. Users whom
    /// Saved took from that other file would stand in both afterwards.
    /// </summary>
    private static void Save(params MobileUserInfo[] users) => File.WriteAllText(Path.Combine(Folders.Data, Box), JsonHelper.ToJson(users));
}
