/*
 * Shows a history entry that is neither a member's message nor the unread marker as centred text,
 * which Setup replaces when the list reuses the view.
 */
namespace Zarn.Chat.Screens;

/// <summary>One centred line about the club's members or a deleted message.</summary>
internal sealed class ChatSystemMessage : ChatMessageBase
{
    private readonly LocalizedText _text = new(TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre, MaxLines = 2 };

    public ChatSystemMessage()
    {
        Content.Padding = new Insets(ListRow.SideMargin, GroupGap, ListRow.SideMargin, 0);
        Content.Children = [_text];
    }

    public override void Setup(ChatData data)
    {
        string name = ChatTexts.NameOf(data.Member);
        // Only the membership texts use the name; a type not listed here gets the shutdown text.
        _text.TextData = data.Type switch
        {
            DataType.MemberJoined => Texts.Chat_MemberJoined(name),
            DataType.MemberLeft => Texts.Chat_MemberLeft(name),
            DataType.MemberKicked => Texts.Chat_MemberKicked(name),
            DataType.MessageDeleted => Texts.Chat_MessageDeleted,
            _ => Texts.Chat_Shutdown,
        };
    }
}
