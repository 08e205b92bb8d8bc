using Zarn.Online.Tracking;

namespace Zarn.DevTools.Toolbox;

/// <summary>The player's answer when a platform asks whether he may be tracked across programs. Desktops don't ask.</summary>
public enum TrackingAuthorizationStatus
{
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

/// <summary>Sends the player's answer to analytics.</summary>
public static class TrackingAuthorization
{
    /// <param name="source">Where he was asked.</param>
    /// <param name="value">His answer. It is sent when a player is signed in.</param>
    public static void TrySendOnATTResultUntilSuccess(string source, TrackingAuthorizationStatus value) =>
        TrackingEvents.SendWhenReady(() => TrackingEvents.Send("OnAttResult", ("source", source), ("value", $"{value}".ToLowerInvariant())));
}
