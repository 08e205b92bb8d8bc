/*
 * Offers a new player three ways on: as a guest, with an account, or to the support desk. The
 * constructor builds the view, and Receive must then bring the login object, without which the
 * first two buttons do nothing. PlayAsGuest works on this screen and shows its failures here,
 * while ConnectAccount hands the sign-in over to a popup.
 */
using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Tracking;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Ftue.Welcome;

/// <summary>The first screen for a new player, in the stadium's tunnel: he goes on as a guest or signs in to an account.</summary>
public sealed class FtueWelcomeSceneManager : NightLook, ISceneRoot
{
    private const float ContentWidth = 1000, DescriptionWidth = 880, SheetTop = 1084, Rise = 120, NameAt = 200, NameHeight = 144;

    /// <summary>The name of this screen in analytics.</summary>
    private const string Page = "FTUE Link account or continue as guest";

    /// <summary>
    /// Has no text until a guest login fails; PlayAsGuest fills and clears it.
    /// </summary>
    private readonly LocalizedText _trouble = new(TextStyle.Label, Palette.Negative) { Place = Place.Top(1440, margin: 40), Align = Align.Centre };
    /// <summary>
    /// Holds the texts and buttons together, so that they can move, fade and be blocked as one.
    /// </summary>
    private readonly Element _words;
    /// <summary>
    /// Null until Receive has been given a login object.
    /// </summary>
    private VelConnectMobile? _login;

    /// <param name="openFaq">Leads to the support desk.</param>
    public FtueWelcomeSceneManager(Action openFaq)
    {
        _words = new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new LocalizedText(Texts.Welcome_Title, TextStyle.Score with { Size = 104 }) { Place = Place.Top(1148, margin: 40), Align = Align.Centre },
                new LocalizedText(Texts.Welcome_Description, TextStyle.Body with { Size = 34 }, Palette.TextDiamond2)
                {
                    Place = Place.TopCentre(1275, DescriptionWidth),
                    Align = Align.Centre,
                    MaxLines = 2,
                },
                _trouble,
                new Column
                {
                    Place = Place.TopCentre(1504, ContentWidth),
                    Gap = 16,
                    Children =
                    [
                        new Button(Texts.Login_PlayAsGuest, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(PlayAsGuest()) },
                        new Button(Texts.Welcome_HaveAccount) { Press = ConnectAccount },
                        new Button(Texts.Login_Faq, ButtonKind.Quiet) { Press = openFaq, Height = 96 },
                    ],
                },
            ],
        };
        Wordmark name = new(NameHeight);
        name.Position = new(0, NameAt);
        Children = [new StadiumFront(new Tunnel { Children = { name } }, SheetTop, _words)];
        Add(SceneMusic.Tunnel());
    }

    public void Receive(object? data)
    {
        if (data is null)
            Logger.ErrorLocal(LogCategory.Core, "Ftue welcome scene manager received invalid data");
        // An object of another type also gives null here, but only missing data is logged.
        _login = data as VelConnectMobile;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // The words wait for the length of a screen's motion, then rise 120 units to their place
        // while they fade in.
        _words.MoveTo(0, 0, Motions.Panel).From(new(0, Rise)).Delay(Motions.Screen.Seconds);
        _words.FadeTo(1, Motions.Panel).From(0).Delay(Motions.Screen.Seconds);
    }

    private async Task PlayAsGuest()
    {
        if (_login is null)
            return;
        TrackingEvents.SendOptionClick(Page, "Main Menu", "Continue as guest");
        // Removes the message of an earlier attempt before the new one starts.
        _trouble.TextData = TextData.Empty;
        // Blocked before the wait begins, so that a second press can't start another login or open
        // the popup meanwhile.
        _words.Interactable = false;
        // Null means success. The buttons then stay blocked, so nothing more can be pressed here.
        if (await _login.ContinueAsGuest() is not { } failure)
            return;
        // After a failure the player may try again or choose another way.
        _words.Interactable = true;
        _trouble.TextData = LoginScreenManager.Explain(failure);
    }

    private void ConnectAccount()
    {
        if (_login is null)
            return;
        // Sent before the popup opens, so the choice is counted even if the player doesn't finish
        // signing in.
        TrackingEvents.SendOptionClick(Page, "Velmora Connexion", "I Already Have an Account");
        new SignInPopup(_login.ContinueWithVelConnect) { StaysWhenDone = true }.Open(this);
    }
}
