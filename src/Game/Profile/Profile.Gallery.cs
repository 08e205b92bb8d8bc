/*
 * Lists the gallery's pictures of the profile, editor, help, credits and settings pages. Each
 * picture has a name and a function that makes its page from the example services, so no league is
 * needed. Where a state can only be reached by use, such as another tab, an opened row or typed
 * text, a Then step brings it about on the finished page. The small Make methods below the list
 * hold the setup that several pictures share.
 */
using Zarn.Accounts;
using Zarn.Gallery;
using Zarn.Online.Parameters;
using Zarn.Platform.Consent;
using Zarn.Profile.Credits;
using Zarn.Profile.Help;
using Zarn.Profile.Settings;
using Zarn.Results;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Tabs;
using Zarn.Versions;

namespace Zarn.Profile;

internal sealed class ProfilePictures : IPictures
{
    /// <summary>
    /// The name has 15 letters, the most that the editor accepts for a new name, so these pictures
    /// show whether the longest one fits.
    /// </summary>
    private static readonly ProfileData _longest = new() { Name = "Weihnachtswumme", Avatar = "SP_Icon_Avatar_Profil_GB_005", ManagerLevel = 14 };

    /// <summary>
    /// Shared by the help pictures and by the list of section pictures. It must not be empty, since
    /// one picture replaces the last topic by its index.
    /// </summary>
    private static readonly IReadOnlyList<KnowledgeCenterTopic> _topics = KnowledgeTopics.Make(ProfileExamples.Make().GetCoachBooster());

