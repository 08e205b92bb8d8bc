using Zarn.Online.Sockets;

namespace Zarn.SportsData.Live;

/// <summary>The time from a connect to its disconnect, over any number of connections.</summary>
internal sealed class MessagingSession(MessagingClient client, MessagingSettings settings, string token, TimeProvider time) : StandingConnection(time)
{
    public MessagingSettings Settings { get; } = settings;
    public string Token { get; set; } = token;

    /// <summary>The connection, while the league has let us in.</summary>
    public LeagueSocket? Socket { get; private set; }

    public void Send(ClientFrame frame) => Socket?.Send(frame.ToBytes());

    /// <summary>The league has let us in on this connection.</summary>
    public void Enter(LeagueSocket socket)
    {
        Socket = socket;
        Praise();
    }

    protected override SocketSettings GetSettings() => new(Settings.Url)
    {
        Ping = ClientFrame.Ping.ToBytes(),
        PingInterval = Settings.PingInterval,
        LongestSilence = Settings.LongestSilence,
    };

    protected override void OnOpening(LeagueSocket socket) => socket.Send(new ClientFrame("auth") { Token = Token }.ToBytes());

    protected override void Hear(LeagueSocket socket, ReadOnlyMemory<byte> frame)
    {
        if (LeagueFrame.Read(frame.Span) is { } said)
            client.Take(this, socket, said);
    }

    protected override TimeSpan OnLost(LeagueSocket socket, int failures, string? reason)
    {
        // That each further try fails as well goes without saying.
        if (!IsOver && failures == 1 && reason is not null)
            Logger.InfoLocal(LogCategory.LiveData, "Live channel lost: {0}", reason);
        return client.Lose(this, failures);
    }

    /// <summary>Nobody hears us any more.</summary>
    public void Leave() => Socket = null;
}
