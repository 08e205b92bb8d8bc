/*
 * Plays through the profile menu and its pages for name, avatar, statistics, settings and account,
 * and checks what remains when the league refuses, loses or delays an answer. The Open helpers
 * start at the uncovered main menu and build on OpenMenu, so a test must get back there before it
 * calls one. Results are read both from the screen and from the signed-in player's profile through
 * Me. After a new start or login, GameHasPlayer has to hold before Me can be used.
 */
using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Engine.Input;
using Zarn.Online;
using Zarn.Profile;
using Zarn.Profile.Settings;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player's profile page, name, avatar and account.</summary>
public sealed class ProfileTests
{
    /// <summary>
    /// Read anew at each use, because a save or a new login replaces the value. It is null until a
    /// profile has loaded.
    /// </summary>
    private static ProfileData Me => Playthrough.Universe.Accounts.Profiles.Profile.Value!;

    /// <summary>
    /// Only “refused” keeps the league from carrying out the save. With the other three it is
    /// carried out and just the answer suffers, so the game has to get to the saved state without a
    /// second press.
    /// </summary>
    [Theory]
    [InlineData("refused")]
    [InlineData("lost")]
    [InlineData("unreadable")]
    [InlineData("late")]
    public void A_new_name_and_picture_are_neither_lost_nor_half_saved(string trouble)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ProfileData before = Me;
        OpenEditor(play);
        // The space makes this name invalid. The button must stay disabled although the picture
        // picked next would be a valid change.
        Type(play, "Ju no");
        string picked = PickAvatar(play, 3);
        play.Sees("Use letters and digits only.");
        Assert.False(play.Reaches<PlayerProfileEditorUI>().FindAll<Button>().Last().Interactable);

        Type(play, "Nachtschicht");
        play.Spoil("updatePersona", trouble);
        play.Press("Save");
        if (trouble == "refused")
        {
            play.Press("OK");
            // After a refusal the profile is as before, but the typed name is still in the field,
            // so the player can save again without typing.
            Assert.Equal((before, "Nachtschicht"), (Me, play.Reaches<PlayerProfileEditorUI>().Find<TextField>()!.Text));
            play.Calm();
            play.Press("Save");
        }
        // Name and picture must arrive in the same profile; one without the other would be half
        // saved.
        play.Until(() => Me is { Name: "Nachtschicht" } && Me.Avatar == picked, "nothing is saved");
        play.Calm();
        play.Reaches<PlayerProfileUI>();
        play.Sees("Nachtschicht");

