/*
 * Runs a MessagingClient against a LiveChannel that each test opens for itself, and checks message
 * order, reconnecting, tokens, subscriptions and silence. The client reports to Listener, which
 * queues messages and statuses apart, so a test can await either without losing the other. Waiting
 * for a status discards the ones of other types before it, so the waits have to follow the order
 * in which the statuses arrive. xUnit makes a new instance of the class for each test, so client
 * and queues start empty.
 */
using System.Threading.Channels;
using Zarn.SportsData.Live;

namespace Zarn.Game.Tests.SportsData;

public sealed class MessagingClientTests : IDisposable
{
    /// <summary>
    /// Limits each single read from a queue, so a message that never comes ends the test with a
    /// TimeoutException instead of hanging the run.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    private readonly Listener _listener = new();
    private readonly MessagingClient _client;

    public MessagingClientTests() => _client = new MessagingClient(_listener, TimeProvider.System);

    public void Dispose() => _client.Dispose();

    [Fact]
    public async Task Every_message_comes_once_and_in_order_however_often_the_connection_breaks()
    {
        const int Messages = 1000;
        // With 1000 messages this makes 50 cuts, after the messages 0, 20, 40 and so on up to 980.
        const int MessagesPerCut = 20;
        await using LiveChannel league = await LiveChannel.Open();
        _client.Subscribe("plays");
        _client.Connect(Settings(league), "token");
        // The told text arrives as a status, and waiting for it also reads past a ConnectOk queued
        // earlier. Otherwise the wait after the first cut could end on the status of the first
        // connection.
        await league.Pinged();
        league.Tell("now the client has had its pong");
        await _listener.Status("now the client has had its pong");

        for (int i = 0; i < Messages; i++)
        {
            league.Publish("plays", $"{i}");
            if (i % MessagesPerCut == 0)
            {
                // The cut comes right after a publish, so that message may still be on its way.
                // The next one is published only when the client is connected again.
                league.Cut();
                await _listener.Status(LiveStatus.ConnectOk);
            }
        }

        // The queue keeps the order of arrival, so a lost message or a swapped pair shows up as a
        // wrong number here.
        for (int i = 0; i < Messages; i++)
            Assert.Equal($"{i}", (await _listener.Message()).Content);
    }

    [Fact]
    public async Task A_refused_token_is_not_tried_again()
    {
        await using LiveChannel league = await LiveChannel.Open();
        league.Accepts = token => token == "fresh";
        _client.Connect(Settings(league), "old");
        Assert.Equal("NOTIFY_TOKEN_EXPIRED", await _listener.Status(LiveStatus.ConnectDeny));

        _client.Connect(Settings(league), "fresh");

        await _listener.Status(LiveStatus.ConnectOk);
        // The league's record has to match exactly, so a second try with the old token would
        // appear as another "auth old".
        Assert.Equal(["auth old", "auth fresh"], league.Heard);
    }

    [Fact]
    public async Task A_league_that_is_down_is_told_once_and_then_asked_seldom()
    {
        LiveChannel before = await LiveChannel.Open();
        // The pause of an hour outlasts the test, so the client can't find the reopened league by
        // itself and only the second Connect can bring it back.
        MessagingSettings settings = Settings(before) with { ReconnectInterval = TimeSpan.FromHours(1) };
        _client.Subscribe("plays");
        _client.Connect(settings, "token");
        await _listener.Status(LiveStatus.ConnectOk);

        await before.DisposeAsync();
        await _listener.Status(LiveStatus.ServerDown);
        // The same port keeps the address in the settings valid for the new league.
        await using LiveChannel after = await LiveChannel.Open(settings.Url.Port);
        after.Publish("plays", "first");
        Assert.Equal(0, after.Connections);

        // A new call connects at once, without waiting for the end of the pause.
        _client.Connect(settings, "token");
        // The message was published before the client connected, and still reaches it once the
        // subscription is renewed. The test never subscribes again, so the client has to remember
        // its subjects.
        Assert.Equal("first", (await _listener.Message()).Content);
        Assert.Equal(["auth token", "subscribe plays"], after.Heard);
    }

