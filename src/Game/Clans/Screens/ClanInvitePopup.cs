using Zarn.Localisation;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>The popup for the code of a club, with which the player joins at once. Errors are shown below the field.</summary>
internal sealed class ClanInvitePopup
{
    private static readonly TextStyle _codeStyle = TextStyle.Title with { Size = 88 };

    private readonly ClanServices _services;
    private readonly FormField _code = new(new TextField(style: _codeStyle) { OnPopup = true, KeepsFocus = true });
    private readonly GenericModalPopup _popup;
    private bool _isJoining;

    private ClanInvitePopup(ClanServices services)
    {
        _services = services;
        _popup = new GenericModalPopup(Texts.Code_Enter) { Content = _code }
            .AddConfirmAction(Texts.Button_Join, () => Background.Observe(Validate()), closeAutomatically: false)
            .AddCancelAction(Texts.Popup_Cancel);
        _code.Input.Changed += _ => ShowWhetherToJoin();
        _code.Input.Submitted += _ => _popup.OnConfirmButtonPressed();
        _popup.Follow(services.Clans.Clan, LeaveOnceJoined);
        _popup.Follow(services.Clans.OnTheirWay, _ => ShowWhetherToJoin());
    }

    public static void Open(ClanServices services)
    {
        ClanInvitePopup asking = new(services);
        asking._popup.Open();
        asking._code.Input.Focus();
    }

    /// <summary>Enables the button if there is a code, unless the answer to an earlier one is still on its way.</summary>
    private void ShowWhetherToJoin() => _popup.CanConfirm = !string.IsNullOrWhiteSpace(_code.Input.Text) && !_services.Clans.IsNewClubOnItsWay;

    /// <summary>Closes the popup when a captain has let the player in meanwhile.</summary>
    private void LeaveOnceJoined(OwnClan own)
    {
        if (own.IsMember && !_isJoining)
            _popup.Close();
    }

    private async Task Validate()
    {
        // The field shows all letters as capitals, but keeps them as they were typed.
        string code = _code.Input.Text.Trim().ToUpperInvariant();
        if (_isJoining)
            return;
        if (!code.All(static letter => char.IsUpper(letter) || char.IsNumber(letter)))
        {
            Blame(Texts.Error_ClubCodeNotUpperCase);
            return;
        }
        _isJoining = true;
        OnlineAsyncResult<OwnClan> joined = await ClanDeeds.Begin(_services.Clans.ValidateClanCode(code));
        _isJoining = false;
        if (joined.Failed)
        {
            // A captain may have let the player in while the code was checked.
            if (_popup.Exists && !_services.Clans.Clan.Value.IsMember)
            {
                Blame(ErrorTexts.GetErrorCodeDescription(joined.Error));
            }
            else
            {
                _popup.Close();
                // The player may have opened this popup again, where the next code has to wait for the answer.
                ErrorPopup refusal = new(joined.Error);
                refusal.Open();
                refusal.SetAsTopPriority();
            }
            return;
        }
        // If the player has closed the popup while waiting, this must not take them to the club.
        if (!_popup.Exists)
            return;
        _popup.Close();
        _services.Ways.GoToClan();
    }

    /// <summary>Shows what is wrong with the code, and puts the cursor back into the field.</summary>
    private void Blame(TextData error)
    {
        _code.Error = error;
        _code.Input.Focus();
    }
}
