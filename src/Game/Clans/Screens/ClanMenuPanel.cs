/*
 * Follows the player's club and rebuilds its column on each change: a pennant for a member, a way
 * in for a player without a club, nothing while the club is unknown. A separate waiting element
 * covers the request that OnEnabled starts through Ask, and Show can turn it off early once the
 * club is known. The feature switch governs the column and whether that request is made at all.
 * Presses lead on to pages that open after this panel.
 */
using Material.Icons;
using Zarn.Online.Parameters;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>
/// The player's club on the community tab: its pennant, which opens it, or a button to find one. It takes no room while the club is unknown, or clubs
/// are switched off.
/// </summary>
public sealed class ClanMenuPanel : Column
{
    private const float PanelHeight = 200, Side = 32, Gap2 = 40, TextGap = 28, PennantFromTop = 8, PennantFoot = 16;

    private readonly ClanServices _services;
    /// <summary>
    /// Starts inactive and is turned on only by Ask, so without a request it takes no room.
    /// </summary>
    private readonly Element _waiting = new() { Height = PanelHeight, Active = false };
    private readonly Column _clan = new();

    /// <summary>As wide as its parent.</summary>
    public ClanMenuPanel(ClanServices services)
    {
        _services = services;
        Place = Place.Top();
        Children = [_waiting, _clan];
        Follow(services.Clans.Clan, Show);
        Follow(services.Switches.On, on => _clan.Active = on.Contains(FeatureSwitch.ClanV2));
    }

    /// <summary>Opens or closes the menu with the ways to a club. The first time it explains what clubs are good for instead.</summary>
    public void ToggleMenu()
    {
        // The menu is anchored to the button that MakeWayIn puts into the column, so without that
        // button there is nothing to open it on.
        if (!_services.Clans.Clan.Value.IsWithout || _clan.Find<Button>() is not { } button)
            return;
        if (!ClanBenefits.AreKnown)
        {
            // Find and Create are passed on so that the explanation can lead to the same two pages
            // as the menu below.
            ClanBenefits.Open(button, Find, Create);
            return;
        }
        FloatingMenu menu = new FloatingMenu()
            .AddAction(Texts.Club_Find, Find, MaterialIconKind.Magnify)
            .AddAction(Texts.Club_CreateAClub, Create, MaterialIconKind.Plus);
        if (_services.Ways.EnterCode is { } enterCode)
            menu.AddAction(Texts.Club_HaveACode, enterCode, MaterialIconKind.TicketConfirmation);
        menu.Open(button);
    }

    /// <summary>Opens the player's club.</summary>
    public void OpenClan()
    {
        if (_services.Clans.Clan.Value.IsMember)
            Pages.Open(new ClanObjectivesManagement(_services), after: this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A club that is already known is not asked for again when the panel is enabled once more.
        if (!_services.Clans.Clan.Value.IsKnown && _services.Switches.GetFeatureSwitch(FeatureSwitch.ClanV2))
            Forget(Ask());
    }

    private async Task Ask()
    {
        _waiting.Active = true;
        _waiting.Children = [Lamps.InRow()];
        try
        {
            // The result is dropped here, because what the panel shows comes only from the club
            // that it follows.
            await _services.Clans.GetClan(Gone);
        }
        finally
        {
            // Runs after a failure or cancellation, too, so that the lamps don't stay on. By then
            // the panel may be gone, and is left alone.
            if (Exists)
                _waiting.Active = false;
        }
    }

    private void Show(OwnClan own)
    {
        // This can only turn the waiting element off: an unknown club leaves it as it is, and a
        // known one ends the wait even before Ask has finished.
        _waiting.Active &= !own.IsKnown;
        _clan.Children = own switch
        {
            { IsMember: true } => [MakePennant(own.Clan!)],
            { IsWithout: true } => [MakeWayIn()],
            _ => null,
        };
    }

    private Column MakePennant(ClanData clan) => new()
    {
        Padding = new Insets(0, PennantFromTop, 0, PennantFoot),
        Children = [new PlainButton(new Pennant(clan.GetPennant(), clan.Name)) { Press = OpenClan }],
    };

    private Panel MakeWayIn() => new()
    {
        Height = PanelHeight,
        Padding = new Insets(Side, 0),
        Children =
        [
            new Row
            {
                Grow = 1,
                Gap = Gap2,
                Children =
                [
                    new EmptyPennant(),
                    new Column
                    {
                        Gap = TextGap,
                        Grow = 1,
                        Children = [new LocalizedText(Texts.Club_NoClubYet, TextStyle.Head), new LocalizedText(Texts.Club_NoClubYet_Description, TextStyle.Small, Palette.TextDiamond3) { MaxLines = 2 }],
                    },
                    new Button(Texts.Club_JoinIn, ButtonKind.Primary, ButtonSize.Small) { Press = ToggleMenu },
                ],
            },
        ],
    };

    private void Find() => Pages.Open(new JoinClan(_services), after: this);

    private void Create() => Pages.Open(new ClanConfiguration(_services), after: this);
}
