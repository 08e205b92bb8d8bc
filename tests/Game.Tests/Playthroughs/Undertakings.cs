/*
 * Gives a random player whole undertakings, from a lesson to the deletion of the account. Choose
 * looks at the player's club and returns a description with an action, which the caller runs while
 * that state still holds. Of the six entries the first is chosen in 11 of 36 cases and the last in
 * 1 of 36. The actions go through Press, Reach and Until, which wait for the screen and clear away
 * what covers it, and most of them end by checking that the change has really happened.
 */
using Material.Icons;
using Zarn.Ads;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Events;
using Zarn.Ftue;
using Zarn.Ftue.Claims;
using Zarn.Game.Tests.Ftue;
using Zarn.GameCenter;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Platform.Consent;
using Zarn.Profile;
using Zarn.Profile.Settings;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Actions that random presses would never complete. The player starts each from the main menu, and only while the league has no trouble.
/// </summary>
/// <param name="random">Makes the choices.</param>
/// <param name="look">Reads the notices on the screen.</param>
internal sealed class Undertakings(Playthrough play, Random random, Action look)
{
    /// <summary>
    /// The time given to the screen after a press, and the length of one step while a game is
    /// watched.
    /// </summary>
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    /// <summary>The time until half-time.</summary>
    private static readonly TimeSpan _half = TimeSpan.FromMinutes(8);

    private static IClanManager Clans => Playthrough.Universe.Clans.Clans;

    /// <summary>Chooses an action that is possible now, and describes it.</summary>
    public (string What, Action Do) Choose()
    {
        // Relies on the order of the enum, where the lessons from LineupBuilder to BeatTheTarget
        // must be consecutive. Next leaves out its upper bound, hence the 1: if the two were 3
        // apart, Next(4) would give 0 to 3 and so include both ends.
        TutorialType lesson = TutorialType.LineupBuilder + random.Next(TutorialType.BeatTheTarget - TutorialType.LineupBuilder + 1);
        (string, Action)[] all =
        [
            ($"learns {lesson}", () => Learn(lesson)),
            Clans.Clan.Value.IsWithout ? ("founds a club", FoundClan) : Clans.IsCaptain ? Lead() : ("leaves his club", LeaveClan),
            ("watches a game until half-time", Watch),
            ("edits himself", EditHimself),
            ("changes what he allows", ChangeConsent),
            ("deletes his account", DeleteAccount),
        ];
        // The smaller of two random numbers prefers the first entries: lessons are many, and an account is quickly deleted.
        return all[Math.Min(random.Next(all.Length), random.Next(all.Length))];
    }

    private void Learn(TutorialType lesson)
    {
        Student student = new(play);
        student.Begin(lesson);
        // If he misses the target, the lesson asks whether to try again, which ends this action.
        student.GoOn(() => play.IsOpen<FtueReplayEventScreen>());
    }

    private void FoundClan()
    {
        Playthrough.Ways.GoToClan();
        Press(Texts.Club_JoinIn);
        Press(Texts.Club_CreateAClub);
        // A number below a million makes it unlikely that two clubs get the same name.
        Type(Reach<ClanConfiguration>(), $"Nr {random.Next(1_000_000)}");
        Press(Texts.Club_Create);
        Reach<ClanObjectivesManagement>();
        // The founder is the captain, so a later Choose offers him the actions of Lead.
        Assert.True(Clans.IsCaptain);
    }

    /// <summary>Chooses an action of a captain, which depends on the other members.</summary>
    private (string, Action) Lead()
    {
        (string, Action)[] all =
        [
            .. NewcomersEntry is { } entry ? [("looks at who is new in his club", () => Newcomers(entry))] : Array.Empty<(string, Action)>(),
            .. Clans.Clan.Value.Clan!.Members.Count > 1
                ? [("removes a member", () => Choose(Texts.Club_Menu_RemoveMembers, Texts.Club_Remove)), ("hands his club over", () => Choose(Texts.Club_Menu_HandOver, Texts.Club_HandOver))]
                : Array.Empty<(string, Action)>(),
            ("deletes his club", DeleteClan),
        ];
        // Here each entry is equally likely. A captain who is alone and has no newcomers can do
        // nothing but delete the club.
        return all[random.Next(all.Length)];
    }

