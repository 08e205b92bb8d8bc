using Zarn.Online;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sockets;

namespace Zarn.Chat;

/// <summary>Stays connected to the chat of one club, and connects again after each loss. Its callbacks run on the main thread.</summary>
internal sealed class ChatConnection(OnlineSDK online, Guid clan) : StandingConnection(Time.Provider)
{
    private static readonly GrowingPause _pause = new(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(1));
    private static readonly byte[] _heartbeat = new SendData(DataType.Heartbeat).ToBytes();

    /// <summary>Called with each message of the league.</summary>
    public required Action<LeagueSocket, ReceiveData> Heard { get; init; }

    /// <summary>Called when a connection is lost or can't be opened; true when the league has refused the player.</summary>
    public required Action<bool> Lost { get; init; }

    protected override SocketSettings GetSettings() => new(new Uri($"{online.Urls.BackendWebsocket(1)}service/chat/player/chat/{clan}"))
    {
        Headers = online.Http.GetHeaders(RequestAccess.Player, online.Services.Session).ToDictionary(),
        Ping = _heartbeat,
        IsPingAnswered = false,
        LongestSilence = TimeSpan.FromSeconds(20),
    };

    protected override void Hear(LeagueSocket socket, ReadOnlyMemory<byte> frame)
    {
        if (ReceiveData.Read(frame.Span) is not { } said)
            return;
        if (said.Type is DataType.Critical or DataType.Shutdown)
            socket.HangUp();
        else if (said.Type is not (DataType.Init or DataType.Error))
            Praise();
        Tell(() => Heard(socket, said));
    }

    protected override TimeSpan OnLost(LeagueSocket socket, int failures, string? reason)
    {
        // Only the first failure is logged, since the tries after it usually fail too.
        if (!IsOver && failures == 1)
            Logger.InfoLocal(LogCategory.Chat, "The chat is lost: {0}", reason ?? "the league has hung up");
        bool isForbidden = socket.IsForbidden;
        Tell(() => Lost(isForbidden));
        return _pause.After(failures);
    }

    private void Tell(Action tell) => MainThread.Post(() =>
    {
        if (!IsOver)
            tell();
    });
}
