namespace Zarn.Chat.Screens;

/// <summary>A member's message: the time, the text, and below it the reactions and who has read up to here.</summary>
internal abstract class ChatUserMessageBase : ChatMessageBase
{
    private const float FollowupGap = 8, BelowHead = 18, AboveChips = 4, ChipGap = 12, Below = 12;

    private static readonly TimeSpan _glance = TimeSpan.FromSeconds(10);

    private readonly ChatOptions _options;
    private readonly Align _side;
    private readonly MessageBubble _bubble;
    private readonly Column _message;
    private readonly LocalizedText _timestamp = new(TextStyle.Small, Palette.TextDiamond3);

    /// <param name="options">Opens the menus for it.</param>
    /// <param name="side">The side of the chat on which it stands.</param>
    /// <param name="ground">The colour behind the text.</param>
    protected ChatUserMessageBase(ChatOptions options, Align side, ColorSetting ground)
    {
        (_options, _side) = (options, side);
        _bubble = new MessageBubble(ground) { Press = () => options.ShowForMessage(Data, _message!) };
        Head = new Row { Gap = 16, Padding = new Insets(0, 0, 0, BelowHead), Children = [_timestamp] };
        Text = new Row { Gap = 20, Children = [_bubble] };
        _message = new Column { Across = side, Children = [Head, Text] };
        Content.Across = side;
        Content.Children = [_message, Parts];
    }

    /// <summary>The message that is shown.</summary>
    protected ChatData Data { get; private set; } = new();

    /// <summary>The row above the text; hidden when the message continues the one before.</summary>
    protected Row Head { get; }

    /// <summary>The row with the text.</summary>
    protected Row Text { get; }

    private Column Parts { get; } = new();

    /// <summary>Whether the player may react by pressing the faces below it.</summary>
    protected abstract bool CanReact { get; }

    public override void Setup(ChatData data)
    {
        Data = data;
        // Several messages in a row by a muted member show as one line.
        Content.Active = !(data is { Muted: true, Followup: true });
        Content.Padding = new Insets(ListRow.SideMargin, data.Followup ? FollowupGap : GroupGap, ListRow.SideMargin, 0);
        Head.Active = !data.Followup;
        _bubble.Interactable = !data.Muted;
        _bubble.Show(data);
        TellTime();
        Parts.Across = _side;
        Parts.Children = [.. PartsBelow(data)];
        ShowChosen();
    }

    public override void ShowChosen() => _bubble.IsChosen = _options.IsForMessage(Data);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        TellTime();
        Every(_glance, TellTime);
    }

    /// <summary>The elements below the text.</summary>
    protected virtual IEnumerable<Element> PartsBelow(ChatData data)
    {
        if (data.Muted)
            yield break;
        if (data.Reactions.Count > 0)
            yield return new Wrapped { Gap = ChipGap, Along = _side, Padding = new Insets(0, AboveChips, 0, AboveChips), Children = [.. data.Reactions.Select(MakeChip)] };
        if (data.MessageReadUsers.Count > 0)
            yield return new ReadMarkers(data.MessageReadUsers) { Padding = new Insets(0, Below, 0, 0) };
    }

    private MessageReaction MakeChip(ChatReactionData reaction) => new(reaction, held: () => _options.ShowReaction(Data, reaction.ReactionId))
    {
        Press = CanReact ? () => _options.React(Data, reaction.ReactionId) : null,
    };

    private void TellTime() => _timestamp.TextData = Data.Time is { } time
        ? DateLocalizationHelper.FormatMessageTime(TimeUtils.ToLocalTime(time), TimeUtils.ToLocalTime(_options.Now))
        : TextData.Empty;
}