    /// <summary>The menu entry for new members or for requests to join; null if there are none.</summary>
    private static TextData? NewcomersEntry => Playthrough.Ways.Clans.Ways.Newcomers?.Value is not > 0 ? null
        : Clans.Clan.Value.Clan!.PrivacyType == ClanPrivacyType.Private ? Texts.Club_Menu_JoinRequests : Texts.Club_Menu_NewMembers;

    private void Newcomers(TextData entry)
    {
        OpenClanSettings();
        Press(entry);
        // Which of the two pages opens depends on the entry, so either will do.
        Until(() => play.IsOpen<ClanJoinRequestNotificationMenu>() || play.IsOpen<ClanNotificationPlayersMenu>(), "he can’t look at them");
        look();
    }

    private void Choose(TextData what, TextData confirm)
    {
        // Kept for the comparison at the end, which serves both uses of this method: handing over
        // changes the OwnerId, and removing makes a ProfileId disappear from the members.
        ClanData before = Clans.Clan.Value.Clan!;
        OpenClanSettings();
        Press(what);
        ClanMemberSelection members = Reach<ClanMemberSelection>();
        // The page opens before its rows are there, so the first row is awaited and then pressed.
        Until(() => members.Find<PlaceRow>() is not null, "there is nobody to choose");
        play.Run(_moment);
        play.Press(members.Find<PlaceRow>()!);
        Press(Texts.Button_Next);
        Reach<ClanMemberConfirmation>();
        look();
        Press(confirm);
        // Somebody else may join meanwhile, so their number says nothing.
        Until(() => Clans.Clan.Value.Clan is not { } now || now.OwnerId != before.OwnerId || before.Members.Exists(member => !now.Members.Exists(other => other.ProfileId == member.ProfileId)),
            "nothing changes in his club");
    }

    /// <summary>Watches a game of the player's own athletes.</summary>
    private void Watch()
    {
        IEventManager events = OnlineSDK.Instance.Get<IEventManager>();
        // Takes the earliest coming event for which the player has a line-up. If there is none,
        // the action ends without doing anything.
        ZarnEvent? next = events.AvailableEvents.Value
            .Where(static one => one is { Lineup: not null, EventStatus: EventStatus.Upcoming }).MinBy(static one => one.GetNextGameSchedule()!.GameTimeUTC);
        if (next is null)
            return;
        // Nobody waits for the real beginning: the league's clock jumps there, and the player's
        // side follows when it hears of it.
        play.InLeague(league => league.Jump(next.GetNextGameSchedule()!.GameTimeUTC));
        Until(() => events.GetEventFromId(next.Id)?.EventStatus == EventStatus.Live, "the game doesn’t begin");
        Playthrough.Ways.WatchGame(events.GetEventFromId(next.Id)!);
        Reach<GameCenterPage>();
        // Ends when the advertisement at half-time appears, or after eight minutes if none does.
        for (TimeSpan end = Time.Real + _half; Time.Real < end && play.Stage.Root.Find<HalfTimeAdScreen>() is null;)
            play.Rest(_moment);
        look();
    }

    private void DeleteClan()
    {
        OpenClanSettings();
        Press(Texts.Club_Menu_Delete);
        Press(Texts.Delete_Club_Confirmation_Btn);
        // Pressing the confirmation isn't enough. The action is over when the club is gone from
        // the player's data.
        Until(static () => Clans.Clan.Value.IsWithout, "the club stays");
    }

    private void LeaveClan()
    {
        OpenClanSettings();
        Press(Texts.Club_Menu_Leave);
        Press(Texts.Leave_Club_Confirmation_Btn);
        Until(static () => Clans.Clan.Value.IsWithout, "he can’t leave");
    }

