using Zarn.Online.Tracking;

namespace Zarn.DevTools.Toolbox;

/// <summary>What a player answers to a platform that asks whether he may be followed into other programs. Desktops don't ask.</summary>
public enum TrackingAuthorizationStatus
{
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

/// <summary>Tells analytics what the player has answered.</summary>
public static class TrackingAuthorization
{
    /// <param name="source">Where he was asked.</param>
    /// <param name="value">His answer. It waits until somebody plays.</param>
    public static void TrySendOnATTResultUntilSuccess(string source, TrackingAuthorizationStatus value) =>
        TrackingEvents.SendWhenReady(() => TrackingEvents.Send("OnAttResult", ("source", source), ("value", $"{value}".ToLowerInvariant())));
}
