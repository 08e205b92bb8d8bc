using Zarn.Online.Sockets;

namespace Zarn.SportsData.Live;

/// <summary>What lasts from <see cref="MessagingClient.Connect"/> to <see cref="MessagingClient.Disconnect"/>, and opens a new connection after each loss.</summary>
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
        // Only the loss is logged, not each try after it that fails as well.
        if (!IsOver && failures == 1 && reason is not null)
            Logger.InfoLocal(LogCategory.LiveData, "Live channel lost: {0}", reason);
        return client.Lose(this, failures);
    }

    /// <summary>The connection is gone, so nothing can be sent.</summary>
    public void Leave() => Socket = null;
}
