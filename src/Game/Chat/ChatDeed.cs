namespace Zarn.Chat;

/// <summary>An action of the player in the chat that the league hasn't confirmed yet.</summary>
/// <param name="Key">Its id, by which the league carries it out only once even when it is sent again.</param>
/// <param name="Type">A message, its deletion or a reaction.</param>
internal sealed record ChatDeed(Guid Key, DataType Type)
{
    /// <summary>The text of a message.</summary>
    public string Message { get; init; } = "";

    /// <summary>The line that is deleted or reacted to; 0 until the league has numbered it.</summary>
    public long MessageId { get; init; }

    /// <summary>The key of the own message that is deleted, when the league hadn't numbered it yet.</summary>
    public Guid? MessageKey { get; init; }

    /// <summary>The face that the player pressed.</summary>
    public int Reaction { get; init; }

    /// <summary>Whether pressing the face has removed it.</summary>
    public bool IsTakenBack { get; init; }

    public bool IsAbout(ChatLine line) => line.IsTold ? line.Id == MessageId : line.Key is not null && line.Key == MessageKey;

    /// <summary>The line as it will look once the league has carried this out.</summary>
    public ChatLine Foresee(ChatLine line, Guid player)
    {
        if (Type == DataType.MessageDeleted)
            return line with { Type = DataType.MessageDeleted, Message = "" };
        if (Type != DataType.React)
            return line;
        Dictionary<Guid, int> reactions = new(line.Reactions);
        if (IsTakenBack)
            reactions.Remove(player);
        else
            reactions[player] = Reaction;
        return line with { Reactions = reactions };
    }
}
