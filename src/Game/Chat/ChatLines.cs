namespace Zarn.Chat;

/// <summary>The lines of the chat, sorted and without duplicates, in whatever order and however often the league sends them.</summary>
internal sealed class ChatLines
{
    private readonly List<ChatLine> _lines = [];

    /// <summary>Raised after each change, before the next one.</summary>
    public event Action<ChatChange>? Changed;

    public int Count => _lines.Count;

    public ChatLine this[int index] => _lines[index];

    /// <summary>The number of the oldest line from the league, 0 when there is none.</summary>
    public long Oldest => _lines.Find(static line => line.IsTold)?.Id ?? 0;

    /// <summary>The number of the newest line from the league, 0 when there is none.</summary>
    public long Newest => _lines.FindLast(static line => line.IsTold)?.Id ?? 0;

    /// <summary>The index of a line from the league, -1 when it isn't there.</summary>
    public int Find(long id) => Math.Max(Search(id, 0), -1);

    /// <summary>The number of the next line from the league after a number; the largest possible when there is none.</summary>
    public long NextAfter(long id)
    {
        int index = ~Search(id, int.MaxValue);
        while (index < _lines.Count && !_lines[index].IsTold)
            index++;
        return index < _lines.Count ? _lines[index].Id : ChatLine.Unnumbered;
    }

    /// <summary>The index of the newest line that matches, -1 when there is none.</summary>
    public int FindLast(Predicate<ChatLine> match) => _lines.FindLastIndex(match);

    /// <summary>Adds new lines and updates those that are there. The lines must be sorted.</summary>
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
            // New lines that belong between the same two neighbours are added together.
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

    /// <summary>Replaces a line by one that may belong elsewhere.</summary>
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

    /// <summary>Reports lines as changed whose text is the same but which look different now.</summary>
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

    /// <returns>The line's index or, when it isn't there, the complement of the index where it belongs.</returns>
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
