using Zarn.Engine.Devices;
using Zarn.Engine.Input;
using Zarn.Engine.Scenes;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Tracking;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;
using Zarn.UI.Tabs;

namespace Zarn.Accounts.Login;

/// <summary>The sign-in screen: the player connects an account or plays as a guest.</summary>
public sealed class LoginScreenManager : NightLook, ISceneRoot
{
    private const float ContentWidth = 1000, SheetTop = 1084;

    /// <summary>What analytics calls this screen.</summary>
    private const string Page = "Login Screen Link account or continue as guest";

    private static readonly (TextData Title, TextData Description)[] _banners =
    [
        (Texts.Login_LineUp_Title, Texts.Login_LineUp_Description),
        (Texts.Login_Live_Title, Texts.Login_Live_Description),
        (Texts.Login_Cards_Title, Texts.Login_Cards_Description),
        (Texts.Login_Club_Title, Texts.Login_Club_Description),
    ];

    private readonly PanelStrip _panels;
    private readonly PageDots _dots = new(_banners.Length) { Position = new(0, 1356) };
    private readonly LocalizedText _status = new(TextStyle.Label, Palette.TextDiamond3) { Place = Place.Top(1440, margin: 40), Align = Align.Centre };
    private readonly Column _buttons;
    private VelConnectMobile? _login;

    /// <summary>Shows the first banner, with the buttons enabled.</summary>
    /// <param name="openFaq">Leads to the support desk.</param>
    public LoginScreenManager(Action openFaq)
    {
        _buttons = new Column
        {
            Place = Place.TopCentre(1504, ContentWidth),
            Gap = 16,
            Children =
            [
                new Button(Texts.Login_ConnectYourAccount, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(ConnectAccount()) },
                new Button(Texts.Login_PlayAsGuest) { Press = () => Forget(PlayAsGuest()) },
                new Button(Texts.Login_Faq, ButtonKind.Quiet) { Press = openFaq, Height = 96 },
            ],
        };
        _panels = new PanelStrip(0, MakeBanner) { Next = side => _dots.Current + side is >= 0 and int next && next < _banners.Length ? next : null, Drawn = ShowBanner };
        Children = [new StadiumFront(new Scenery("scene-login"), SheetTop, _panels, _dots, _status, _buttons)];
        _dots.Chosen += ShowBanner;
        Add(MusicState.Intro());
    }

    public void Receive(object? data)
    {
        _login = data as VelConnectMobile;
        if (data is not null)
            Logger.InfoLocal(LogCategory.Online, "Login Received data");
        if (_login?.Failure is { } failure)
            ShowFailure(failure);
    }

    /// <summary>Why signing in failed, with the error number that the player can tell support.</summary>
    internal static TextData Explain(Code failure) =>
        TextData.Markup("[SENTENCE] ([CODE])").With("[SENTENCE]", GetReason(failure)).With("[CODE]", $"{failure}");

    /// <summary>Shows one line that says what is going on, or what went wrong.</summary>
    public void ShowStatus(TextData text, bool error = false)
    {
        _status.TextData = text;
        _status.Color = error ? Palette.Negative : Palette.TextDiamond3;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Logger.InfoLocal(LogCategory.Online, "Login Started");
    }

    private static TextData GetReason(Code failure) => failure.Step switch
    {
        // The device couldn't store its user.
        FeatureCoreCode.MobileUserCreation when Folders.Room == Room.None => Texts.StartFailed_DiskFull,
        FeatureCoreCode.MobileUserCreation => Texts.StartFailed_NoAccess,
        _ when ErrorTexts.IsDiskFull(failure) => Texts.StartFailed_DiskFull,
        _ => Texts.Login_Failed,
    };

    private async Task PlayAsGuest()
    {
        if (_login is null)
            return;
        TrackingEvents.SendOptionClick(Page, "Main Menu", "Play As Guest");
        Logger.DebugLocal(LogCategory.Online, "Connecting as guest...");
        Wait();
        if (await _login.ContinueAsGuest() is not { } failure)
            return;
        _buttons.Interactable = true;
        ShowFailure(failure);
    }

    private async Task ConnectAccount()
    {
        if (_login is null)
            return;
        TrackingEvents.SendOptionClick(Page, "Velmora Connexion", "Velmora Connect");
        Logger.DebugLocal(LogCategory.Online, "Linking a profile...");
        // If a passing trouble prevented the automatic sign-in, the account still opens without its password.
        if (_login.RemembersAccount)
        {
            Wait();
            if (await _login.TryAgain())
                return;
            _buttons.Interactable = true;
        }
        ShowStatus(TextData.Empty);
        new SignInPopup(_login.ContinueWithVelConnect) { StaysWhenDone = true, TellsOfGuest = true }.Open(this);
    }

    private void Wait()
    {
        _buttons.Interactable = false;
        ShowStatus(Texts.Login_SigningIn);
    }

    private void ShowFailure(Code failure)
    {
        Logger.ErrorLocal(LogCategory.Online, Explain(failure).Localize(LanguageID.English));
        ShowStatus(Explain(failure), error: true);
    }

    private void ShowBanner(int index)
    {
        InputState input = Stage.Current.Input;
        bool isByKeyboard = input.Selected is Banner;
        _dots.Current = index;
        _panels.Show(index);
        // The next banner is selected in turn, so that Enter can be pressed again and again.
        if (isByKeyboard)
            input.Selected = (Banner?)_panels.CurrentPanel;
    }

    private Banner MakeBanner(int index) => new()
    {
        // The last banner leads back to the first, so that a mouse reaches all of them without dragging.
        Press = () => ShowBanner((index + 1) % _banners.Length),
        Children =
        [
            new LocalizedText(_banners[index].Title, TextStyle.Score with { Size = 104 }) { Place = Place.Top(1148, margin: 40), Align = Align.Centre },
            new LocalizedText(_banners[index].Description, TextStyle.Body with { Size = 34 }, Palette.TextDiamond2)
            {
                Place = Place.TopCentre(1275, ContentWidth),
                Align = Align.Centre,
                MaxLines = 2,
            },
        ],
    };

    /// <summary>A press anywhere on the banner shows the next one, but only its text area lights up, because all banners share the picture.</summary>
    private sealed class Banner : ButtonBase
    {
        private const float Top = 1112, Foot = 1352, Side = 24;

        protected override Outline Outline => new(new Area(Side, Top, Width - Side, Foot), Radius: 16);
    }
}
