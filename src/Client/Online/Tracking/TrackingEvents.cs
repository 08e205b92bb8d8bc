using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online.Tracking;

/// <summary>
/// What the game tells analytics. Signals go out only while a known player plays; earlier ones are dropped, but for the few about
/// consent and the first clicks, which wait. The names of signals and attributes are those of the wire.
/// </summary>
public static partial class TrackingEvents
{
    private const string NotApplicable = "N/A";

    /// <summary>What the league's own statistics need, and the player's answer itself.</summary>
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

    /// <summary>Raised with the name of each signal that goes out, on the thread that sends it.</summary>
    public static event Action<string>? SignalSent;

    /// <summary>Whether signals go out.</summary>
    public static bool IsReady => _isStarted && _isProfileConfirmed;

    /// <summary>Whether the player lets us learn from what they do. Without it only the necessary goes out, also of what still waits for the next batch.</summary>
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

    /// <summary>While the player learns the game, line-ups and live actions are not their own and don't count.</summary>
    public static bool IsInFtue { get; set; }

    /// <summary>The player comes into the game.</summary>
    public static void Init()
    {
        _isStarted = true;
        SendWaiting();
    }

    /// <summary>The player leaves it.</summary>
    public static void Shutdown() => _isStarted = false;

    public static void SetProfileConfirmed(bool isProfileConfirmed)
    {
        _isProfileConfirmed = isProfileConfirmed;
        SendWaiting();
    }

    /// <summary>Whether the player lets it go out, as far as anybody has asked him. Call it from any thread.</summary>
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
        events.SendSignal(signal);
        Guard.Raise(SignalSent, signal);
    }

    /// <summary>Sends now or as soon as signals go out.</summary>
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
