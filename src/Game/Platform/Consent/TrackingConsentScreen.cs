using Zarn.Engine.Scenes;

namespace Zarn.Platform.Consent;

/// <summary>Before the first sign-in: the terms, and what the player allows beyond them. Where the consent platform asks, it is only what lies behind its sheets.</summary>
public sealed class TrackingConsentScreen : Element, ISceneRoot
{
    private object? _data;

    public TrackingConsentScreen()
    {
        Place = Place.Fill();
    }

    /// <summary>The sheets that ask; none where another asks.</summary>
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
