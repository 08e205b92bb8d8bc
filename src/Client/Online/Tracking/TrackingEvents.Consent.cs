namespace Zarn.Online.Tracking;

// Signals about the first steps and the player's consent. Consent is asked for before sign-in, so these signals wait until they can be sent.
public static partial class TrackingEvents
{
    public static void SendOnContextStartFTUE(string contextName, string stepName, float step) =>
        Send("OnContextStartFTUE", ("contextAttributeFTUE", contextName), ("stepName", stepName), ("step", step));

    public static void SendOnContextStopFTUE(string stepName, float step, string stopReason) =>
        Send("OnContextStopFTUE", ("stepName", stepName), ("step", step), ("stopReason", stopReason));

    public static void SendConsentPopupDisplayEvent(string source) => SendWhenReady(() => Send("OnGameConsentPopUpDisplay", ("source", source)));

    public static void SendConsentPopupEvent(bool analyticsOptIn, bool marketingOptIn) =>
        SendWhenReady(() => Send("OnGameConsentPopUp", ("analyticsOptIn", analyticsOptIn), ("marketingOptIn", marketingOptIn)));

    public static void SendUserCentricsConsentPopupEvent() => SendWhenReady(() => Send("OnGameConsentPopUp"));
}
