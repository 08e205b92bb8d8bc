namespace Zarn.Chat;

/// <summary>The lines of the chat in their order, each once, however often and in whatever order the league tells them.</summary>
internal sealed class ChatLines
{
    private readonly List<ChatLine> _lines = [];

    /// <summary>Raised after each change, before the next one.</summary>
    public event Action<ChatChange>? Changed;

    public int Count => _lines.Count;

    public ChatLine this[int index] => _lines[index];

    /// <summary>The number of the oldest line that the league has told, 0 when there is none.</summary>
    public long Oldest => _lines.Find(static line => line.IsTold)?.Id ?? 0;

    /// <summary>The number of the newest line that the league has told, 0 when there is none.</summary>
    public long Newest => _lines.FindLast(static line => line.IsTold)?.Id ?? 0;

    /// <summary>Where a line of the league stands, -1 when it isn't there.</summary>
    public int Find(long id) => Math.Max(Search(id, 0), -1);

    /// <summary>The number of the next line below one that the league has told; the largest there is when there is none.</summary>
    public long NextAfter(long id)
    {
        int index = ~Search(id, int.MaxValue);
        while (index < _lines.Count && !_lines[index].IsTold)
            index++;
        return index < _lines.Count ? _lines[index].Id : ChatLine.Unnumbered;
    }

    /// <summary>Where the newest line stands that something holds for, -1 when there is none.</summary>
    public int FindLast(Predicate<ChatLine> match) => _lines.FindLastIndex(match);

    /// <summary>Takes lines in their order: new ones, and what has happened to those that are there.</summary>
    public void Put(params IReadOnlyList<ChatLine> lines)
    {
        for (int next = 0; next < lines.Count;)
        {
            int place = Search(lines[next].Id, lines[next].Order);
            if (place >= 0)
            {
                if (lines[next].Revision > _lines[place].Revision)
                    Replace(place, lines[next]);
                next++;
                continue;
            }
            // All that come between the same two neighbours come at once.
            place = ~place;
            int first = next++;
            while (next < lines.Count && (place == _lines.Count || Compare(lines[next], _lines[place].Id, _lines[place].Order) < 0))
                next++;
            _lines.InsertRange(place, lines.Skip(first).Take(next - first));
            Tell(ChatChangeKind.Added, place, next - first);
        }
    }

    public void Replace(int index, ChatLine line)
    {
        _lines[index] = line;
        Tell(ChatChangeKind.Changed, index, 1);
    }

    /// <summary>Puts a line in place of another that stands elsewhere.</summary>
    public void Move(int index, ChatLine line)
    {
        int place = Search(line.Id, line.Order);
        if (~place == index || ~place == index + 1)
        {
            Replace(index, line);
            return;
        }
        Remove(index);
        Put(line);
    }

    public void Remove(int index, int count = 1)
    {
        if (count == 0)
            return;
        _lines.RemoveRange(index, count);
        Tell(ChatChangeKind.Removed, index, count);
    }

    public void Clear() => Remove(0, Count);

    /// <summary>Tells that some lines look different now, though they are the same.</summary>
    public void Refresh(Predicate<ChatLine> which)
    {
        for (int index = 0; index < _lines.Count; index++)
        {
            int first = index;
            while (index < _lines.Count && which(_lines[index]))
                index++;
            if (index > first)
                Tell(ChatChangeKind.Changed, first, index - first);
        }
    }

    private void Tell(ChatChangeKind kind, int index, int count) => Guard.Raise(Changed, new ChatChange(kind, index, count));

    /// <returns>Where the line stands or, complemented, where it belongs.</returns>
    private int Search(long id, int order)
    {
        int low = 0, high = _lines.Count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2, difference = Compare(_lines[middle], id, order);
            if (difference == 0)
                return middle;
            if (difference < 0)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return ~low;
    }

    private static int Compare(ChatLine line, long id, int order) => (line.Id, line.Order).CompareTo((id, order));
}
