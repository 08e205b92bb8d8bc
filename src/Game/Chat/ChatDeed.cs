namespace Zarn.Chat;

/// <summary>Something that the player has done in the chat and that the league hasn't confirmed yet.</summary>
/// <param name="Key">Under it the league does it once, however often it is told.</param>
/// <param name="Type">A message, its deletion or a reaction.</param>
internal sealed record ChatDeed(Guid Key, DataType Type)
{
    /// <summary>What is said.</summary>
    public string Message { get; init; } = "";

    /// <summary>The line that it is about; 0 as long as the league hasn't numbered it.</summary>
    public long MessageId { get; init; }

    /// <summary>The own message that it is about, when that wasn't numbered yet.</summary>
    public Guid? MessageKey { get; init; }

    /// <summary>The face that was pressed.</summary>
    public int Reaction { get; init; }

    /// <summary>Whether the press has taken it back.</summary>
    public bool IsTakenBack { get; init; }

    public bool IsAbout(ChatLine line) => line.IsTold ? line.Id == MessageId : line.Key is not null && line.Key == MessageKey;

    /// <summary>The line as it will be once this is done.</summary>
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
