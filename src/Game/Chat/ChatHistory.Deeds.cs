namespace Zarn.Chat;

// The player's own actions, until the league has confirmed or refused them.
internal sealed partial class ChatHistory
{
    private readonly List<ChatDeed> _deeds = [];
    private int _ownLines;

    /// <summary>The player's unconfirmed actions, oldest first.</summary>
    public IReadOnlyList<ChatDeed> Deeds => _deeds;

    /// <summary>Shows a message of the player below all others until the league has confirmed it.</summary>
    public ChatDeed Say(string text, DateTime now)
    {
        ChatDeed deed = new(Guid.NewGuid(), DataType.Message) { Message = text };
        _deeds.Add(deed);
        _lines.Put(new ChatLine
        {
            Type = DataType.Message,
            Id = ChatLine.Unnumbered,
            Order = MarkOrder + ++_ownLines,
            Key = deed.Key,
            MemberId = _player(),
            Message = text,
            Timestamp = new DateTimeOffset(now).ToUnixTimeMilliseconds(),
        });
        return deed;
    }

    /// <summary>
    /// Hides a message of the player until the league has deleted it. One that was never sent is removed, and nothing has to be sent.
    /// </summary>
    /// <param name="message">The message.</param>
    /// <param name="isUnheard">Whether an action was never sent to the league.</param>
    public ChatDeed? Delete(ChatData message, Predicate<ChatDeed> isUnheard)
    {
        if (Find(message) is not (>= 0 and int index) || this[index] is not { Type: DataType.Message, Owner: true })
            return null;
        ChatLine line = _lines[index];
        if (!line.IsTold && _deeds.Find(deed => deed.Key == line.Key) is var saying && (saying is null || isUnheard(saying)))
        {
            _lines.Remove(index);
            if (saying is not null)
                _deeds.Remove(saying);
            return null;
        }
        return Do(index, new ChatDeed(Guid.NewGuid(), DataType.MessageDeleted) { MessageId = line.IsTold ? line.Id : 0, MessageKey = line.IsTold ? null : line.Key });
    }

    /// <summary>Chooses a face for a message, or removes it when it was chosen already.</summary>
    public ChatDeed? React(ChatData message, ChatReactionID reaction)
    {
        if (!reaction.IsKnown || Find(message) is not (>= 0 and int index) || this[index] is not { Type: DataType.Message, Muted: false, MessageId: { } id } now)
            return null;
        bool isTakenBack = now.Reactions.Any(one => one.ReactionId == reaction && one.IncludesCurrentPlayer);
        return Do(index, new ChatDeed(Guid.NewGuid(), DataType.React) { MessageId = id, Reaction = reaction.Value, IsTakenBack = isTakenBack });
    }

    /// <summary>Makes a deletion or reaction final, because the league has carried it out.</summary>
    public void Confirm(Guid key)
    {
        if (Take(key) is { } done && _lines.Find(done.MessageId) is >= 0 and int index)
            _lines.Replace(index, done.Foresee(_lines[index], _player()));
    }

    /// <summary>Takes back what the league has refused: a message stays as not sent, and a deletion or reaction is undone.</summary>
    /// <param name="key">The key of the refused action.</param>
    /// <param name="isForbidden">Whether the player may not write at all.</param>
    public void Refuse(Guid key, bool isForbidden = false)
    {
        if (Take(key) is not { } refused)
            return;
        if (refused.Type != DataType.Message)
            _lines.Refresh(refused.IsAbout);
        else if (_lines.FindLast(line => !line.IsTold && line.Key == key) is not (>= 0 and int index))
            return;
        else if (_deeds.RemoveAll(deed => deed.MessageKey == key && deed.MessageId == 0) > 0)
            _lines.Remove(index);
        else
            _lines.Move(index, _lines[index] with { Id = Newest, IsNotSent = true, IsForbidden = isForbidden });
    }

    /// <summary>Marks a message as not sent if it still waits.</summary>
    public void Despair(Guid key)
    {
        if (_lines.FindLast(line => !line.IsTold && !line.IsNotSent && line.Key == key) is >= 0 and int index)
            _lines.Replace(index, _lines[index] with { IsNotSent = true });
    }

    /// <summary>
    /// Moves an own message to its place, now that the league has numbered it, and gives its number to the actions that wait for it.
    /// </summary>
    private void Arrive(Guid key, ChatLine line)
    {
        if (Take(key) is null)
            return;
        for (int i = 0; i < _deeds.Count; i++)
        {
            if (_deeds[i].MessageKey == key)
                _deeds[i] = _deeds[i] with { MessageId = line.Id };
        }
        if (_lines.FindLast(one => !one.IsTold && one.Key == key) is >= 0 and int waiting)
            _lines.Move(waiting, line);
    }

    private ChatDeed Do(int index, ChatDeed deed)
    {
        _deeds.Add(deed);
        _lines.Replace(index, _lines[index]);
        return deed;
    }

    private ChatDeed? Take(Guid key)
    {
        ChatDeed? deed = _deeds.Find(deed => deed.Key == key);
        if (deed is not null)
            _deeds.Remove(deed);
        return deed;
    }

    private ChatLine Foresee(ChatLine line)
    {
        foreach (ChatDeed deed in _deeds)
        {
            if (deed.IsAbout(line))
                line = deed.Foresee(line, _player());
        }
        return line;
    }
}
