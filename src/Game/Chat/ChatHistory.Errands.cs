namespace Zarn.Chat;

// What the player does, and what comes of it.
internal sealed partial class ChatHistory
{
    private readonly List<ChatErrand> _errands = [];
    private int _ownLines;

    /// <summary>What the player has done and the league hasn't confirmed, in its order.</summary>
    public IReadOnlyList<ChatErrand> Errands => _errands;

    /// <summary>Shows a message of the player's below all others until the league has taken it.</summary>
    public ChatErrand Say(string text, DateTime now)
    {
        ChatErrand errand = new(Guid.NewGuid(), DataType.Message) { Message = text };
        _errands.Add(errand);
        _lines.Put(new ChatLine
        {
            Type = DataType.Message,
            Id = ChatLine.Unnumbered,
            Order = MarkOrder + ++_ownLines,
            Key = errand.Key,
            MemberId = _player(),
            Message = text,
            Timestamp = new DateTimeOffset(now).ToUnixTimeMilliseconds(),
        });
        return errand;
    }

    /// <summary>Deletes a message of the player's as far as they see. One that the league never heard of is simply gone.</summary>
    /// <param name="message">The message.</param>
    /// <param name="isUnheard">Whether the league can't have heard of an errand.</param>
    public ChatErrand? Delete(ChatData message, Predicate<ChatErrand> isUnheard)
    {
        if (Find(message) is not (>= 0 and int index) || this[index] is not { Type: DataType.Message, Owner: true })
            return null;
        ChatLine line = _lines[index];
        if (!line.IsTold && _errands.Find(errand => errand.Key == line.Key) is var saying && (saying is null || isUnheard(saying)))
        {
            _lines.Remove(index);
            if (saying is not null)
                _errands.Remove(saying);
            return null;
        }
        return Do(index, new ChatErrand(Guid.NewGuid(), DataType.MessageDeleted) { MessageId = line.IsTold ? line.Id : 0, MessageKey = line.IsTold ? null : line.Key });
    }

    /// <summary>Chooses a face for a message, or takes it back.</summary>
    public ChatErrand? React(ChatData message, ChatReactionID reaction)
    {
        if (!reaction.IsKnown || Find(message) is not (>= 0 and int index) || this[index] is not { Type: DataType.Message, Muted: false, MessageId: { } id } now)
            return null;
        bool isTakenBack = now.Reactions.Any(one => one.ReactionId == reaction && one.IncludesCurrentPlayer);
        return Do(index, new ChatErrand(Guid.NewGuid(), DataType.React) { MessageId = id, Reaction = reaction.Value, IsTakenBack = isTakenBack });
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
        else if (_errands.RemoveAll(errand => errand.MessageKey == key && errand.MessageId == 0) > 0)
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
        for (int i = 0; i < _errands.Count; i++)
        {
            if (_errands[i].MessageKey == key)
                _errands[i] = _errands[i] with { MessageId = line.Id };
        }
        if (_lines.FindLast(one => !one.IsTold && one.Key == key) is >= 0 and int waiting)
            _lines.Move(waiting, line);
    }

    private ChatErrand Do(int index, ChatErrand errand)
    {
        _errands.Add(errand);
        _lines.Replace(index, _lines[index]);
        return errand;
    }

    private ChatErrand? Take(Guid key)
    {
        ChatErrand? errand = _errands.Find(errand => errand.Key == key);
        if (errand is not null)
            _errands.Remove(errand);
        return errand;
    }

    private ChatLine Foresee(ChatLine line)
    {
        foreach (ChatErrand errand in _errands)
        {
            if (errand.IsAbout(line))
                line = errand.Foresee(line, _player());
        }
        return line;
    }
}
