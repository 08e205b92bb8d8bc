using Zarn.Online.Tracking;
using Zarn.SceneLoading;

namespace Zarn.Platform.Consent;

/// <summary>Finds out before the sign-in what the player allows. Who has answered before isn't asked again, nor does he wait for anybody.</summary>
public sealed class PrivacyFlow(UserAgreementManager agreement)
{
    /// <summary>The game is for grown-ups, so that is what everybody counts as.</summary>
    private const int Age = 21;

    /// <summary>Ends when it is known, or the player goes on without.</summary>
    public async Task Run(CancellationToken left)
    {
        await agreement.Initialize().WaitAsync(left);
        while (agreement.State != EUserAgreementState.Completed)
        {
            if (agreement.State != EUserAgreementState.Faulted)
            {
                await Ask(left);
                continue;
            }
            ConsentFailure failure = new();
            await Show(failure);
            if (!await failure.WantsToTryAgain.Task.WaitAsync(left))
                return;
            Background.Observe(SceneViewerManager.Instance.ShowLoadingScreen());
            await agreement.Initialize().WaitAsync(left);
        }
        if (agreement.GetTrackingConsentResult().MarketingConsent)
            await UserAgreementManager.RequestNativeConsent();
    }

    private async Task Ask(CancellationToken left)
    {
        agreement.UpdateAge(Age);
        TrackingEvents.SendConsentPopupDisplayEvent("Homepage");
        if (agreement.IsConsentPlatformEnabled)
        {
            await Show(data: null);
            if (await agreement.ServiceConsentPlatform.ShowFirstLayer().WaitAsync(left) == EUserAgreementState.Completed)
                TrackingEvents.SendUserCentricsConsentPopupEvent();
            return;
        }
        TrackingConsentData data = agreement.GetTrackingConsentData();
        await Show(data);
        TrackingConsentResult answer = await data.FlowTask.Task.WaitAsync(left);
        agreement.UpdateSettings(answer);
        TrackingEvents.SendConsentPopupEvent(answer.AnalyticsConsent, answer.MarketingConsent);
    }

    private static Task Show(object? data) => SceneViewerManager.Instance.LoadScene(Scenes.TrackingConsent, data);
}