    private void EditHimself()
    {
        // The entry in the profile's menu is the player's own present name, so it has to be read
        // before it is changed.
        OpenHimself(Playthrough.Universe.Accounts.Profiles.Profile.Value!.Name);
        Reach<PlayerProfileUI>();
        Press(Texts.Button_Edit);
        PlayerProfileEditorUI editor = Reach<PlayerProfileEditorUI>();
        string name = $"Nr{random.Next(1_000_000)}";
        Type(editor, name);
        play.Press(editor.Find<AvatarPickerEntry>()!);
        Press(Texts.Button_Save);
        Reach<PlayerProfileUI>();
        // The profile may open before the new name is on it, so the name is awaited.
        Until(() => play.CanRead(name), $"nobody can read “{name}”");
    }

    private void ChangeConsent()
    {
        OpenSettings(Texts.Settings_Legal);
        TrackingConsentResult before = Playthrough.Universe.Platform.Agreement.GetTrackingConsentResult();
        // Switches the first toggle, whatever its position, so the consent must differ from
        // before. This needs the first toggle to be one that counts for the tracking consent.
        play.Press(Reach<LegalSettingsUI>().FindAll<SliderToggle>().First());
        play.Run(_moment);
        Assert.NotEqual(before, Playthrough.Universe.Platform.Agreement.GetTrackingConsentResult());
    }

    private void DeleteAccount()
    {
        Guid before = OnlineSDK.Instance.ProfileId;
        OpenSettings(Texts.Settings_Profile);
        Press(Texts.Account_Delete);
        Press(Texts.Delete_Popup_Confirm);
        // The game may have signed in a new guest by the time of a check, so another ProfileId
        // counts as well as a missing OnlineSDK.
        Until(() => !OnlineSDK.Exists || OnlineSDK.Instance.ProfileId != before, "the account stays");
    }

    private void OpenClanSettings()
    {
        Playthrough.Ways.GoToClan();
        ClanObjectivesManagement clan = Reach<ClanObjectivesManagement>();
        play.Run(_moment);
        // The button has no text to press, so it is found by its icon.
        play.Press(clan.FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.Cog));
        play.Run(_moment);
    }

    private void OpenSettings(TextData page)
    {
        OpenHimself($"{Texts.Profile_Settings}");
        Reach<SettingsMenuUI>();
        Press(page);
    }

    /// <summary>
    /// Takes a plain text, because the entry is either a translated one or the player's name.
    /// </summary>
    private void OpenHimself(string entry)
    {
        play.Press(Reach<MainMenu>().Header.Profile);
        Press(entry);
    }

    /// <summary>Presses a text in the active language.</summary>
    private void Press(TextData text) => Press($"{text}");

    private void Press(string text)
    {
        // Waits with the Until of this class, so that notices over the text are closed before it
        // is pressed.
        Until(() => play.CanRead(text), $"nobody can read “{text}”");
        play.Press(text);
        play.Run(_moment);
    }

    private T Reach<T>() where T : Element
    {
        // The wait comes first because it closes popups that may hinder the page. After it,
        // Reaches finds the page open and returns it.
        Until(play.IsOpen<T>, $"{typeof(T).Name} doesn't open");
        return play.Reaches<T>();
    }

    /// <summary>Waits for a condition. Notices and popups that appear meanwhile are read and closed, as they may cover the screen.</summary>
    private void Until(Func<bool> holds, string complaint) => play.Until(() =>
    {
        if (play.Stage.Root.Find<Toast>() is not null)
            look();
        // Notices are closed after look has read them, and the condition is tested last, when they
        // no longer cover the screen.
        Toast.CloseAll();
        play.Stage.Root.Find<FenwoldPopup>()?.Close();
        return holds();
    }, complaint);

    private void Type(Element form, string text)
    {
        TextField field = form.Find<TextField>()!;
        field.Focus();
        // Selects the present content, so that the typed text replaces it instead of being added.
        // The focus must be set before, as the text goes to the stage's input and not to the
        // field.
        field.SelectAll();
        play.Stage.Input.TextTyped(text);
        play.Step();
    }
}
