/*
 * Plays the consent screen by its buttons and switches and compares the result with what was
 * chosen. Ask shows the screen with a question whose FlowTask carries the answer back to the test.
 */
using Zarn.Game.Tests.UI;
using Zarn.Platform.Consent;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Platform;

public sealed class TermsTests
{
    [Fact]
    public async Task Privacy_choices_stay_when_the_player_reads_the_terms_again()
    {
        using Player player = new();
        TrackingConsentData question = Ask(player);

        player.Press(Texts.Consent_Manage);
        player.Press(player.Stage.Root.FindAll<SliderToggle>().First());
        // Goes back from the choices, which are then opened again and must still show the first
        // switch on.
        player.Escape();
        player.Wait(0.5);
        player.Press(Texts.Consent_Manage);
        Assert.Equal([true, false], player.Stage.Root.FindAll<SliderToggle>().Select(choice => choice.IsOn));
        player.Press(Texts.Consent_AcceptSelected);

        // Checked before the await, so that a missing answer fails the test instead of hanging it.
        Assert.True(question.FlowTask.Task.IsCompleted);
        Assert.Equal(new TrackingConsentResult(true, false), await question.FlowTask.Task);
    }

    [Fact]
    public async Task With_nothing_or_everything_switched_on_the_first_button_says_and_means_the_necessary_only()
    {
        using Player player = new();
        TrackingConsentData question = Ask(player);

        player.Press(Texts.Consent_Manage);
        Assert.True(player.Sees(Texts.Consent_AcceptNecessary));
        // The switches are collected before the first press, as a press may change the screen
        // being searched.
        foreach (SliderToggle choice in player.Stage.Root.FindAll<SliderToggle>().ToArray())
            player.Press(choice);
        player.Press(Texts.Consent_AcceptNecessary);

        Assert.True(question.FlowTask.Task.IsCompleted);
        Assert.Equal(new TrackingConsentResult(), await question.FlowTask.Task);
    }

    private static TrackingConsentData Ask(Player player)
    {
        TrackingConsentData question = new(IsChild: false, "US", new TrackingConsentResult());
        TrackingConsentScreen screen = new();
        screen.Receive(question);
        player.Show(screen);
        player.Wait(0.5);
        return question;
    }
}