    /// <summary>
    /// Switches that are off choose the layout of the profile page: without ManagerStats the levels
    /// stand alone without tabs, and without ManagerXP as well only the head is left. The wrong
    /// name "Ju no" has 5 characters and so passes the length check, but its space is neither
    /// letter nor digit. Each section of a topic gets its own picture, numbered from 1, which opens
    /// the folding row at the same index; this relies on the page showing its rows in the order of
    /// SubSections.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("profile-menu", static () => new MainMenu(new BalanceHeader()))
        {
            // The menu belongs to no page of its own, so the step after the main menu is made
            // opens it at the header's picture.
            AlsoLight = true,
            Then = static (_, menu) => new ProfileContextMenu(ProfileExamples.Make()).Open(menu.Find<BalanceHeader>()!.Profile),
        },
        new("profile-player", static () => new PlayerProfileUI(ProfileExamples.Make())) { AlsoLight = true },
        new("profile-player-wide", static () => new PlayerProfileUI(ProfileExamples.Make(_longest))) { Size = new(1440, 1920) },
        new("profile-player-levels-only", static () => new PlayerProfileUI(ProfileExamples.Make(off: FeatureSwitch.ManagerStats))),
        new("profile-player-head-only", static () => new PlayerProfileUI(ProfileExamples.Make(off: [FeatureSwitch.ManagerStats, FeatureSwitch.ManagerXP]))),
        Statistics("profile-statistics", static () => ProfileExamples.Make()),
        Statistics("profile-statistics-no-season", static () => ProfileExamples.Make(ranking: new SeasonalLeaderboardPlayerRanking(0, 0, 0, 8412))),
        Statistics("profile-statistics-none", static () => ProfileExamples.Make(events: 0)),
        Statistics("profile-statistics-failed", static () => ProfileExamples.Make(fails: true)),
        new("profile-editor", static () => MakeEditor(_longest)) { AlsoLight = true },
        new("profile-editor-wide", static () => MakeEditor(_longest with { Avatar = "SP_Icon_Avatar_Profil_HOU_014" })) { Size = new(1440, 1920) },
        new("profile-editor-newcomer", static () => MakeEditor(ProfileExamples.Juno)),
        new("profile-editor-wrong", static () => MakeEditor(ProfileExamples.Juno)) { Then = static (_, page) => page.Find<TextField>()!.Text = "Ju no" },
        new("profile-avatars-small", static () => new Grid
        {
            Place = Place.Fill(20),
            Cell = new(40, 40),
            Gap = 12,
            Children = [.. AvatarCatalog.GetCategories(TeamsDatas.TeamsDatabase.Select(static team => $"{team.TeamId}")).SelectMany(static category => category.Avatars)
                .Select(static id => new AvatarArt(40, PlayerAvatar.Of(new ProfileData { Avatar = id })))],
        }) { Size = new(1080, 1020) },
        new("profile-knowledge", static () => MakeHelp()) { AlsoLight = true },
        new("profile-knowledge-wide", static () => MakeHelp()) { Size = new(1440, 1920) },
        new("profile-knowledge-closed", static () => new KnowledgeCenterUI(ProfileExamples.Make(off: FeatureSwitch.Ftue), [.. _topics.SkipLast(1), _topics[^1] with { AvailableWeek = 5 }])),
        new("profile-knowledge-from-game", static () => new Element()) { Then = static (_, _) => Pages.Open(new KnowledgeCenterUI(ProfileExamples.Make(), _topics, KnowledgeCenterCategory.LivePlay)) },
        .. _topics.SelectMany(static topic => topic.SubSections.Select((section, index) => new Picture($"profile-section-{topic.Category}-{index + 1}", () => new KnowledgeCenterSectionUI(topic))
        {
            Then = (_, page) => page.FindAll<FoldingRow>().ElementAt(index).Opened = true,
        })),
        new("profile-credits", static () => new CreditsScreen()),
        new("profile-credits-end", static () => new CreditsScreen())
        {
            Then = static (stage, _) =>
            {
                // Lets 400 steps of 0.1 seconds pass, 40 seconds in all, to bring the credits
                // towards their end.
                for (int step = 0; step < 400; step++)
                    stage.Step(TimeSpan.FromSeconds(0.1));
            },
        },
        new("settings", static () => MakeSettings()) { AlsoLight = true },
        new("settings-download-offered", static () => MakeSettings(downloads: new ProfileExamples.Downloads { DownloadSize = 129_457_192 })),
        new("settings-downloading", static () => MakeSettings(downloads: new ProfileExamples.Downloads { DownloadSize = 2_500_000, Downloaded = 1_000_000 })),
        new("profile-account", static () => MakeSettings()) { AlsoLight = true, Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(1) },
        new("profile-account-linked", static () => MakeSettings(isGuest: false)) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(1) },
        new("profile-legal", static () => MakeSettings()) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(2) },
        new("profile-legal-child", static () => MakeSettings(agreement: ConsentExamples.MakeForChild())) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(2) },
        new("profile-legal-platform", static () => MakeSettings(agreement: ConsentExamples.MakeEuropean())) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(2) },
        new("settings-about", static () => MakeSettings()) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(3) },
    ];

    /// <summary>
    /// Chooses tab 1, the statistics. The page has tabs only while levels and statistics are both
    /// switched on, so the services made here must leave those switches on; otherwise Find returns
    /// nothing and the step fails.
    /// </summary>
    private static Picture Statistics(string name, Func<ProfileServices> make) =>
        new(name, () => new PlayerProfileUI(make())) { Then = static (_, page) => page.Find<SegmentedTabs>()!.Choose(1) };

    private static KnowledgeCenterUI MakeHelp() => new(ProfileExamples.Make(), _topics);

    /// <summary>
    /// The same profile goes to the services and to the page, so the editor opens with nothing
    /// changed and follows the player it shows.
    /// </summary>
    private static PlayerProfileEditorUI MakeEditor(ProfileData player) => new(ProfileExamples.Make(player), player);

    /// <summary>
    /// Downloads and agreement that are left null get the defaults of ProfileExamples. The version
    /// is fixed here, so that the picture of the about tab doesn't change with each build.
    /// </summary>
    private static SettingsMenuUI MakeSettings(bool isGuest = true, ProfileExamples.Downloads? downloads = null, UserAgreementManager? agreement = null) => new(ProfileExamples.MakeSettings(
        isGuest, downloads, new VersionManager(new VersionInfo { AppVersion = "1.4.2", AppVersionExtra = "beta", CodeVersion = 3117 }, OnlineServiceEnv.prod), agreement));
}
