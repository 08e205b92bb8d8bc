/*
 * Opens a sheet with the actions for the player's club and rebuilds its rows on each change while
 * the player is a member. Show chooses the rows by captaincy, and Add makes each row close the
 * sheet before its action runs. A way that is null leaves its row out, while actions that need a
 * second member stay visible but disabled. Leaving as a member and deleting the club ask for
 * confirmation first.
 */
using Material.Icons;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Clans.Screens;

/// <summary>
/// The menu of the player's own club: captains manage it, other members can only leave. It follows changes of the club while it is open.
/// </summary>
internal sealed class ClanSettings
{
    private const float RowHeight = 112, SpaceBeforeEnd = 24;

    private readonly ClanServices _services;
    /// <summary>
    /// The page under the sheet. Popups and further pages are opened from it, because the sheet is
    /// already closed by then.
    /// </summary>
    private readonly Element _owner;
    private readonly Column _rows = new();
    private readonly Sheet _sheet;

    private ClanSettings(ClanServices services, Element owner)
    {
        (_services, _owner) = (services, owner);
        _sheet = new Sheet(Texts.Club_Menu_Title, _rows);
        // This class is no element itself, so the rows do the following for it.
        _rows.Follow(services.Clans.Clan, Show);
    }

    /// <summary>Opens the menu over the club's page, and closes it with that page.</summary>
    public static void Open(ClanServices services, Element owner) => new ClanSettings(services, owner)._sheet.Open(owner);

    private void Show(OwnClan own)
    {
        // The rows stay as they are when the player is no longer a member, as the code below needs
        // a club.
        if (!own.IsMember)
            return;
        _rows.Children.Clear();
        if (_services.Clans.IsCaptain)
            AddCaptains(own.Clan);
        else
            Add(MaterialIconKind.Logout, Texts.Club_Menu_Leave, Leave);
    }

    private void AddCaptains(ClanData clan)
    {
        ClanWays ways = _services.Ways;
        // A captain alone has nobody to hand over to or to remove. With one member this is true
        // and disables those rows and the one for leaving, with two it is false. Deleting stays
        // possible.
        bool isAlone = clan.Members.Count < 2;
        if (ways is { OpenNotificationMenu: { } openRequests, Newcomers: { } newcomers })
        {
            bool asksFirst = clan.PrivacyType == ClanPrivacyType.Private;
            ListRow row = Add(asksFirst ? MaterialIconKind.AccountClock : MaterialIconKind.AccountCheck, asksFirst ? Texts.Club_Menu_JoinRequests : Texts.Club_Menu_NewMembers, openRequests);
            // The row follows the count itself, so a new count changes only this row and doesn't
            // rebuild the menu. At zero it loses its badge and can't be pressed.
            row.Follow(newcomers, news =>
            {
                row.Interactable = news > 0;
                row.Right = news > 0 ? [new Badge(news) { Place = Place.Natural }] : [];
            });
        }
        if (ways.Invite is { } invite)
            Add(MaterialIconKind.AccountPlus, Texts.Club_Menu_Invite, invite);
        Add(MaterialIconKind.Pencil, Texts.Club_Edit_Title, () => Pages.Open(new ClanConfiguration(_services), after: _owner));
        // Handing over and leaving share one way: false here keeps the captain in the club, true
        // below lets him leave it.
        if (ways.CaptainAbdication is { } handOver)
            Add(MaterialIconKind.StarCircle, Texts.Club_Menu_HandOver, () => handOver(false)).Interactable = !isAlone;
        if (ways.DropClanMate is { } drop)
            Add(MaterialIconKind.AccountRemove, Texts.Club_Menu_RemoveMembers, drop).Interactable = !isAlone;
        _rows.Children.Add(new Element { Height = SpaceBeforeEnd });
        if (ways.CaptainAbdication is { } abdicate)
            Add(MaterialIconKind.Logout, Texts.Club_Menu_Leave, () => abdicate(true)).Interactable = !isAlone;
        Add(MaterialIconKind.TrashCanOutline, Texts.Club_Menu_Delete, Delete, Palette.Negative);
    }

    private ListRow Add(MaterialIconKind icon, TextData text, Action press, ColorSetting? color = null)
    {
        ListRow row = new(text)
        {
            Height = RowHeight,
            Picture = new Icon(icon, color ?? Palette.TextDiamond3),
            Color = color,
            Press = () =>
            {
                // Closes first, because the action may open a page or popup of its own.
                _sheet.Close();
                press();
            },
        };
        _rows.Children.Add(row);
        return row;
    }

    private void Leave() => new GenericModalPopup(Texts.Leave_Club_Title, Texts.Leave_Club_Description, Texts.Leave_Club_Action)
        .AddConfirmAction(Texts.Leave_Club_Confirmation_Btn, () => Background.Observe(ClanDeeds.Carry(_services.Clans.LeaveClan())), kind: ButtonKind.Destructive)
        .AddCancelAction(Texts.Popup_Cancel)
        .Open(_owner);

    private void Delete() => new GenericModalPopup(Texts.Delete_Club_Title, Texts.Delete_Club_Description, Texts.Delete_Club_Action) { IsAlert = true }
        .AddConfirmAction(Texts.Delete_Club_Confirmation_Btn, () => Background.Observe(End()), kind: ButtonKind.Destructive)
        .AddCancelAction(Texts.Popup_Cancel)
        .Open(_owner);

    private async Task End()
    {
        // Null means that the deletion didn't go through, and then no sound is played.
        if (await ClanDeeds.Carry(_services.Clans.DeleteClan()) is not null)
            OverlayHost.Current.PlaySfx(Sfx.ClanDeleted);
    }
}
