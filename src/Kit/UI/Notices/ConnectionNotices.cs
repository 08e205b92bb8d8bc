using Material.Icons;
using Zarn.Connectivity;
using Zarn.UI.Overlays;

namespace Zarn.UI.Notices;

/// <summary>Tells the player when the league can't be reached, and on some screens also when it answers slowly.</summary>
public sealed class ConnectionNotices(NetworkConnection connection)
{
    /// <summary>The most notices for one screen. An unsteady connection would otherwise cause one after the other.</summary>
    private const int MostOnOneScreen = 3;

    private readonly HashSet<Element> _slowed = [];
    private NoInternetNotice? _noInternet;
    private Toast? _weak;
    private int _told;

    /// <summary>Call it when a screen appears or disappears on which a slow connection matters: for purchases, live plays and live points.</summary>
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

    /// <summary>Listens to the connection. Call it at each start, because the connection then forgets its listeners.</summary>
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
        // It still takes a moment to disappear, and the next screen may need a new one.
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
