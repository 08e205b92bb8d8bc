/*
 * Shows the player's avatar, name and id, and runs the account actions through the delegates of
 * PlayerAccount. The profile is followed, so Show gets its changes; the guest state is not
 * followed but read by ShowWhetherGuest, at the end of the constructor and after each attempt to
 * link. Connecting, signing out and deleting are asynchronous methods started by a press, and the
 * last two ask the player before they act.
 */
using Material.Icons;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Profile.Settings;

/// <summary>The settings for the player's account: connecting one, signing out, and deleting the player.</summary>
public sealed class ProfileSettingsUI : Element
{
    private const float AvatarSize = 136, PlayerGap = 32, NameGap = 28, FromTop = 24, PartGap = 56, PanelSide = 40, PanelGap = 40, RowHeight = 128, AboveButton = 16, IconSize = 56;

    private readonly PlayerAccount _account;
    private readonly AvatarFrame _avatar = new(AvatarSize);
    private readonly LocalizedText _name = new(TextStyle.Title with { Size = 64 }), _guest = new(Texts.Account_PlayingAsGuest, TextStyle.Body, Palette.TextDiamond3);
    private readonly Button _link;
    private readonly Element _linkPanel;

    public ProfileSettingsUI(PlayerAccount account)
    {
        _account = account;
        // Kept in a field so that LinkAccount can lock the button while it runs.
        _link = new Button(Texts.Login_ConnectYourAccount, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(LinkAccount()) };
        _linkPanel = new Column
        {
            Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, PartGap),
            Children =
            [
                new Panel
                {
                    Padding = new Insets(PanelSide),
                    Gap = PanelGap,
                    Children =
                    [
                        new LocalizedText(Texts.Account_KeepWhatYouWin, TextStyle.Head),
                        new LocalizedText(Texts.Account_KeepWhatYouWin_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber },
                        new Column { Padding = new Insets(0, AboveButton, 0, 0), Children = [_link] },
                    ],
                },
            ],
        };
        Place = Place.Fill();
        Children =
        [
            new FootMark(),
            new ScrollView
            {
                Place = Place.Fill(),
                Content = new Column
                {
                    Padding = new Insets(0, FromTop, 0, PartGap),
                    Children =
                    [
                        new Row
                        {
                            Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, PartGap),
                            Gap = PlayerGap,
                            Children = [_avatar, new Column { Gap = NameGap, Grow = 1, Children = [_name, _guest] }],
                        },
                        _linkPanel,
                        new ListRow(TextData.Literal($"{account.ProfileId}"), Texts.Account_ProfileId)
                        {
                            DetailFirst = true,
                            Right = [new IconButton(MaterialIconKind.ContentCopy, IconButtonGround.Alone) { Press = CopyProfileIdToClipboard }],
                            Press = CopyProfileIdToClipboard,
                        },
                        new ListRow(Texts.Account_Disconnect) { Height = RowHeight, Icon = MaterialIconKind.Logout, LeadsOn = true, Press = () => Forget(Disconnect()) },
                        new ListRow(Texts.Account_Delete)
                        {
                            Height = RowHeight,
                            Picture = new Icon(MaterialIconKind.TrashCanOutline, Palette.Negative, IconSize),
                            Color = Palette.Negative,
                            LeadsOn = true,
                            Press = () => Forget(DeleteAccount()),
                        },
                    ],
                },
            },
        ];
        Follow(account.Player, Show);
        // Needs _linkPanel and _account, so it can only come after both are assigned.
        ShowWhetherGuest();
    }

    private void Show(ProfileData? player)
    {
        // Without a profile there is nothing to draw, so the avatar and name shown last stay in
        // place.
        if (player is null)
            return;
        _avatar.Picture = new AvatarArt(AvatarSize, PlayerAvatar.Of(player));
        _name.TextData = TextData.Literal(player.Name);
    }

    /// <summary>
    /// The guest label and the panel for connecting appear and vanish together. IsGuest is a
    /// function and gives the state at the moment of the call, so call this again after anything
    /// that may have changed it.
    /// </summary>
    private void ShowWhetherGuest() => _guest.Active = _linkPanel.Active = _account.IsGuest();

    private void CopyProfileIdToClipboard()
    {
        // Copies the same form of the id that the row displays. Both the row and its icon button
        // lead here.
        Stage.Current.Window.Clipboard = $"{_account.ProfileId}";
        new Toast(Texts.Account_Copied).Show();
    }

    private async Task LinkAccount()
    {
        // Locked until the attempt has ended, so that a second press can't start another one. The
        // finally block unlocks it even if linking throws.
        _link.Interactable = false;
        try
        {
            // The returned bool is not needed: the finally block reads the guest state anew, which
            // covers success, refusal and an exception alike.
            await _account.Link(this);
        }
        finally
        {
            // If the player has switched to another profile, the game starts anew, and this page no longer exists.
            if (Exists)
            {
                _link.Interactable = true;
                ShowWhetherGuest();
            }
        }
    }

    private async Task Disconnect()
    {
        TextData description = _account.IsGuest() ? Texts.Disconnect_Popup_Guest_Description : Texts.Disconnect_Popup_Description;
        // The warning is added only if there is one. The placeholders join both texts with a
        // space, so "A" and "B" become "A B"; otherwise the description stands alone.
        if (_account.WarnBeforeLeaving() is { IsNullOrEmpty: false } warning)
            description = TextData.Markup("[DESCRIPTION] [WARNING]").With("[DESCRIPTION]", description).With("[WARNING]", warning);
        GenericModalPopup question = new GenericModalPopup(Texts.Disconnect_Popup_Titre, description, Texts.Disconnect_Popup_Action) { IsAlert = true }
            .AddConfirmAction(Texts.Disconnect_Popup_Confirm)
            .AddCancelAction(Texts.Delete_Popup_Cancel);
        // Nothing has changed up to this point, so a refusal simply ends the method.
        if (await question.Ask(this))
            _account.SignOut();
    }

    private async Task DeleteAccount()
    {
        // The guest state and the address are read before the deletion, which also logs the player
        // out, so they describe the player who is being deleted. For a guest the page stays null,
        // and no browser opens at the end.
        bool isGuest = _account.IsGuest();
        string? page = isGuest ? null : OnlineSDK.Instance.Urls.Page("account");
        GenericModalPopup question = (isGuest
            ? new GenericModalPopup(Texts.Delete_Popup_Guest_Titre, Texts.Delete_Popup_Guest_Description, Texts.Delete_Popup_Guest_Action) { IsAlert = true }
            : new GenericModalPopup(Texts.Delete_Popup_Linked_Titre, Texts.Delete_Popup_Linked_Description, Texts.Delete_Popup_Linked_Action) { IsAlert = true })
            .AddConfirmAction(Texts.Delete_Popup_Confirm, kind: ButtonKind.Destructive)
            .AddCancelAction(Texts.Delete_Popup_Cancel);
        // The only way past this point is a confirmed question, since Delete can't be undone.
        if (!await question.Ask(this))
            return;
        OnlineAsyncResult<string> deleted;
        // The waiting display covers only the deletion itself. It is disposed as soon as the await
        // ends, even by an exception, and so is gone before a popup or the browser opens.
        using (Waiting.Show())
            deleted = await _account.Delete();
        // An answer with an End is handed to OnItsWay, and the result from there replaces the
        // first one, so the checks below judge only the later answer.
        if (deleted.End is { } end)
            deleted = await OnItsWay.Show(end);
        // A failure shows its error and opens no page. After a success the account page opens for
        // a linked player only. Neither branch uses this element, which may be gone after the
        // logout.
        if (deleted.Failed)
            ErrorPopup.Show(deleted.Error);
        else if (page is not null)
            Browser.Open(page);
    }
}
