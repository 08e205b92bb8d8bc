namespace Zarn.Chat;

// What the player does, and what comes of it.
internal sealed partial class ChatHistory
{
    private readonly List<ChatDeed> _deeds = [];
    private int _ownLines;

    /// <summary>What the player has done and the league hasn't confirmed, in its order.</summary>
    public IReadOnlyList<ChatDeed> Deeds => _deeds;

    /// <summary>Shows a message of the player's below all others until the league has taken it.</summary>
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

    /// <summary>Deletes a message of the player's as far as they see. One that the league never heard of is simply gone.</summary>
    /// <param name="message">The message.</param>
    /// <param name="isUnheard">Whether the league can't have heard of an errand.</param>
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

    /// <summary>Chooses a face for a message, or takes it back.</summary>
    public ChatDeed? React(ChatData message, ChatReactionID reaction)
    {
        if (!reaction.IsKnown || Find(message) is not (>= 0 and int index) || this[index] is not { Type: DataType.Message, Muted: false, MessageId: { } id } now)
            return null;
        bool isTakenBack = now.Reactions.Any(one => one.ReactionId == reaction && one.IncludesCurrentPlayer);
        return Do(index, new ChatDeed(Guid.NewGuid(), DataType.React) { MessageId = id, Reaction = reaction.Value, IsTakenBack = isTakenBack });
    }

    /// <summary>The league has done to a message what the player did to it, so that it has happened for good.</summary>
    public void Confirm(Guid key)
    {
        if (Take(key) is { } done && _lines.Find(done.MessageId) is >= 0 and int index)
            _lines.Replace(index, done.Foresee(_lines[index], _player()));
    }

    /// <summary>The league doesn't do it: a message stays where it is, unsent, and all else is as before.</summary>
    /// <param name="key">What it doesn't do.</param>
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

    /// <summary>Says of a message that still waits that it does so for long.</summary>
    public void Despair(Guid key)
    {
        if (_lines.FindLast(line => !line.IsTold && !line.IsNotSent && line.Key == key) is >= 0 and int index)
            _lines.Replace(index, _lines[index] with { IsNotSent = true });
    }

    /// <summary>An own message has got its number, which what was done to it meanwhile has waited for.</summary>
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