        // A new start shows that the change was kept outside the running game. The background,
        // which nobody touched, must have survived the save as well.
        play.StartAgain();
        play.Until(static () => GameHasPlayer, "nobody comes in");
        Assert.Equal(("Nachtschicht", picked, before.AvatarBackground), (Me.Name, Me.Avatar, Me.AvatarBackground));
    }

    [Fact]
    public void The_profile_that_was_saved_last_holds_although_an_earlier_save_had_no_answer()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        OpenEditor(play);
        Type(play, "Spaetschicht");
        play.League.Refuse("updatePersona");
        play.Press("Save");
        play.Sees("On its way");

        // The second change waits until the first has ended. If that takes too long, it fails.
        Task<OnlineAsyncResult<ProfileData>> later = Playthrough.Universe.Accounts.Profiles.UpdateProfile("Nachtschicht");
        // Rest takes frames of 100 ms instead of 20, so these 15 seconds need about 150 frames
        // rather than 750.
        play.Rest(TimeSpan.FromSeconds(15));
        Assert.Equal(InTurn.Busy, play.Wait(later).Error);
        play.Calm();
        // The name that the player types meanwhile stays in the field, and can be saved next.
        Type(play, "Nachtschicht");
        // Nobody presses “Save” again before this: the first save gets through by itself once the
        // league answers.
        play.Until(static () => Me.Name == "Spaetschicht", "nothing is saved");
        // Leaves time for the finished save to overwrite the field, which it mustn't do.
        play.Run(TimeSpan.FromSeconds(2));
        Assert.Equal("Nachtschicht", play.Reaches<PlayerProfileEditorUI>().Find<TextField>()!.Text);
        play.Press("Save");
        play.Reaches<PlayerProfileUI>();
        // If the earlier save were repeated late, it would bring “Spaetschicht” back within this
        // time.
        play.Rest(TimeSpan.FromSeconds(30));
        Assert.Equal("Nachtschicht", Me.Name);
    }

    [Fact]
    public void An_account_is_deleted_or_everything_stays()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Guid guest = OnlineSDK.Instance.ProfileId;
        OpenAccount(play);
        play.Sees($"{guest}");

        play.Press("Sign out");
        play.Press("Cancel");
        // A refused deletion must leave the guest signed in, with the same id.
        play.League.Refuse("deleteAccount", status: 409);
        Delete(play);
        play.Press("OK");
        play.Reaches<SettingsMenuUI>();
        Assert.Equal(guest, OnlineSDK.Instance.ProfileId);

        // After signing out, "Play as guest" signs in the same guest.
        play.Calm();
        play.Press("Sign out");
        // The page and its question both have a button “Sign out”. The pause keeps the second
        // press from coming before the question is ready.
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press("Sign out");
        play.Reaches<LoginScreenManager>();
        play.Press(Key.Escape);
        play.Sees("Leave ZARN?");
        Assert.False(play.CanRead("line-up"));
        play.Press("Stay");
        // Somebody else may make an account here, and would take this guest over.
        play.Press("Connect your account");
        play.Press("Create account");
        play.Sees("A guest who has played here moves to this account");
        play.Press(Key.Escape);
        play.Press("Play as guest");
        play.Reaches<MainMenu>();
        Assert.Equal(guest, OnlineSDK.Instance.ProfileId);

        OpenAccount(play);
        // The league deletes the account, but the answer is late.
        play.League.CutOff("deleteAccount");
        Delete(play);
        play.Run(TimeSpan.FromSeconds(40));
        play.Calm();
        // ComeIn answers this question at the very first start. That it is asked again shows that
        // the game has begun anew after the deletion.
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        // The order matters: the id is compared only once a player is in, and it must be another
        // one than the deleted guest's.
        play.Until(() => GameHasPlayer && OnlineSDK.Instance.ProfileId != guest, "nobody new comes in");
    }

    [Fact]
    public void The_record_tells_of_the_first_event_and_stays_when_the_league_is_silent()
    {
        using Playthrough play = Playthrough.Start();
        // Most events bring no new level.
        play.League.Rewrite("playerNotification/poll", static notices => notices.Replace("TiersReached", "Nothing", StringComparison.Ordinal));
        play.ComeIn();
        OpenStatistics(play);
        play.Sees("No events played yet");
        play.Press("See upcoming");
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(1));

        OpenStatistics(play);
        // The statistics stay open while the event is won, so the page has to renew its figures by
        // itself.
        play.Win(play.NextEvent());
        play.Sees("Completed events");
        play.Until(() => !play.CanRead("No season points yet"), "the season’s rank is old");
        play.Sees("Season rank");
        // From here on new figures can't be had, and the page must go on showing those it has,
        // both after a change of tab and after being closed.
        play.League.Refuse("stats");
        play.Press("Level");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Statistics");
        play.Run(TimeSpan.FromSeconds(1));
        play.Sees("Completed events");
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(1));
        OpenStatistics(play);
        // CanRead doesn't wait as Sees does, so the figures must be there as soon as the page has
        // opened.
        Assert.True(play.CanRead("Completed events"));
    }

    [Fact]
    public void A_download_is_offered_followed_left_cut_off_and_taken_up_again()
    {
        using Playthrough play = Playthrough.Start(static play =>
        {
            // Four files of 400,000 bytes make 1,600,000 bytes, shown as 1.60 MB. They are laid
            // out before the game starts, because it loads the league's files at its start.
            for (int file = 1; file <= 4; file++)
                play.LayIntoLeague($"picture{file}.png", [.. Enumerable.Repeat((byte)file, 400_000)]);
        });
        play.ComeIn();
        OpenSettings(play);
        play.Sees("1.60 MB");
        play.Delay("/assets/", TimeSpan.FromSeconds(3));
        play.Press("Download");
        // One file of four has arrived: 0.40 of 1.60 MB is 25%. The delay of three seconds makes
        // the steps slow enough to be read.
        play.Sees("0.40 MB / 1.60 MB (25.00%)");

        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(0.5));
        OpenSettings(play);
        // The second file came while the settings were closed or opening, so leaving the page
        // doesn't stop the download.
        play.Sees("0.80 MB / 1.60 MB (50.00%)");

        play.Calm();
        play.League.CutOff("/assets/");
        play.Sees("All pictures and sounds");
        // Files that have arrived are kept, so the new offer must be for less than the whole.
        Assert.False(play.CanRead("1.60 MB"));
        play.Calm();
        play.Press("Download");
        // Both texts are needed, because the comparison heeds case: “All pictures” isn't found in
        // “Downloading all pictures”, so the first check alone would pass during the download.
        play.Until(() => !play.CanRead("All pictures and sounds") && !play.CanRead("Downloading all pictures and sounds"), "the download has no end");
        Assert.Equal(0, Zarn.App.SystemUniverse.Instance.AssetDownload.DownloadSize);
    }

    /// <summary>
    /// GameIsOn comes first, because Universe can't be read without a GameManager.
    /// </summary>
    private static bool GameHasPlayer => GameIsOn && Playthrough.Universe.Accounts.Profiles.Profile.Value is not null;

    private static bool GameIsOn => Zarn.App.GameManager.Instance is { CurrentState: > Zarn.App.EGameState.PreGameplay };

    private static void OpenMenu(Playthrough play)
    {
        play.Press(play.Reaches<MainMenu>().Header.Profile);
        play.Run(TimeSpan.FromSeconds(0.5));
    }

    /// <summary>
    /// The menu's entry for the profile bears the player's name, so it is found by the current
    /// Me.Name.
    /// </summary>
    private static void OpenStatistics(Playthrough play)
    {
        OpenMenu(play);
        play.Press(Me.Name);
        play.Reaches<PlayerProfileUI>();
        play.Press("Statistics");
        play.Run(TimeSpan.FromSeconds(1));
    }

    private static void OpenEditor(Playthrough play)
    {
        OpenMenu(play);
        play.Press(Me.Name);
        play.Reaches<PlayerProfileUI>();
        play.Press("Edit");
        play.Reaches<PlayerProfileEditorUI>();
        play.Run(TimeSpan.FromSeconds(1));
    }

    private static void OpenSettings(Playthrough play)
    {
        OpenMenu(play);
        play.Press("Settings");
        play.Reaches<SettingsMenuUI>();
    }

    internal static void OpenAccount(Playthrough play)
    {
        OpenSettings(play);
        play.Press("Profile");
        play.Reaches<ProfileSettingsUI>();
        play.Run(TimeSpan.FromSeconds(0.5));
    }

    /// <summary>
    /// The question's button has the same text as the page's, so the question must be readable
    /// before the second press.
    /// </summary>
    private static void Delete(Playthrough play)
    {
        play.Press("Delete account");
        play.Sees("Delete everything?");
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press("Delete account");
    }

    /// <summary>
    /// Replaces the whole text at once instead of pressing keys, then runs a frame in which the
    /// editor can react.
    /// </summary>
    private static void Type(Playthrough play, string name)
    {
        TextField field = play.Reaches<PlayerProfileEditorUI>().Find<TextField>()!;
        field.Text = name;
        play.Step();
    }

    /// <summary>
    /// Counts from zero, so 3 is the fourth picture. The name returned is what the saved profile's
    /// Avatar is compared with.
    /// </summary>
    private static string PickAvatar(Playthrough play, int which)
    {
        AvatarPickerEntry entry = play.Reaches<PlayerProfileEditorUI>().FindAll<AvatarPickerEntry>().ElementAt(which);
        play.Press(entry);
        return entry.AvatarName;
    }
}
