/*
 * Adds the delivery state to the player's own message: an alert in the text row after a failure,
 * and a text or check mark below. The base Setup calls PartsBelow, so the lower part is built anew
 * for each line, while the alert is kept and only switched on or off.
 */
using Material.Icons;

namespace Zarn.Chat.Screens;

/// <summary>What the player has written, and how far it has come.</summary>
internal sealed class ChatOwnerMessage : ChatUserMessageBase
{
    private const float AboveText = 16, AboveIcon = 12, CheckSize = 32, AlertSize = 40;

    private readonly Icon _alert = new(MaterialIconKind.AlertCircle, Palette.Negative, AlertSize);

    /// <summary>
    /// Index 0 puts the alert before the bubble, which the base constructor has already added.
    /// </summary>
    public ChatOwnerMessage(ChatOptions options) : base(options, Align.End, Palette.Default_3) => Text.Children.Insert(0, _alert);

    /// <summary>Players can't react to their own messages.</summary>
    protected override bool CanReact => false;

    public override void Setup(ChatData data)
    {
        base.Setup(data);
        _alert.Active = data.DeliveryState == DeliveryStateType.FailedToDeliver;
    }

    protected override IEnumerable<Element> PartsBelow(ChatData data)
    {
        Element? state = data.DeliveryState switch
        {
            DeliveryStateType.Sending => new LocalizedText(Texts.Chat_Sending, TextStyle.Small, Palette.TextDiamond3),
            DeliveryStateType.FailedToDeliver => new LocalizedText(data.IsForbidden ? Texts.Chat_MayNotWrite : Texts.Chat_NotSent, TextStyle.Small, Palette.Negative),
            DeliveryStateType.Delivered => new Icon(MaterialIconKind.CheckBold, Palette.TextDiamond2, CheckSize),
            _ => null,
        };
        // The state comes last, under reactions and read markers; a check mark gets 12 above it, a
        // text 16.
        return state is null ? base.PartsBelow(data)
            : base.PartsBelow(data).Append(new Row { Padding = new Insets(0, state is Icon ? AboveIcon : AboveText, 0, 0), Children = [state] });
    }
}
