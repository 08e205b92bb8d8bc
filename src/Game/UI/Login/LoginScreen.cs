using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI.Login;

/// <summary>Where a player without a remembered login connects an account or plays as a guest.</summary>
public sealed class LoginScreen : Element
{
    private const float ContentWidth = 1000;

    private static readonly (TextData Title, TextData Description)[] _banners =
    [
        (Texts.Login_LineUp_Title, Texts.Login_LineUp_Description),
        (Texts.Login_Live_Title, Texts.Login_Live_Description),
        (Texts.Login_Cards_Title, Texts.Login_Cards_Description),
        (Texts.Login_Club_Title, Texts.Login_Club_Description),
    ];

    private readonly LocalizedText _title = new(TextStyle.Score) { Place = Place.Top(1148, margin: 40), Align = Align.Centre };
    private readonly LocalizedText _description = new(TextStyle.Body with { Size = 34 }, Palette.TextDiamond2)
    {
        Place = Place.TopCentre(1275, ContentWidth),
        Align = Align.Centre,
        MaxLines = 2,
    };
    private readonly PageDots _dots = new(_banners.Length) { Position = new(0, 1384) };
    private readonly LocalizedText _status = new(TextStyle.Label, Palette.TextDiamond3) { Place = Place.Top(1440, margin: 40), Align = Align.Centre };
    private readonly Column _buttons;

    /// <summary>The first banner, the buttons ready to be pressed.</summary>
    public LoginScreen()
    {
        Place = Place.Fill();
        _buttons = new Column
        {
            Place = Place.TopCentre(1504, ContentWidth),
            Gap = 16,
            Children =
            [
                new Button(Texts.Login_ConnectYourAccount, ButtonKind.Primary, ButtonSize.Main) { Press = () => Guard.Raise(ConnectPressed) },
                new Button(Texts.Login_PlayAsGuest) { Press = () => Guard.Raise(GuestPressed) },
                new Button(Texts.Login_Faq, ButtonKind.Quiet) { Press = () => Guard.Raise(FaqPressed), Height = 96 },
            ],
        };
        Children = [new Scenery("scene-login"), new Wordmark(112) { Position = new(0, 96) }, _title, _description, _dots, _status, _buttons];
        Add(new SwipeGroup(ShowNextBanner));
        ShowBanner(0);
    }

    /// <summary>The player wants to connect an account.</summary>
    public event Action? ConnectPressed;

    /// <summary>The player wants to play without one.</summary>
    public event Action? GuestPressed;

    /// <summary>The player has a question.</summary>
    public event Action? FaqPressed;

    /// <summary>False while a sign-in is under way.</summary>
    public bool Ready { set => _buttons.Interactable = value; }

    /// <summary>One line that says what is going on, or what went wrong.</summary>
    public void ShowStatus(TextData text, bool error = false)
    {
        _status.TextData = text;
        _status.Color = error ? Palette.Negative : Palette.TextDiamond3;
    }

    /// <summary>Goes this many banners on, no farther than the last or the first.</summary>
    public void ShowNextBanner(int direction) => ShowBanner(Math.Clamp(_dots.Current + direction, 0, _banners.Length - 1));

    private void ShowBanner(int index)
    {
        (_title.TextData, _description.TextData) = _banners[index];
        _dots.Current = index;
    }
}
