/*
 * Builds the two menus for the player's own message, both set to the right. The first copies the
 * text or hands the message to ChatOptions, which is asked to confirm the deletion; the second
 * puts the question and runs the given action only when its delete button is pressed.
 */
using Material.Icons;

namespace Zarn.Chat.Screens;

/// <summary>The menu for the player's own message: copy the text, or delete it.</summary>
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

/// <summary>Asks whether to delete the message, because that can't be undone.</summary>
internal sealed class DeleteConfirm : ChatMessageOptionsBase
{
    private const float Around = 32, Gap = 32, ButtonGap = 16;

    /// <summary>
    /// The elements are made before this constructor runs, because the base needs a width that is
    /// measured from them. Both buttons share the row equally, so the wider one counts twice: with
    /// a question of 300 and buttons of 120 and 150, the width is 64 + max(300, 16 + 300) = 380.
    /// </summary>
    private DeleteConfirm(LocalizedText question, Button keep, Button delete)
        : base(new Column { Padding = Around, Gap = Gap }, 2 * Around + Math.Max(WidthOf(question), ButtonGap + 2 * Math.Max(WidthOf(keep), WidthOf(delete))))
    {
        AtRight = true;
        Content.Children = [question, new Row { Gap = ButtonGap, Children = [keep, delete] }];
        // Either answer closes the menu; only the delete button carries an action besides.
        keep.Pressed += Close;
        delete.Pressed += Close;
    }

    public DeleteConfirm(Action delete) : this(
        new LocalizedText(Texts.Chat_DeleteForEveryone, TextStyle.Lead),
        new Button(Texts.Button_Keep, size: ButtonSize.Small) { Grow = 1 },
        new Button(Texts.Button_Delete, ButtonKind.Destructive, ButtonSize.Small) { Grow = 1, Press = delete })
    {
    }

    /// <summary>
    /// Unlimited width gives the size of the element without wrapping.
    /// </summary>
    private static float WidthOf(Element element) => element.Measure(float.PositiveInfinity).X;
}
