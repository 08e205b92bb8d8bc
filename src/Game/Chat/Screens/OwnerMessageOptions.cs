using Material.Icons;

namespace Zarn.Chat.Screens;

/// <summary>For a message of the player's: copy it, or take it back.</summary>
internal sealed class OwnerMessageOptions : ChatMessageOptionsBase
{
    public OwnerMessageOptions(ChatOptions options, ChatData message) : base(new Column(), WidthFor(Texts.Button_Copy, Texts.Button_Delete))
    {
        AtRight = true;
        Content.Children =
        [
            MakeRow(Texts.Button_Copy, MaterialIconKind.ContentCopy, () => Copy(message)),
            MakeRow(Texts.Button_Delete, MaterialIconKind.TrashCanOutline, () => options.AskToDelete(message)),
        ];
    }
}

/// <summary>Asks once more, because nobody will be able to read it then.</summary>
internal sealed class DeleteConfirm : ChatMessageOptionsBase
{
    private const float Around = 32, Gap = 32, ButtonGap = 16;

    private static readonly TextData _question = Texts.Chat_DeleteForEveryone;

    public DeleteConfirm(Action delete) : base(new Column { Padding = Around, Gap = Gap }, MathF.Max(444, 2 * Around + new LocalizedText(_question, TextStyle.Lead).Measure(float.PositiveInfinity).X))
    {
        AtRight = true;
        Content.Children =
        [
            new LocalizedText(_question, TextStyle.Lead),
            new Row
            {
                Gap = ButtonGap,
                Children =
                [
                    new Button(Texts.Button_Keep, size: ButtonSize.Small) { Grow = 1, Press = Close },
                    new Button(Texts.Button_Delete, ButtonKind.Destructive, ButtonSize.Small) { Grow = 1, Press = () => { Close(); delete(); } },
                ],
            },
        ];
    }
}
