/*
 * Offers one row, chosen by whether the member was muted when the menu was built. The width is
 * measured for both wordings, so it is the same in either state. A press closes the menu before it
 * changes the mute, which applies to the member's profile and not to this message.
 */
using Material.Icons;

namespace Zarn.Chat.Screens;

/// <summary>The menu for another member: mute or unmute them.</summary>
internal sealed class UserOptions : ChatMessageOptionsBase
{
    public UserOptions(IChatManager chat, ChatData message) : base(new Column(), WidthFor(Texts.Chat_Mute, Texts.Chat_Unmute))
    {
        Guid member = message.Member.ProfileId;
        Content.Children =
        [
            message.Muted
                ? MakeRow(Texts.Chat_Unmute, MaterialIconKind.VolumeHigh, () => { Close(); chat.UnmutePlayer(member); })
                : MakeRow(Texts.Chat_Mute, MaterialIconKind.VolumeOff, () => { Close(); chat.MutePlayer(member); }),
        ];
    }
}
