/*
 * Names pictures of the login screen, each made by its own factory; the failed one sets its error
 * through ShowStatus, without a sign-in.
 */
using Zarn.Gallery;
using Zarn.Localisation;

namespace Zarn.UI.Login;

internal sealed class LoginPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("login", () => new LoginScreen()),
        new("login-wide", () => new LoginScreen()) { Size = new(1440, 1920) },
        new("login-failed", () =>
        {
            LoginScreen screen = new();
            screen.ShowStatus(Texts.Login_Failed, error: true);
            return screen;
        }),
    ];
}
