using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online.Tracking;

/// <summary>
/// Sends analytics signals. They are only sent while a player is signed in. Earlier ones are dropped, except those about consent and
/// the first clicks, which wait. The names of signals and attributes are those of the wire.
/// </summary>
public static partial class TrackingEvents
{
    private const string NotApplicable = "N/A";

    /// <summary>
    /// Signals that are sent without consent: those on which the league's own statistics are based, and the player's answer itself.
    /// </summary>
    private static readonly string[] _sentWithoutConsent = ["OnXPChange", "OnGameAdStart", "OnIAP", "OnGameConsentPopUp"];

    private static readonly List<Action> _waiting = [];
    private static bool _isStarted;
    private static bool _isProfileConfirmed;

    static TrackingEvents() => Statics.OnReset(() =>
    {
        (_isStarted, _isProfileConfirmed, IsInFtue, HasConsent) = (false, false, false, false);
        _waiting.Clear();
        ResetMenus();
        ResetCounters();
        ResetEconomy();
        ResetContent();
        SignalSent = null;
    });

    /// <summary>Raised with the name of each signal that is sent, on the sending thread.</summary>
    public static event Action<string>? SignalSent;

    /// <summary>Whether signals can be sent.</summary>
    public static bool IsReady => _isStarted && _isProfileConfirmed;

    /// <summary>
    /// Whether the player allows analytics. Otherwise only the necessary signals are sent. That also holds for signals that are still
    /// waiting.
    /// </summary>
    public static bool HasConsent
    {
        get;
        set
        {
            field = value;
            if (!value && IsReady)
                OnlineSDK.Instance.Services.Events.Forget();
        }
    }

    /// <summary>Whether the player is in the tutorial. Its line-ups and live actions aren't reported.</summary>
    public static bool IsInFtue { get; set; }

    /// <summary>Called when the player enters the game.</summary>
    public static void Init()
    {
        _isStarted = true;
        SendWaiting();
    }

    /// <summary>Called when the player leaves it.</summary>
    public static void Shutdown() => _isStarted = false;

    public static void SetProfileConfirmed(bool isProfileConfirmed)
    {
        _isProfileConfirmed = isProfileConfirmed;
        SendWaiting();
    }

    /// <summary>Whether the player allows this signal, or hasn't been asked yet. Thread-safe.</summary>
    internal static bool MaySend(string signal) => HasConsent || _sentWithoutConsent.Contains(signal);

    internal static void Send(string signal, params ReadOnlySpan<(string Name, object Value)> attributes)
    {
        if (!IsReady)
        {
            Logger.DebugLocal(LogCategory.TrackingEvents, "{0} is not sent: nobody plays yet", signal);
            return;
        }
        if (!MaySend(signal))
            return;
        EventClient events = OnlineSDK.Instance.Services.Events;
        foreach ((string name, object value) in attributes)
            events.SetAttribute(name, value is Guid or Enum ? $"{value}" : value);
        if (events.SendSignal(signal) is var result and not SignalResult.Success)
            Logger.WarningAll(LogCategory.TrackingEvents, "Could not send signal: {0} signalResult: {1}", signal, result);
        Guard.Raise(SignalSent, signal);
    }

    /// <summary>Sends a signal now, or as soon as signals can be sent.</summary>
    internal static void SendWhenReady(Action send)
    {
        if (IsReady)
            send();
        else
            _waiting.Add(send);
    }

    private static void SendWaiting()
    {
        if (!IsReady)
            return;
        Action[] waiting = [.. _waiting];
        _waiting.Clear();
        foreach (Action send in waiting)
            Guard.Call(send);
    }
}
