/*
 * Checks how the player's own profile is changed and shown, and how other profiles are looked up
 * and remembered. A change reaches the game in two ways, as the answer to its request and as a
 * notice from the league, and several tests force one of them to come first. Disturbances refuse
 * or hold back chosen requests until Calm, and Pass moves the game's time on, so that waiting
 * requests end and remembered profiles expire. Tests that watch changes first wait for level 1,
 * which is written shortly after the sign-in.
 */
using Zarn.Accounts;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Accounts;

public sealed class ProfileTests
{
    [Fact]
    public void A_name_is_changed_everywhere_or_refused_with_its_reason()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        // The level comes a moment later, and changes the profile too.
        play.Until(() => play.Profiles.Profile.Value is { ManagerLevel: 1 });
        string first = play.Profiles.Profile.Value!.Name;
        List<string> seen = [];
        play.Profiles.Profile.Changed += () => seen.Add(play.Profiles.Profile.Value!.Name);

        Assert.True(play.Wait(play.Profiles.UpdateProfile("Nachtschicht", new PersonaObject { Avatar = "A_03" })).IsSuccess);
        Assert.Equal("Nachtschicht", play.Profiles.Profile.Value!.Name);
        // The lookup ignores upper and lower case: the name was saved with a capital letter and is
        // asked for without one.
        Assert.Equal(guest, play.Wait(play.Profiles.GetProfileIdFromNameAsync("nachtschicht", CancellationToken.None)).Result);
        // One change may be announced more than once, hence Distinct. What may not appear in
        // between is the old name or any other.
        Assert.Equal(["Nachtschicht"], seen.Distinct());

        play.StartAgain(afterSigningOut: true);
        play.Wait(play.Accounts.ConnectToAccount(Device.New("other"))); // Links the guest to an account, so that the next guest is a new player.
        play.StartAgain(afterSigningOut: true);
        Guid newcomer = play.PlayAsGuest();
        string own = play.Profiles.Profile.Value!.Name;
        // Differs from the first guest's name only in its capitals, and counts as taken all the
        // same.
        Assert.Equal(FeatureProfileCode.UpdatePersonaNameTaken, Refused("NACHTSCHICHT"));
        Assert.Equal(FeatureProfileCode.UpdatePersonaNameInvalidCaracters, Refused("<b>!"));
        Assert.Equal(FeatureProfileCode.UpdatePersonaNameModeration, Refused("asshole"));

        // None of the three refused names may have been shown or kept.
        Assert.Equal(own, play.Profiles.Profile.Value!.Name);
        // The third id belongs to nobody. It is simply missing from the result, which holds two
        // profiles, and does not make the request fail.
        Dictionary<Guid, ProfileData> profiles = play.Wait(play.Profiles.RequestProfilesAsync([guest, newcomer, Guid.NewGuid()], CancellationToken.None)).Result!;
        Assert.Equal(("Nachtschicht", "A_03", own), (profiles[guest].Name, profiles[guest].Avatar, profiles[newcomer].Name));
        Assert.Equal(2, profiles.Count);
        Assert.NotEqual(first, own);

