namespace Zarn.League.Hosting;

/// <summary>
/// Lets each caller do only so much at once, one thing by default. A caller with many requests waits in his own queue, and not
/// everybody behind him.
/// </summary>
internal sealed class Turns(int atOnce = 1)
{
    private readonly Lock _queueing = new();
    private readonly Dictionary<string, Line> _lines = [];

    /// <summary>Waits for the caller's turn, which lasts until the result is disposed of.</summary>
    public async ValueTask<IDisposable> Next(string who)
    {
        Line? line;
        Task begins;
        lock (_queueing)
        {
            if (!_lines.TryGetValue(who, out line))
                _lines[who] = line = new Line(this, who);
            begins = line.Join(atOnce);
        }
        await begins;
        return line;
    }

    /// <summary>A caller's queue. Disposing of it ends one of his turns.</summary>
    private sealed class Line(Turns turns, string who) : IDisposable
    {
        private readonly Queue<TaskCompletionSource> _waiting = [];
        private int _busy;

        public Task Join(int atOnce)
        {
            if (_busy < atOnce)
            {
                _busy++;
                return Task.CompletedTask;
            }
            // Who waited goes on on another thread, not inside the end of the work before it.
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            _waiting.Enqueue(turn);
            return turn.Task;
        }

        public void Dispose()
        {
            lock (turns._queueing)
            {
                if (_waiting.TryDequeue(out TaskCompletionSource? next))
                    next.SetResult();
                else if (--_busy == 0)
                    turns._lines.Remove(who);
            }
        }
    }
}
