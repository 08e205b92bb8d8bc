/*
 * Plays through the consent screen with a simulated player: switch on the first choice, escape,
 * open the choices again and accept them. The screen answers through the task source handed to
 * Receive before it is shown.
 */
using Zarn.Game.Tests.UI;
using Zarn.Platform;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Startup;

public sealed class TermsTests
{
    [Fact]
    public async Task What_was_chosen_stays_when_the_player_reads_the_terms_again()
    {
        using Player player = new();
        TaskCompletionSource<TrackingConsentResult> answer = new();
        TrackingConsentScreen screen = new();
        screen.Receive(answer);
        player.Show(screen);
        player.Wait(0.5);

        player.Press(Texts.Consent_Manage);
        player.Press(player.Stage.Root.FindAll<SliderToggle>().First());
        player.Escape();
        player.Wait(0.5);
        player.Press(Texts.Consent_Manage);
        // The first toggle kept its change and the second stayed off. The same pair must arrive in
        // the result.
        Assert.Equal([true, false], player.Stage.Root.FindAll<SliderToggle>().Select(choice => choice.IsOn));
        player.Press(Texts.Consent_AcceptSelected);

        Assert.True(answer.Task.IsCompleted);
        Assert.Equal(new TrackingConsentResult(true, false), await answer.Task);
    }
}
