/*
 * Collects log lines in one text under a lock, dropping the oldest characters when it grows too
 * long.
 */
using System.Text;

namespace Zarn.CrashReports;

/// <summary>Keeps the latest part of the log for reports. Thread-safe.</summary>
internal sealed class RollingLog
{
    private const int MostCharacters = 2 * 1024 * 1024;

    private readonly StringBuilder _text = new();
    private readonly Lock _lock = new();

    public void Append(string line)
    {
        lock (_lock)
        {
            _text.Append(line).Append('\n');
            // Cuts down to half the limit, so that text isn't moved again for each further line.
            // The cut may fall inside a line.
            if (_text.Length > MostCharacters)
                _text.Remove(0, _text.Length - MostCharacters / 2);
        }
    }

    public override string ToString()
    {
        lock (_lock)
            return _text.ToString();
    }
}
