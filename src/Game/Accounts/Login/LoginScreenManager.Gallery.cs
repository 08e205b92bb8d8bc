/*
 * Supplies pictures of the sign-in screen and its popup in set states. Each entry builds a fresh
 * screen; some then open a popup, type into it through Fill and may press Enter, with a ready-made
 * task as the answer to signing in.
 */
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.UI.Fields;
using Zarn.UI.Stadium;
using Zarn.UI.Tabs;

namespace Zarn.Accounts.Login;

internal sealed class LoginPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("login", () => HomePictures.Before(Screen())),
        new("login-wide", () => HomePictures.Before(Screen())) { Size = new(1440, 1920) },
        new("wide-sign-in", () => HomePictures.InScene(Screen)) { Size = Picture.WideWindow },
        new("login-failed", () =>
        {
            LoginScreenManager screen = Screen();
            screen.ShowStatus(Texts.Login_Failed, error: true);
            return HomePictures.Before(screen);
        }),
        new("sign-in", () => HomePictures.Before(Screen())) { Then = (stage, _) => Fill(stage, Popup()) },
        new("sign-in-taken", () => HomePictures.Before(Screen()))
        {
            Then = (stage, _) =>
            {
                SignInPopup popup = Popup(ServiceError.CreateVelServiceError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, ErrorDetails.AccountNameTaken));
                // Chosen before Enter, because the popup reads the current tab to decide whether
                // an account is to be created.
                popup.FindAll<SegmentedTabs>(withHidden: true).Single().Choose(1);
                Fill(stage, popup);
                stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
            },
        },
        new("sign-in-waiting", () => HomePictures.Before(Screen()))
        {
            Then = (stage, _) =>
            {
                // This task never completes, so after Enter the popup stays covered, with its
                // lamps on.
                SignInPopup popup = new(_ => new TaskCompletionSource<Code?>().Task);
                popup.Open();
                Fill(stage, popup);
                stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
            },
        },
    ];

    /// <summary>
    /// Receive isn't called here, so the screen has no login, and its account and guest buttons
    /// return at once.
    /// </summary>
    private static LoginScreenManager Screen() => new(static () => { });

    private static SignInPopup Popup(Code? answer = null)
    {
        SignInPopup popup = new(_ => Task.FromResult(answer)) { TellsOfGuest = true };
        popup.Open();
        return popup;
    }

    private static void Fill(Stage stage, SignInPopup popup)
    {
        stage.Step(TimeSpan.Zero);
        TextField[] fields = [.. popup.FindAll<TextField>()];
        (fields[0].Text, fields[1].Text) = ("nachtschicht", "late4thdown");
        // Enter in the password field submits, whereas in the name field it only moves the focus
        // on.
        fields[1].Focus();
    }
}
