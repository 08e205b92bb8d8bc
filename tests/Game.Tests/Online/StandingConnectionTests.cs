/*
 * Checks when a standing connection counts as dead, using a real socket to a LiveChannel that runs
 * through a Cable the test can block. The nested Connection turns the callbacks for frames and
 * losses into words in a channel, and the test reads these in order with Next.
 */
using System.Text;
using System.Threading.Channels;
using Zarn.Game.Tests.SportsData;
using Zarn.Online.Sockets;

namespace Zarn.Game.Tests.Online;

public sealed class StandingConnectionTests
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    /// <summary>
    /// The league doesn't answer pings here, but its machine still confirms the data. So a quiet connection stays, and a dead one is noticed.
    /// </summary>
    [Fact]
    public async Task A_connection_that_is_dead_without_anybody_telling_is_made_anew()
    {
        await using LiveChannel league = await LiveChannel.Open();
        using Cable cable = new(new UriBuilder(league.Url) { Scheme = "http", Path = "" }.Uri);
        // With the league silent, pings go unanswered and no traffic from it can prove that the
        // connection lives.
        league.IsSilent = true;
        Connection connection = new(new UriBuilder(cable.Address) { Scheme = "ws", Path = "live" }.Uri);
        connection.Begin();
        await connection.Next("heard");
        // Two seconds are twice the LongestSilence set below, so a connection judged by silence
        // alone would have been replaced by now. The count of 1 shows that it wasn't.
        await Task.Delay(TimeSpan.FromSeconds(2));
        Assert.Equal(1, league.Connections);

        cable.IsStuck = true;
        await connection.Next("lost");
        // Freed again before waiting, or the new connection couldn't get through either.
        cable.IsStuck = false;
        await connection.Next("heard");
        connection.End();
    }

    private sealed class Connection(Uri url) : StandingConnection(TimeProvider.System)
    {
        /// <summary>
        /// Unbounded, so the callbacks can write at any time without waiting for the test to read.
        /// </summary>
        private readonly Channel<string> _news = Channel.CreateUnbounded<string>();

        public async Task Next(string news)
        {
            // Takes events until the wanted one comes, and those passed over are gone. The
            // patience applies to each event and not to the whole wait, and running out of it
            // throws a TimeoutException.
            while (await _news.Reader.ReadAsync().AsTask().WaitAsync(_patience) != news)
            {
                // Skip other events.
            }
        }

        protected override SocketSettings GetSettings() => new(url)
        {
            Ping = "{\"op\":\"ping\"}"u8.ToArray(),
            PingInterval = TimeSpan.FromMilliseconds(100),
            IsPingAnswered = false,
            LongestSilence = TimeSpan.FromSeconds(1),
        };

        protected override void OnOpening(LeagueSocket socket) => socket.Send(Encoding.UTF8.GetBytes("{\"op\":\"auth\",\"token\":\"token\"}"));

        protected override void Hear(LeagueSocket socket, ReadOnlyMemory<byte> frame) => _news.Writer.TryWrite("heard");

        protected override TimeSpan OnLost(LeagueSocket socket, int failures, string? reason)
        {
            _news.Writer.TryWrite("lost");
            return TimeSpan.FromMilliseconds(10);
        }
    }
}
