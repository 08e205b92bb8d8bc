using Zarn.Online.Tracking;
using Zarn.SceneLoading;

namespace Zarn.Platform.Consent;

/// <summary>Asks for the player's privacy choices before the sign-in. If he has answered before, it neither asks nor waits.</summary>
public sealed class PrivacyFlow(UserAgreementManager agreement)
{
    /// <summary>The age that is reported for all players, because the game is for adults.</summary>
    private const int Age = 21;

    /// <summary>Ends when the choices are known, or the player plays on without them.</summary>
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
            bool isAnswered = await agreement.ServiceConsentPlatform.ShowFirstLayer().WaitAsync(left) == EUserAgreementState.Completed;
            Logger.Assert(isAnswered, LogCategory.UserAgreement, "[Usercentrics] First layer did not complete.");
            if (isAnswered)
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
