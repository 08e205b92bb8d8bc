/*
 * Takes the sign-in popup through refusals, success and cancelling. The popup gets a delegate that
 * sends the credentials and returns a code, where null means that it has worked. Ask returns a
 * task that completes when the popup has closed, with true after a success and false after
 * cancelling. The tests choose the answers, type and press as a player would, and look at the
 * messages, the focus and that task.
 */
using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.UI;

public sealed class SignInTests
{
    [Fact]
    public async Task The_sign_in_form_stays_open_with_its_input_until_it_has_worked()
    {
        using Player player = new();
        List<AccountCredentials> sent = [];
        // One answer for each expected request, in this order. A fifth request would throw because
        // the queue is empty.
        Queue<Code?> answers = new([Refusal(ErrorDetails.WrongPassword), Refusal(ErrorDetails.AccountNameTaken), Refusal(503), null]);
        SignInPopup popup = new(account =>
        {
            sent.Add(account);
            return Task.FromResult(answers.Dequeue());
        });
        Task<bool> signedIn = popup.Ask(player.Show(new Element { Place = Place.Fill() }));
        player.Wait(0.5);
        TextField[] fields = [.. popup.FindAll<TextField>()];

        // The first field has the focus from the start.
        player.Type("tom");
        // A press beside the form must neither close it nor lose the name typed so far.
        player.Press(new System.Numerics.Vector2(20, 20));
        player.Press(fields[0]);
        player.Tab();
        // "short" has 5 characters where 6 are needed, so the form refuses it by itself and sends
        // nothing.
        player.Type("short");
        player.Enter();
        Assert.True(player.Sees(Texts.SignIn_TooShort(6)));
        Assert.Empty(sent);

        // This completes the password to "shorter now". The message goes while the player types,
        // before the next Enter.
        player.Type("er now");
        Assert.False(player.Sees(Texts.SignIn_TooShort(6)));
        player.Enter();
        Assert.True(player.Sees(Texts.SignIn_WrongPassword));
        Assert.True(fields[1].IsPassword);
        player.Press(Texts.SignIn_CreateAccount);
        Assert.False(player.Sees(Texts.SignIn_WrongPassword));
        // A new password can be read until the player hides it.
        Assert.False(fields[1].IsPassword);
        // The button in the field hides the password. That choice must then survive a change to
        // signing in and back.
        player.Press(fields[1].Find<IconButton>()!);
        player.Press(Texts.SignIn_SignIn);
        Assert.True(fields[1].IsPassword);
        player.Press(Texts.SignIn_CreateAccount);
        Assert.True(fields[1].IsPassword);
        player.Enter();
        Assert.True(player.Sees(Texts.SignIn_NameTaken));
        // The focus goes to the field that has to be changed.
        Assert.True(fields[0].Focused);
        player.Press(fields[1]);
        // The third answer, 503, has nothing to do with the input, and the form stays open for
        // another attempt.
        player.Enter();
        Assert.False(signedIn.IsCompleted);
        player.Press(fields[1]);
        player.Enter();
        player.Wait(0.5);

        Assert.True(signedIn.IsCompleted);
        Assert.True(await signedIn);
        // The first request signed in and the other three created an account. The password that
        // was too short isn't among them.
        Assert.Equal([false, true, true, true], sent.Select(account => account.Create));
        Assert.All(sent, account => Assert.Equal(("tom", "shorter now"), (account.Name, account.Password)));
    }

    [Fact]
    public async Task Cancelling_the_sign_in_sends_nothing()
    {
        using Player player = new();
        // The delegate throws if it is called, so a plain false shows that nothing was sent.
        Task<bool> signedIn = new SignInPopup(_ => throw new InvalidOperationException()).Ask(player.Show(new Element()));
        player.Wait(0.5);
        player.Escape();

        Assert.True(signedIn.IsCompleted);
        Assert.False(await signedIn);
    }

    [Fact]
    public async Task The_sign_in_form_cannot_be_closed_while_the_league_is_asked()
    {
        using Player player = new();
        // The answer stays open until the test sets it, which keeps the form waiting.
        TaskCompletionSource<Code?> answer = new();
        SignInPopup popup = new(_ => answer.Task);
        Task<bool> signedIn = popup.Ask(player.Show(new Element { Place = Place.Fill() }));
        player.Wait(0.5);
        TextField[] fields = [.. popup.FindAll<TextField>()];
        (fields[0].Text, fields[1].Text) = ("tom", "late4thdown");

        // Enter sends the form from a field, so one needs the focus first.
        player.Press(fields[1]);
        player.Enter();
        player.Escape();
        player.Press(Texts.SignIn_CreateAccount);
        Assert.True(popup.IsOpen);

        answer.SetResult(Refusal(ErrorDetails.WrongPassword));
        player.Wait(0.5);
        Assert.True(player.Sees(Texts.SignIn_WrongPassword));
        // The first Escape only leaves the field.
        player.Escape();
        player.Escape();
        Assert.True(signedIn.IsCompleted);
        Assert.False(await signedIn);
    }

    private static Code Refusal(int code) => ServiceError.CreateVelServiceError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, code);
}
