/*
 * Stages the privacy questions for the gallery, each in one state. The terms pictures hand their
 * data to a TrackingConsentScreen, while the two services pictures run the pretended consent
 * platform from ConsentExamples, whose sheets open only in the Then step.
 */
using Zarn.Gallery;
using Zarn.UI.Stadium;

namespace Zarn.Platform.Consent;

internal sealed class ConsentPictures : IPictures
{
    private static readonly TrackingConsentData _grownUp = new(IsChild: false, "US", new TrackingConsentResult());

    public IEnumerable<Picture> All =>
    [
        Asked("terms", _grownUp) with { AlsoLight = true },
        Asked("terms-preferences", _grownUp) with { AlsoLight = true, Then = static (_, screen) => screen.Find<TrackingConsentScreen>()!.Question!.ShowChoices() },
        Asked("terms-child", _grownUp with { IsChild = true }),
        Asked("terms-not-loaded", new ConsentFailure()),
        new("terms-services", () => HomePictures.Before(new TrackingConsentScreen())) { Then = static (stage, _) => ChooseServices(stage) },
        new("services-again", static () => new Element { Place = Place.Fill() }) { Then = static (_, _) => Background.Observe(ConsentExamples.MakeEuropean().ServiceConsentPlatform.ShowSecondLayer()) },
    ];

    private static Picture Asked(string name, object data) => new(name, () =>
    {
        TrackingConsentScreen screen = new();
        screen.Receive(data);
        return HomePictures.Before(screen);
    });

    private static void ChooseServices(Stage stage)
    {
        // Observed and not awaited, because the task ends only with the player's answer, and the
        // sheet must still be open for the press below.
        Background.Observe(ConsentExamples.MakeEuropean().ServiceConsentPlatform.ShowFirstLayer());
        stage.Step(TimeSpan.FromSeconds(1));
        // Last throws if no button bears this text, so the sheet has to be open by now.
        stage.Root.FindAll<Button>().Last(static button => button.Text == Texts.Consent_Manage).Press!();
    }
}