        Enum Refused(string name) => play.Wait(play.Profiles.UpdateProfile(name)).Error!.Step;
    }

    /// <summary>The league's notices about all the changes arrive only afterwards.</summary>
    [Fact]
    public void Names_that_follow_each_other_quickly_pass_by_once()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        // The notice of his level would be counted with the others.
        play.Until(() => play.Profiles.Profile.Value is { ManagerLevel: 1 } && Notices() > 0);
        List<string> seen = [];
        play.Profiles.Profile.Changed += () => seen.Add(play.Profiles.Profile.Value!.Name);
        // Anna comes twice, so a late notice about the first Anna cannot be told from the second
        // by its name alone.
        string[] names = ["Anna", "Berta", "Clara", "Anna", "Dora"];
        // Without notices the names can only be shown through the answers. The league meanwhile
        // collects one notice for each change.
        play.League.Disturbances.Refuse("playerNotification");
        // Ends the running request for notices, which was sent before they failed.
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.StartsWith("Notices: failed", StringComparison.Ordinal)));
        // Counted only now, so that exactly the five notices of the changes below are awaited.
        int before = Notices();
        foreach (string name in names)
            play.Wait(play.Profiles.UpdateProfile(name));
        play.League.Disturbances.Calm();
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => Notices() == before + names.Length);
        // Five entries in the order of the changes. Had the late notices been shown as well, the
        // old names would have passed by a second time.
        Assert.Equal(names, seen);

        int Notices() => play.Log.Entries.Count(static entry => entry.Message.StartsWith("New notif receive PersonaUpdated", StringComparison.Ordinal));
    }

    /// <summary>The notice of each change overtakes its answer.</summary>
    [Fact]
    public void A_former_name_that_the_league_gives_back_is_shown_after_late_answers()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        play.Until(() => play.Profiles.Profile.Value is { ManagerLevel: 1 });
        foreach (string name in (string[])["Anna", "Berta"])
        {
            using ManualResetEventSlim mayAnswer = new();
            // Holds the answer back until the event is set, so that the notice is certain to
            // arrive first.
            play.League.Disturbances.Rewrite("updatePersona", answer =>
            {
                mayAnswer.Wait();
                return answer;
            });
            Task<OnlineAsyncResult<ProfileData>> change = play.Profiles.UpdateProfile(name);
            // The answer is still held, so only the notice can have brought the name.
            play.Until(() => play.Profiles.Profile.Value!.Name == name);
            // Has to come before the wait for the change, whose answer is blocked until then.
            mayAnswer.Set();
            play.Wait(change);
            // Removes the handler before the event it waits for is disposed at the end of this
            // round.
            play.League.Disturbances.Calm();
        }

        // Anna is a name the player gave himself earlier, but its own notice has already come.
        // This one is a new change by the league and must not be dropped as a late echo.
        play.Wait(play.League.Notify(guest, "persona", "PersonaUpdated", """{"Content":{"Nickname":"Anna","Obj":{"ManagerLevel":1}}}"""));
        play.Until(() => play.Profiles.Profile.Value!.Name == "Anna");
    }

    /// <summary>
    /// A look is sent with only some of its fields, and the others are filled in from the known
    /// profile. Without that profile a change would wipe out what is stored, so it has to fail.
    /// </summary>
    [Fact]
    public void A_profile_that_could_not_be_read_is_not_overwritten()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        // Sets the background as well, as the field that the later changes leave out and that must
        // survive them.
        play.Wait(play.Profiles.UpdateProfile("Nachtschicht", new PersonaObject { Avatar = "A_03", AvatarBackground = "FF8800" }));

        play.League.Disturbances.Refuse("/persona", status: 500);
        play.StartAgain();
        Assert.Null(play.Profiles.Profile.Value);
        // Nothing is known of the stored look at this point, so the change is refused and not sent
        // with gaps.
        Assert.True(play.Wait(play.Profiles.UpdateProfile(look: new PersonaObject { Avatar = "A_04" })).Failed);

        play.League.Disturbances.Calm();
        // The same call now succeeds and keeps the name and the background, which it does not
        // mention.
        ProfileData saved = play.Wait(play.Profiles.UpdateProfile(look: new PersonaObject { Avatar = "A_04" })).Result!;
        Assert.Equal(("Nachtschicht", "A_04", "FF8800"), (saved.Name, saved.Avatar, saved.AvatarBackground));
        // The other way round, a change of the name alone keeps the avatar.
        Assert.Equal("A_04", play.Wait(play.Profiles.UpdateProfile("Spaetschicht")).Result!.Avatar);
    }

    /// <summary>
    /// The profile cannot be read during the sign-in, which succeeds nevertheless. The name has to
    /// follow later without any further call from the player.
    /// </summary>
    [Fact]
    public void A_newcomer_gets_a_name_as_soon_as_there_are_some()
    {
        using OnlinePlay play = new();
        play.League.Disturbances.Refuse("/persona", status: 500);
        play.PlayAsGuest();
        Assert.Null(play.Profiles.Profile.Value);

        play.League.Disturbances.Calm();
        // Gives the game time to try again by itself.
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => play.Profiles.Profile.Value is { Name.Length: > 0 });
    }

    [Fact]
    public void A_name_that_was_changed_elsewhere_shows_here()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        // The first level is written into the profile. If that happened after the notice, it would overwrite the notice's data.
        play.Until(() => play.Profiles.Profile.Value is { ManagerLevel: 1 });

        // Name and level both differ from what the game knows, so the check shows that the whole
        // notice is taken over.
        play.Wait(play.League.Notify(guest, "persona", "PersonaUpdated", """{"Content":{"Nickname":"Tilda","Obj":{"ManagerLevel":7}}}"""));

        play.Until(() => play.Profiles.Profile.Value is { Name: "Tilda", ManagerLevel: 7 });
    }

    [Fact]
    public void Profiles_loaded_a_moment_ago_are_known_at_the_next_start()
    {
        using OnlinePlay play = new();
        Guid other = play.PlayAsGuest();
        string name = play.Profiles.Profile.Value!.Name;
        // With an account linked to this player, the next guest is a new one, and the first
        // becomes somebody else's profile.
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        play.StartAgain(afterSigningOut: true);
        play.PlayAsGuest();
        // The name is all that the next list needs, too.
        Assert.Equal(other, play.Wait(play.Profiles.GetProfileIdFromNameAsync(name, CancellationToken.None)).Result);
        play.Wait(Task.Delay(200));
        play.StartAgain();
        // From here on the league gives no profiles, so an answer can only come from what was kept
        // over the restart.
        play.League.Disturbances.Refuse("/personas", status: 404);
        ProfileData known = Assert.Single(play.Wait(play.Profiles.RequestProfilesAsync([other], CancellationToken.None)).Result!).Value;
        // Now the search is refused too, and the name has to be found among the remembered
        // profiles.
        play.League.Disturbances.Refuse("/searchPersona", status: 404);
        Assert.Equal(other, play.Wait(play.Profiles.GetProfileIdFromNameAsync(known.Name, CancellationToken.None)).Result);
        // Six minutes are longer than a profile is remembered. The same two questions go to the
        // league again and fail.
        play.Pass(TimeSpan.FromMinutes(6));
        Assert.True(play.Wait(play.Profiles.RequestProfilesAsync([other], CancellationToken.None)).Failed);
        // Somebody else may have the name by now.
        Assert.True(play.Wait(play.Profiles.GetProfileIdFromNameAsync(known.Name, CancellationToken.None)).Failed);
    }

    [Fact]
    public void Many_managers_are_asked_for_in_parts_and_then_remembered()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        // The first level changes the guest's profile, which would then be read again.
        play.Until(() => play.Profiles.Profile.Value is { ManagerLevel: > 0 });
        // 120 ids, of which only the guest's belongs to a player. The other 119 are random.
        Guid[] managers = [guest, .. Enumerable.Range(0, 119).Select(_ => Guid.NewGuid())];

        Assert.Equal([guest], play.Wait(play.Profiles.RequestProfilesAsync(managers, CancellationToken.None)).Result!.Keys);

        // Only the profile that was found is remembered; the unknown ids leave no entry.
        ProfileCache known = Assert.Single(play.Profiles.GetProfilesCache());
        Assert.Equal((guest, true), (known.Profile.ProfileId, known.Expiration > Time.UtcNow));

        // The guest alone is answered from memory. The full list still fails, because its 119
        // unknown ids have to be asked for again.
        play.League.Disturbances.Refuse("/personas", status: 404);
        Assert.True(play.Wait(play.Profiles.RequestProfilesAsync([guest], CancellationToken.None)).IsSuccess);
        Assert.True(play.Wait(play.Profiles.RequestProfilesAsync(managers, CancellationToken.None)).Failed);
        play.Pass(TimeSpan.FromMinutes(6));
        // An expired profile stays in the list with its time in the past, but it no longer answers
        // a request.
        Assert.True(play.Profiles.GetProfilesCache()[0].Expiration < Time.UtcNow);
        Assert.True(play.Wait(play.Profiles.RequestProfilesAsync([guest], CancellationToken.None)).Failed);
    }
}
