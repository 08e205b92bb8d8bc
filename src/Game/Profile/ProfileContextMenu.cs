/*
 * Builds the menu anew each time it is opened: a row with the player, a line, and the entries for
 * settings, lessons, help, support and credits. Each row closes the menu before it does its work.
 * The pages for settings, help and credits go through OpenPage, which reports them under the
 * menu's name and then opens them, while the profile page does its own check in TryOpen.
 */
using Material.Icons;
using Zarn.Accounts;
using Zarn.GameCenter;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.Profile.Credits;
using Zarn.Profile.Help;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Profile;

/// <summary>The menu behind the player's picture in the header: profile, settings and help.</summary>
public sealed class ProfileContextMenu(ProfileServices services)
{
    /// <summary>The name of the menu and its pages in analytics.</summary>
    internal const string MenuName = "Profile Context Menu";

    private const float MenuWidth = 680, Side = 32, PlayerHeight = 160, AvatarSize = 112, RowHeight = 112, LineHeight = 2, AbovePlayer = 24, Ends = 16, LeavesSize = 40;

    /// <summary>Opens the menu below an element.</summary>
    public void Open(Element beside)
    {
        TrackingEvents.SendSubMenuOpenedEvent(MenuName, "ContextMenu");
        // The panel needs its rows and the rows need the panel, which they close when pressed. So
        // the column is handed over empty and filled once the panel exists.
        Column rows = new() { Padding = new Insets(0, AbovePlayer, 0, Ends) };
        ButtonPanel menu = new(rows, MenuWidth);
        Column player = new() { Height = PlayerHeight };
        // Remakes the row whenever the profile changes while the menu is there. Before the profile
        // is known an empty one stands in, so the row is there from the start.
        player.Follow(services.Player, now => player.Children = [MakePlayer(now ?? new ProfileData(), Leading(() => PlayerProfileUI.TryOpen(services)))]);
        // Only the settings depend on a feature switch; when it is off, their row stays visible
        // but can't be pressed.
        rows.Children =
        [
            player,
            new Column { Padding = new Insets(Side, Ends, Side, Ends), Children = [new Box(Palette.Default_3) { Place = Place.Top(height: LineHeight) }] },
            Entry(Texts.Profile_Settings, MaterialIconKind.Cog, OpenSettings, isOpen: services.Switches.GetFeatureSwitch(FeatureSwitch.SettingsMenu)),
            Entry(Texts.Profile_TrainingCamp, MaterialIconKind.School, services.StartTrainingCamp),
            Entry(Texts.Profile_KnowledgeCentre, MaterialIconKind.BookOpenPageVariant, OpenHelp),
            Entry(Texts.Profile_Support, MaterialIconKind.Lifebuoy, services.OpenSupport, leaves: true),
            Entry(Texts.Profile_Credits, MaterialIconKind.MovieStar, static () => OpenPage("Credits", new CreditsScreen())),
        ];
        menu.Open(beside);

        ListRow Entry(TextData name, MaterialIconKind icon, Action open, bool isOpen = true, bool leaves = false) => new(name)
        {
            Height = RowHeight,
            Margin = Side,
            Icon = icon,
            Interactable = isOpen,
            Right = leaves ? [new Icon(MaterialIconKind.OpenInNew, Palette.TextDiamond3, LeavesSize)] : [],
            Press = Leading(open),
        };

        // The menu closes first, so that the page opens over the screen and not over the menu.
        Action Leading(Action open) => () =>
        {
            menu.Close();
            open();
        };
    }

    /// <summary>Opens the settings. Other screens call this too.</summary>
    public void OpenSettings() => OpenPage("Settings", services.MakeSettings());

    /// <summary>Opens the help, during a game with what is said there about it.</summary>
    private void OpenHelp()
    {
        // Hidden pages are searched too, since the game's page may be covered by another. If there
        // is none, or its game is over, the help opens without a chosen category.
        bool isGameOn = Stage.Current.Root.Find<GameCenterPage>(withHidden: true) is { GoesOn: true };
        // The topics are made at each opening, so they use the booster settings that hold at that
        // moment.
        OpenPage("KnowledgeCenter", new KnowledgeCenterUI(services, KnowledgeTopics.Make(services.GetCoachBooster()), isGameOn ? KnowledgeCenterCategory.LivePlay : null));
    }

    private static void OpenPage(string name, Page page)
    {
        // Settings opened from other screens come through here as well, so they are also counted
        // under this menu's name.
        TrackingEvents.SendSubMenuOpenedEvent(MenuName, name);
        Background.Observe(Pages.Open(page));
    }

    /// <summary>
    /// Level 0 counts as no level, and the second line then stays empty.
    /// </summary>
    private static ListRow MakePlayer(ProfileData player, Action open) => new(TextData.Literal(player.Name), player.ManagerLevel > 0 ? Texts.Level_Level(player.ManagerLevel) : default)
    {
        Height = PlayerHeight,
        Margin = Side,
        Picture = new AvatarFrame(AvatarSize, new AvatarArt(AvatarSize, PlayerAvatar.Of(player))),
        LeadsOn = true,
        Press = open,
    };
}
