using Zarn.Engine.Scenes;

namespace Zarn.Platform.Consent;

/// <summary>
/// The screen before the first sign-in, with the terms and the privacy questions. If the consent platform asks, it is only the background of
/// that platform's sheets.
/// </summary>
public sealed class TrackingConsentScreen : Element, ISceneRoot
{
    private object? _data;

    public TrackingConsentScreen()
    {
        Place = Place.Fill();
    }

    /// <summary>The privacy module's questions; null if the consent platform asks.</summary>
    internal ConsentQuestion? Question { get; private set; }

    public void Receive(object? data) => _data = data;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (_data is TrackingConsentData consent)
            Forget(Ask(consent));
        else if (_data is ConsentFailure failure)
            new NotLoadedSheet(failure).Open(this);
    }

    private async Task Ask(TrackingConsentData data)
    {
        ConsentChoice analytics = new(Texts.Consent_Analytics, Texts.Consent_Analytics_Description, data.Defaults.AnalyticsConsent);
        ConsentChoice marketing = new(Texts.Consent_MarketingByPartners, data.AboutMarketing(Texts.Consent_MarketingByPartners_Description), data.Defaults.MarketingConsent);
        Question = new ConsentQuestion([analytics, marketing]) { Owner = this, IsChild = data.IsChild, IsNoUnlessMixed = true };
        if (await Question.Ask() != UserInteraction.NoInteraction)
            data.FlowTask.TrySetResult(new TrackingConsentResult(analytics.IsOn, marketing.IsOn));
    }
}