    [Fact]
    public async Task Only_wanted_subjects_are_heard()
    {
        await using LiveChannel league = await LiveChannel.Open();
        _client.Connect(Settings(league), "token");
        await _listener.Status(LiveStatus.ConnectOk);

        _client.Subscribe("plays", "score");
        _client.Subscribe("plays");
        // Only changes are sent: the repeated "plays" above adds no command, and "never" is left
        // out of this one because it was not subscribed.
        _client.Unsubscribe("plays", "never");
        _client.Unsubscribe("score");
        _client.Subscribe("plays");
        // The league must have handled the last commands before the publishing starts, or
        // "unwanted" could still go out under the earlier subscription.
        await league.Pinged();
        await league.Pinged();
        league.Publish("score", "unwanted");
        league.Publish("plays", "wanted");

        Assert.Equal("wanted", (await _listener.Message()).Content);
        Assert.Equal(["plays"], _client.Subjects);
        Assert.Equal(["auth token", "subscribe plays,score", "unsubscribe plays", "unsubscribe score", "subscribe plays"], league.Heard);
    }

    [Fact]
    public async Task A_silent_connection_is_given_up()
    {
        await using LiveChannel league = await LiveChannel.Open();
        _client.Connect(Settings(league) with { PingInterval = TimeSpan.FromMilliseconds(20), LongestSilence = TimeSpan.FromMilliseconds(500) }, "token");
        await _listener.Status(LiveStatus.ConnectOk);
        // One second is twice the longest silence, so a connection that stays the same one shows
        // that the answers to the pings keep it alive.
        await Task.Delay(TimeSpan.FromSeconds(1));
        Assert.Equal(1, league.Connections);

        league.IsSilent = true;
        // The first ConnectOk was already read above, so this one has to come from a new
        // connection.
        await _listener.Status(LiveStatus.ConnectOk);
    }

    [Fact]
    public async Task After_the_disconnect_nothing_more_is_heard()
    {
        await using LiveChannel league = await LiveChannel.Open();
        _client.Subscribe("plays");
        _client.Connect(Settings(league), "token");
        await _listener.Status(LiveStatus.ConnectOk);
        for (int i = 0; i < 200; i++)
            league.Publish("plays", $"{i}");
        // One message read proves that the stream is flowing, so the disconnect falls among
        // messages that may still be under way.
        await _listener.Message();

        _client.Disconnect();
        _client.Unsubscribe("plays");
        // Counted after the disconnect: messages queued until then may stay, but none may be
        // added, not even by the next connection.
        int heard = _listener.Count;
        _client.Subscribe("claims");
        _client.Connect(Settings(league), "next");
        await _listener.Status(LiveStatus.ConnectOk);

        Assert.Equal(heard, _listener.Count);
    }

    /// <summary>
    /// The pauses are short because one test reconnects 50 times.
    /// </summary>
    private static MessagingSettings Settings(LiveChannel league) => new(league.Url)
    {
        ReconnectFirstDelay = TimeSpan.FromMilliseconds(1),
        ReconnectInterval = TimeSpan.FromMilliseconds(10),
    };

    private sealed class Listener : IMessagingListener
    {
        private readonly Channel<LiveMessage> _messages = Channel.CreateUnbounded<LiveMessage>();
        private readonly Channel<(string Type, string Info)> _statuses = Channel.CreateUnbounded<(string, string)>();

        /// <summary>
        /// Counts the unread messages only, so each call of Message lowers it.
        /// </summary>
        public int Count => _messages.Reader.Count;

        /// <summary>
        /// The queue is unbounded and never completed, so the write succeeds at once and doesn't
        /// hold up the client.
        /// </summary>
        public void OnMessage(LiveMessage message) => _messages.Writer.TryWrite(message);

        public void OnStatus(string type, string info) => _statuses.Writer.TryWrite((type, info));

        public async Task<LiveMessage> Message() => await _messages.Reader.ReadAsync().AsTask().WaitAsync(_patience);

        /// <summary>Waits for a status, and returns its text.</summary>
        public async Task<string> Status(string type)
        {
            while (true)
            {
                (string Type, string Info) status = await _statuses.Reader.ReadAsync().AsTask().WaitAsync(_patience);
                // Statuses of other types are dropped for good, and each one read starts the
                // patience anew.
                if (status.Type == type)
                    return status.Info;
            }
        }
    }
}
