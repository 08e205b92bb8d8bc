using Zarn.Online.Sockets;

namespace Zarn.SportsData.Live;

/// <summary>Keeps the channel open until <see cref="MessagingClient.Disconnect"/>, with a new connection after each loss.</summary>
internal sealed class MessagingSession(MessagingClient client, MessagingSettings settings, string token, TimeProvider time) : StandingConnection(time)
{
    public MessagingSettings Settings { get; } = settings;
    public string Token { get; set; } = token;

    /// <summary>The connection; null until the league has accepted the token.</summary>
    public LeagueSocket? Socket { get; private set; }

    public void Send(ClientFrame frame) => Socket?.Send(frame.ToBytes());

    /// <summary>Called when the league has accepted the token.</summary>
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

    /// <summary>Called when the connection was lost.</summary>
    public void Leave() => Socket = null;
}
