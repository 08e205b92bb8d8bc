/*
 * Builds the player's own profile page from the services it is given. The constructor reads the
 * feature switches once and settles the layout: a head with picture and name, then the level
 * ladder and the event statistics as two tabs, one of them alone, or neither. After that only the
 * head changes, through Show, which follows the live profile. TryOpen checks the PlayerProfile
 * switch before it opens the page; the constructor itself doesn't check it.
 */
using Material.Icons;
using Zarn.Accounts;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.Results.Levels;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.Profile;

/// <summary>The page of the player's own profile: name and picture, the levels, and the record in events.</summary>
public sealed class PlayerProfileUI : Page
{
    private const float AvatarAt = 128, AvatarSize = 216, TextAt = 296, NameAt = 132, LevelAt = 234, TabsAt = 384, PanelsAt = 504;

    private static readonly TextStyle _nameStyle = TextStyle.Title with { Size = 104 };

    private readonly AvatarFrame _avatar = new(AvatarSize) { Place = Place.At(ListRow.SideMargin, AvatarAt, AvatarSize, AvatarSize) };
    private readonly LocalizedText _name = new(_nameStyle) { Place = BesideAvatar(NameAt) };

    private readonly ProfileServices _services;
    private readonly Button _edit;

    public PlayerProfileUI(ProfileServices services)
    {
        _services = services;
        _edit = new Button(Texts.Button_Edit, size: ButtonSize.Small, icon: MaterialIconKind.Pencil) { Press = OpenProfileEditor };
        // The levels need both switches: with rankings on but XP off, the ladder and the ranking
        // line in the head are both left out.
        bool hasLevels = services.Switches.GetFeatureSwitch(FeatureSwitch.ManagerRankings) && services.Switches.GetFeatureSwitch(FeatureSwitch.ManagerXP);
        bool hasStatistics = services.Switches.GetFeatureSwitch(FeatureSwitch.ManagerStats);
        Element head = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X, TabsAt), Children = [_avatar, _name] };
        if (hasLevels)
            head.Children.Add(new ManagerRankingDisplay(services.Levels) { Place = BesideAvatar(LevelAt) });
        Children = [new ScreenBar(default, Close) { Right = [_edit] }, head];
        if (hasLevels && hasStatistics)
        {
            SegmentedTabs tabs = new(Texts.Profile_Level, Texts.Profile_Statistics) { Position = new(0, TabsAt) };
            // Tab 0 is the ladder and tab 1 the statistics. The panels start at 504, which leaves
            // 120 units below TabsAt for the tabs.
            Children.Add(new PanelStrip(tabs, tab => tab == 0 ? MakeLadder() : new EventStatsUI(services)) { Place = Place.Fill(0, PanelsAt, 0, 0), IsList = true });
            Children.Add(tabs);
        }
        else if (hasLevels || hasStatistics)
        {
            // A single panel needs no tabs, so it starts at 384, where they would have been, and
            // not at 504.
            Children.Add(new Element { Place = Place.FillCentre(Stage.UsualCanvas.X, TabsAt), Children = [hasLevels ? MakeLadder() : new EventStatsUI(services)] });
        }
        // Show sets _edit, so following starts only after the button has been made.
        Follow(services.Player, Show);

        ManagerProgressionLadder MakeLadder() => new(services.Levels, services.FindPrizes);
    }

    /// <summary>Opens the page, unless the league has switched profiles off.</summary>
    public static void TryOpen(ProfileServices services)
    {
        if (services.Switches.GetFeatureSwitch(FeatureSwitch.PlayerProfile))
            Background.Observe(Pages.Open(new PlayerProfileUI(services)));
        else
            ErrorPopup.Refuse(Texts.Profile_Unavailable);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        TrackingEvents.SendMenuOpenedEvent("Player Profile");
    }

    /// <summary>
    /// Stretches from TextAt to the side margin: the negative width is what both sides take from
    /// the parent's width.
    /// </summary>
    private static Place BesideAvatar(float y) => Place.Top(y) with { Position = new(TextAt, y), Size = new(-TextAt - ListRow.SideMargin, Place.Auto) };

    private void OpenProfileEditor()
    {
        // The editor needs a profile to start from, so without one nothing is opened or tracked.
        if (_services.Player.Value is not { } player)
            return;
        TrackingEvents.SendSubMenuOpenedEvent(ProfileContextMenu.MenuName, "Profile Editor");
        Background.Observe(Pages.Open(new PlayerProfileEditorUI(_services, player)));
    }

    /// <summary>Shows the profile. It can be edited only once it is known.</summary>
    private void Show(ProfileData? player)
    {
        // Runs before the null check, so that the button is also disabled when there is no
        // profile.
        _edit.Interactable = player is not null;
        if (player is null)
            return;
        _avatar.Picture = new AvatarArt(AvatarSize, PlayerAvatar.Of(player));
        _name.TextData = TextData.Literal(player.Name);
    }
}
