/*
 * Drives the running game through its club screens, once as a founder and once as a member. Both
 * tests start a game of their own, come in, and get to clubs by "Community" and "Join in", since
 * the club page and its settings open only to somebody who has a club. What the screens say is
 * checked with Sees and Until, and what was stored is checked in the clan manager. Chest points
 * are put straight into the league by Fill, so no week of games has to be played before a reward
 * can be claimed.
 */
using Material.Icons;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Engine.Input;
using Zarn.Engine.Text;
using Zarn.Online;
using Zarn.Store.Rewards;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player finds a club, joins it and leaves it, on the screens of the real game.</summary>
public sealed class ClanTests
{
    private static IClanManager Clans => Playthrough.Universe.Clans.Clans;

    [Fact]
    public void A_player_founds_a_club_changes_it_and_deletes_it()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Press("Community");
        play.Press("Join in");
        play.Sees("Better in a club");
        play.Press("Create a club");

        // The form is still empty here, so the press must be answered with a message and must
        // leave the form open for the next attempt.
        ClanConfiguration form = play.Reaches<ClanConfiguration>();
        play.Press("Create club");
        play.Sees("The club needs a name.");
        // The name comes from the first club that a search finds, so it is certain to be in use.
        // The test needs at least one club in the league, or the index fails.
        string taken = play.Wait(Clans.SearchClans(1, 1, "", null, CancellationToken.None)).Result![0].Name;
        Type(play, form, taken, "Sunday night on the sofa.");
        play.Press("Create club");
        play.Sees("Another club has this name.");
        // The spaces around the name and the line break in the description must not survive: the
        // page shows the description in one line, and the stored name is compared without spaces.
        Type(play, form, " Late Snacks ", "Sunday night\non the sofa.");
        play.Press("Create club");
        play.Reaches<ClanObjectivesManagement>();
        play.Sees("Sunday night on the sofa.");
        // No privacy button was pressed, so Private is what the form offers by itself.
        Assert.Equal(("Late Snacks", ClanPrivacyType.Private), (Clans.Clan.Value.Clan!.Name, Clans.Clan.Value.Clan.PrivacyType));

        OpenSettings(play);
        play.Press("Edit club");
        form = play.Reaches<ClanConfiguration>();
        Type(play, form, "Day Shift", "");
        play.Press("Public");
        play.Press("Save");
        play.Reaches<ClanObjectivesManagement>();
        play.Until(() => !play.CanRead("Sunday night"), "the old description stays");
        Assert.Equal(("Day Shift", ClanPrivacyType.Public), (Clans.Clan.Value.Clan!.Name, Clans.Clan.Value.Clan.PrivacyType));

        OpenSettings(play);
        play.Press("Delete club");
        play.Sees("Delete everything?");
        // The same words stand on the button that asks and on the one that confirms. This second
        // press answers the question.
        play.Press("Delete club");
        play.Reaches<MainMenu>();
        play.Sees("No club yet");
    }

    [Fact]
    public void A_member_helps_to_fill_the_chest_and_still_gets_the_reward_after_leaving()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Press("Community");
        play.Press("Join in");
        play.Press("Find a club");
        JoinClan search = play.Reaches<JoinClan>();
        play.Press("Public");
        ClanListEntry? open = null;
        // An empty list fulfils this too, as All is true for no entries. The next wait is the one
        // that makes sure there is a club to press.
        play.Until(() => search.FindAll<ClanListEntry>().All(static entry => entry.FindAll<Label>().Any(static label => label.Text == "Public")), "others are found too");
        play.Until(() => (open = search.FindAll<ClanListEntry>().FirstOrDefault(HasRoom)) is not null, "no club has room");
        play.Press(open!);
        play.Press("Join the club");
        play.Reaches<ClanObjectivesManagement>();
        play.Sees("This week’s chest");

        Fill(play, 400);
        play.Press("Claim");
        SeeRewards(play, giver: Playthrough.Universe.Clans.Clans.Clan.Value.Clan!.Name);
        play.Until(() => !play.CanRead("Claim"), "there is still something to claim");

        // Earned but not claimed before leaving, so that the reward has to reach the player by the
        // bell in the main menu.
        Fill(play, 500);
        play.Sees("Claim");
        OpenSettings(play);
        play.Press("Leave club");
        play.Sees("Leave the club?");
        play.Press("Leave club");
        play.Sees("No club yet");
        play.Press(MainMenu.Instance!.Header.FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.Bell));
        play.Sees("The club chest has rewards");
        play.Press("Claim");
        SeeRewards(play, giver: null);

        // One label "10" means room, two mean none: an entry with 7 and 10 passes, one with 10 and
        // 10 doesn't.
        static bool HasRoom(ClanListEntry entry) => entry.FindAll<Label>().Count(static label => label.Text == "10") == 1;
    }

    private static void Fill(Playthrough play, int points) => play.InLeague(league => league.FillChest(OnlineSDK.Instance.ProfileId, points));

    private static void OpenSettings(Playthrough play)
    {
        play.Reaches<ClanObjectivesManagement>();
        play.Run(TimeSpan.FromSeconds(1));
        // The page is looked up again after the second has passed, so the cog belongs to the page
        // that is on the screen now.
        play.Press(play.Reaches<ClanObjectivesManagement>().FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.Cog));
    }

    /// <param name="play">The game.</param>
    /// <param name="giver">The club whose pennant hangs over the money; null for none.</param>
    private static void SeeRewards(Playthrough play, string? giver)
    {
        // The reward must be money, and its giver must match exactly: a null giver fails if a club
        // is still named. Leaving the rewards at the end frees the screen for the next step.
        RewardSequencerManager rewards = Playthrough.Universe.Store.Rewards;
        play.Until(() => rewards.CurrentReward is not null, "no reward is shown");
        Assert.Equal(giver, Assert.IsType<CurrencyReward>(rewards.CurrentReward).Giver?.Name);
        play.LeaveRewards();
    }

    private static void Type(Playthrough play, Element form, params IReadOnlyList<string> texts)
    {
        // Texts go to the fields in tree order, here the name and then the description. Zip ends
        // with the shorter list, so a missing text leaves its field as it was.
        foreach ((TextField field, string text) in form.FindAll<TextField>().ToArray().Zip(texts))
        {
            field.Focus();
            field.SelectAll();
            // The typed text replaces the selection. An empty one has no character to type, so the
            // field is emptied directly.
            if (text.Length == 0)
                field.Text = "";
            else
                play.Stage.Input.TextTyped(text);
            play.Step();
        }
    }
}
