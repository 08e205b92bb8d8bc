using Zarn.Localisation;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Asks for the code of a club, which lets the player in at once. What is wrong with it stands below it.</summary>
internal sealed class ClanInvitePopup
{
    private static readonly TextStyle _codeStyle = TextStyle.Title with { Size = 88 };

    private readonly ClanServices _services;
    private readonly FormField _code = new(new TextField(style: _codeStyle) { OnPopup = true });
    private readonly GenericModalPopup _popup;
    private bool _isJoining;

    private ClanInvitePopup(ClanServices services)
    {
        _services = services;
        _popup = new GenericModalPopup(Texts.Code_Enter) { Content = _code }
            .AddConfirmAction(Texts.Button_Join, () => Background.Observe(Validate()), closeAutomatically: false)
            .AddCancelAction(Texts.Popup_Cancel);
        _code.Input.Submitted += _ => _popup.OnConfirmButtonPressed();
    }

    public static void Open(ClanServices services)
    {
        ClanInvitePopup asking = new(services);
        asking._popup.Open();
        asking._code.Input.Focus();
    }

    private async Task Validate()
    {
        // The field shows all letters as capitals, whichever were typed.
        string code = _code.Input.Text.Trim().ToUpperInvariant();
        if (code.Length == 0 || _isJoining)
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
            if (_popup.Exists)
                Blame(ErrorTexts.GetErrorCodeDescription(joined.Error));
            else
                ErrorPopup.Show(joined.Error);
            return;
        }
        // After a long wait the player may be elsewhere, and sees there how it has ended.
        if (!_popup.Exists)
            return;
        _popup.Close();
        _services.Ways.GoToClan();
    }

    /// <summary>Says what is wrong, and lets the player mend it.</summary>
    private void Blame(TextData error)
    {
        _code.Error = error;
        _code.Input.Focus();
    }
}
