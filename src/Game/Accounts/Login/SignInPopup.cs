using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.Accounts.Login;

/// <summary>
/// Signs in to an account or makes one. It stays open and keeps what was typed until signing in has worked or the player closes it:
/// <c>new SignInPopup(login.ContinueWithVelConnect).Open(this)</c>
/// </summary>
public sealed class SignInPopup : GenericModalPopup
{
    private const float FieldGap = 40, ButtonGap = 64;

    private readonly Func<AccountCredentials, Task<Code?>> _signIn;
    private readonly SegmentedTabs _tabs = new(Texts.SignIn_SignIn, Texts.SignIn_CreateAccount) { Padding = default };
    private readonly FormField _name = new(Texts.SignIn_Name, new TextField { OnPopup = true, MaxLength = AccountCredentials.LongestInput });
    private readonly FormField _password =
        new(Texts.SignIn_Password, new TextField { OnPopup = true, IsSecret = true, MaxLength = AccountCredentials.LongestInput });
    private readonly Notice _trouble = new(), _guest = new(Texts.SignIn_GuestComesAlong) { IsHint = true };
    private readonly Button _go = new(Texts.SignIn_SignIn, ButtonKind.Primary, ButtonSize.Main);
    private readonly Lamps _waiting = Lamps.InRow();

    // Covers the popup during the request: the league carries it out in any case, so closing the popup must not look like a way to cancel.
    private readonly Blocker _hold = new() { Active = false, Behaviours = [BackAction.Nothing()] };

    // Whether the password is hidden on the other tab. A new one can be read at first: nothing resets it, so a slip would lock the player out.
    private bool _isOtherHidden;

    /// <param name="signIn">Signs in, and returns why that failed.</param>
    public SignInPopup(Func<AccountCredentials, Task<Code?>> signIn) : base(Texts.SignIn_Title)
    {
        _signIn = signIn;
        HasCross = true;
        Content = new Column
        {
            Gap = ButtonGap,
            Children = [new Column { Gap = FieldGap, Children = [_tabs, _name, _password, _trouble, _guest] }, _go],
        };
        _tabs.Chosen += _ =>
        {
            HideAsLeft();
            ShowWay();
            GoOnTyping();
        };
        _name.Input.Submitted += _ => _password.Input.Focus();
        _password.Input.Submitted += _ => Go();
        _go.Pressed += Go;
        _waiting.Active = false;
        _go.Children.Add(_waiting);
        Children.Add(_hold);
    }

    /// <summary>Whether the popup stays visible after signing in, because the next screen is about to cover it.</summary>
    public bool StaysWhenDone { get; init; }

    /// <summary>Whether the popup opens on the tab for a new account.</summary>
    public bool BeginsWithNew
    {
        init
        {
            if (!value)
                return;
            _tabs.OnSwapToMenu(1);
            HideAsLeft();
        }
    }

    /// <summary>
    /// Whether somebody else may have played as this device's guest, whom a new account takes over. The tab for a new account then says so.
    /// </summary>
    public bool TellsOfGuest { private get; init; }

    private bool Create => _tabs.Current == 1;

    protected override void OnStarted()
    {
        base.OnStarted();
        ShowWay();
        GoOnTyping();
    }

    /// <summary>A tap beside the popup closes it only while both fields are empty, so that a slip loses nothing.</summary>
    protected override void DismissByTap()
    {
        if (_name.Input.Text.Length + _password.Input.Text.Length == 0)
            base.DismissByTap();
    }

    private void GoOnTyping() => (_name.Input.Text.Length == 0 ? _name : _password).Input.Focus();

    /// <summary>Hides or shows the password as the player has left it on this tab. At first a new one can be read.</summary>
    private void HideAsLeft() => (_password.Input.IsPassword, _isOtherHidden) = (_isOtherHidden, _password.Input.IsPassword);

    private void ShowWay()
    {
        _guest.Active = Create && TellsOfGuest;
        _go.Text = Create ? Texts.SignIn_CreateAccount : Texts.SignIn_SignIn;
        (_name.Error, _password.Error, _trouble.Text) = (default, default, default);
    }

    private void Go()
    {
        AccountCredentials account = new(_name.Input.Text.Trim(), _password.Input.Text, Create);
        if (account.Name.Length < AccountCredentials.ShortestName)
            Complain(_name, Texts.SignIn_TooShort(AccountCredentials.ShortestName));
        else if (account.Password.Length < AccountCredentials.ShortestPassword)
            Complain(_password, Texts.SignIn_TooShort(AccountCredentials.ShortestPassword));
        else if (_go.Interactable)
            Forget(SignIn(account));
    }

    private async Task SignIn(AccountCredentials account)
    {
        _trouble.Text = default;
        Wait(true);
        Code? failure = await _signIn(account);
        if (failure is null && StaysWhenDone)
            return;
        Wait(false);
        if (failure is null)
            OnConfirmButtonPressed();
        else
            Show(failure);
    }

    private void Wait(bool isWaiting)
    {
        _go.Interactable = !isWaiting;
        _go.Text = isWaiting ? TextData.Empty : Create ? Texts.SignIn_CreateAccount : Texts.SignIn_SignIn;
        _waiting.Active = _hold.Active = isWaiting;
    }

    /// <summary>Shows a failure below the field that it is about.</summary>
    private void Show(Code failure)
    {
        switch (failure.PlatformSpecificCode)
        {
            case ErrorDetails.AccountNameTaken:
                Complain(_name, Texts.SignIn_NameTaken);
                break;
            case ErrorDetails.WrongPassword:
                Complain(_password, Texts.SignIn_WrongPassword);
                break;
            default:
                _trouble.Text = LoginScreenManager.Explain(failure);
                break;
        }
    }

    /// <summary>Shows an error below a field, and puts the cursor there.</summary>
    private static void Complain(FormField field, TextData error)
    {
        field.Error = error;
        field.Input.Focus();
    }
}
