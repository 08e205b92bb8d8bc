namespace Zarn.League.Hosting;

/// <summary>
/// Counts what the league has under way for each address: its connections, and the bytes of requests until they are done, of answers
/// and frames until they are sent. A limit for the number of requests wouldn't do, because it costs nothing to leave one unfinished or
/// its answer unread.
/// </summary>
internal sealed class UnderWay(long most)
{
    private readonly long _most = most;
    private readonly Lock _counting = new();
    private readonly Dictionary<string, long> _addresses = [];

    /// <summary>Begins to count for one request, or for a conversation. When that is over, none of its bytes are left.</summary>
    public Load Begin(string address) => new(this, address);

    internal sealed class Load(UnderWay all, string address) : IDisposable
    {
        private long _bytes;
        private bool _over;

        /// <summary>Whether so much is under way at this address that it gets nothing more.</summary>
        public bool IsTooMuch
        {
            get
            {
                lock (all._counting)
                    return all._addresses.GetValueOrDefault(address) >= all._most;
            }
        }

        public void Add(long bytes)
        {
            lock (all._counting)
            {
                // Others may still send something to a conversation that has just ended.
                if (!_over)
                    Count(bytes);
            }
        }

        public void Remove(long bytes) => Add(-bytes);

        public void Dispose()
        {
            lock (all._counting)
            {
                Count(-_bytes);
                _over = true;
            }
        }

        private void Count(long bytes)
        {
            _bytes += bytes;
            long left = all._addresses.GetValueOrDefault(address) + bytes;
            if (left == 0)
                all._addresses.Remove(address);
            else
                all._addresses[address] = left;
        }
    }
}
