using Material.Icons;
using Zarn.Connectivity;
using Zarn.UI.Overlays;

namespace Zarn.UI.Notices;

/// <summary>Tells the player when the league can't be reached, and, where it matters, when it answers slowly.</summary>
public sealed class ConnectionNotices(NetworkConnection connection)
{
    /// <summary>A connection that comes and goes would else say so all the time.</summary>
    private const int MostOnOneScreen = 3;

    private readonly HashSet<Element> _slowed = [];
    private NoInternetNotice? _noInternet;
    private Toast? _weak;
    private int _told;

    /// <summary>Tells of a weak connection while a screen is seen on which it matters: where one buys, and where plays and points arrive live.</summary>
    public void TellWeakConnection(Element screen, bool isSeen)
    {
        if (!(isSeen ? _slowed.Add(screen) : _slowed.Remove(screen)))
            return;
        _told = 0;
        if (_slowed.Count == 0)
            CloseWeak();
        else if (connection.IsDegraded)
            OnDegraded();
    }

    /// <summary>Listens to the connection, which forgets its listeners when the game starts anew.</summary>
    public void Watch()
    {
        connection.OnLost += OnLost;
        connection.OnRegained += OnReachable;
        connection.OnDegraded += OnReachable;
        connection.OnDegraded += OnDegraded;
    }

    private void OnLost() => (_noInternet ??= new NoInternetNotice()).OnConnectionLost();

    private void OnReachable()
    {
        _noInternet?.OnConnectionRegained();
        if (!connection.IsDegraded)
            CloseWeak();
    }

    private void CloseWeak()
    {
        _weak?.Close();
        // It needs a moment to go, and the next screen may matter too.
        _weak = null;
    }

    private void OnDegraded()
    {
        if (_slowed.Count == 0 || _weak is { Exists: true } || _told == MostOnOneScreen)
            return;
        _told++;
        _weak = new Toast(Texts.WeakConnection_Title, Texts.WeakConnection_Description)
        {
            Stays = true,
            Picture = new Icon(MaterialIconKind.WifiStrength1Alert, Palette.Negative, 80),
        };
        _weak.Show();
    }
}
