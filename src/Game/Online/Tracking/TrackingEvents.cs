using Zarn.Core;
using Zarn.Online.Sdk;

namespace Zarn.Online.Tracking;

/// <summary>
/// The game's way to analytics. Signals go out only between the start of play and signing out, and only for a player who is known.
/// The names of signals and attributes are those of the wire.
/// </summary>
public static class TrackingEvents
{
    private static bool _isStarted;
    private static bool _isProfileConfirmed;

    static TrackingEvents() => Statics.OnReset(() => (_isStarted, _isProfileConfirmed) = (false, false));

    /// <summary>Whether signals go out.</summary>
    public static bool IsReady => _isStarted && _isProfileConfirmed;

    public static void Init() => _isStarted = true;

    public static void Shutdown() => _isStarted = false;

    public static void SetProfileConfirmed(bool isProfileConfirmed) => _isProfileConfirmed = isProfileConfirmed;

    /// <summary>Sends a signal with attributes: texts, numbers, or yes and no. What can't be sent now is dropped.</summary>
    public static void Send(string signal, params ReadOnlySpan<(string Name, object Value)> attributes)
    {
        if (!IsReady)
        {
            Logger.DebugLocal(LogCategory.TrackingEvents, "{0} is not sent: nobody plays yet", signal);
            return;
        }
        EventClient events = OnlineSDK.Instance.Services.Events;
        foreach ((string name, object value) in attributes)
            events.SetAttribute(name, value is Guid or Enum ? $"{value}" : value);
        SignalResult result = events.SendSignal(signal);
        if (result != SignalResult.Success)
            Logger.WarningAll(LogCategory.TrackingEvents, "Could not send signal: {0} signalResult: {1}", signal, result);
    }
}
